import { effect, inject, Injectable, signal } from '@angular/core';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { whenOnline } from '../../../utils/coming-back';
import { keepForNextStart, lastScreen } from '../../../utils/last-screen';
import { listening } from '../../../utils/listening';
import type { ArticleNewMarks, ColumnBadges } from '../../../utils/records';
import { storage } from '../../../utils/storage';

const noBadges: ColumnBadges = { articleBadge: false, newBadge: false, attentionBadge: false };
const nothingSeen = { attention_aid: '0', new_aid: '0', reward_aid: '0', good_aid: '0' };

/** Which columns have posts that the reader has not seen, and whether somebody is live. */
@Injectable()
export class HomeBadges {
  private readonly http = inject(HttpService);
  private readonly listen = listening();

  /** They begin as they were the last time, until the server has counted. */
  readonly menuBadge = signal(lastScreen().menuBadge ?? noBadges);
  readonly liveFlag = signal(lastScreen().liveFlag ?? false);
  private isCounted = false;

  constructor() {
    const events = inject(EventService);
    const clear = (badge: string) => this.menuBadge.update((badges) => ({ ...badges, [badge]: false }));
    this.listen(events.getHomeTabBadge(), ({ code, type }) => {
      if (code === '0' && type) clear(type);
    });
    effect(() => keepForNextStart({ menuBadge: this.menuBadge(), liveFlag: this.liveFlag() }));
    whenOnline(() => this.articleCount());
    // Guests follow nobody.
    this.listen(events.getAuthorize(), ({ type }) => {
      if (type === 'logout') clear('attentionBadge');
    });
  }

  isNew(column: string): boolean {
    const { articleBadge, newBadge, attentionBadge } = this.menuBadge();
    return { good: articleBadge, new: newBadge, attention: attentionBadge }[column] ?? false;
  }

  articleCount(): void {
    if (!storage.read('article_new')) storage.write('article_new', nothingSeen);
    const marks = storage.read('article_new');
    this.http.post('?route=community/article/article_new', marks).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0' || !data) return;
        const { good_new = 0, new_new = 0, attention_new = 0, living_status = 0 } = data;
        const seen = storage.read('article_new');
        // A column that the reader has opened since is no news any more.
        const isNews = (count: number, field: keyof ArticleNewMarks) => count !== 0 && seen?.[field] === marks?.[field];
        const badges = this.isCounted ? this.menuBadge() : noBadges;
        this.isCounted = true;
        this.menuBadge.set({
          articleBadge: badges.articleBadge || isNews(good_new, 'good_aid'),
          newBadge: badges.newBadge || isNews(new_new, 'new_aid'),
          attentionBadge: badges.attentionBadge || isNews(attention_new, 'attention_aid'),
        });
        this.liveFlag.set(living_status !== 0);
      },
      error: () => undefined,
    });
  }
}
