import { inject, Injectable, signal } from '@angular/core';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { listening } from '../../../utils/listening';
import { storage } from '../../../utils/storage';

const nothingSeen = { attention_aid: '0', new_aid: '0', reward_aid: '0', good_aid: '0' };

/** Which columns have posts that the reader has not seen, and whether somebody is live. */
@Injectable()
export class HomeBadges {
  private readonly http = inject(HttpService);
  private readonly listen = listening();

  readonly menuBadge = signal({ articleBadge: false, newBadge: false, attentionBadge: false });
  readonly liveFlag = signal(false);

  constructor() {
    this.listen(inject(EventService).getHomeTabBadge(), ({ code, type }) => {
      if (code === '0' && type) this.menuBadge.update((badges) => ({ ...badges, [type]: false }));
    });
  }

  isNew(column: string): boolean {
    const { articleBadge, newBadge, attentionBadge } = this.menuBadge();
    return { good: articleBadge, new: newBadge, attention: attentionBadge }[column] ?? false;
  }

  articleCount(): void {
    if (!storage.read('article_new')) storage.write('article_new', nothingSeen);
    this.http.post('?route=community/article/article_new', storage.read('article_new')).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0' || !data) return;
        const { good_new = 0, new_new = 0, attention_new = 0, living_status = 0 } = data;
        this.menuBadge.update((badges) => ({
          articleBadge: badges.articleBadge || good_new !== 0,
          newBadge: badges.newBadge || new_new !== 0,
          attentionBadge: badges.attentionBadge || attention_new !== 0,
        }));
        this.liveFlag.set(living_status !== 0);
      },
      error: () => undefined,
    });
  }
}
