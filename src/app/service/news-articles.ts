import { inject, Injectable } from '@angular/core';
import type { NewsArticle } from '../../../contract/news/article';
import { CommonService } from './common.service';
import { CommunityService } from './community.service';
import { countReactions } from './posts/reactions';
import { changed, type Shared, SharedRecords } from './shared-records';

/** A news article as all who show it share it. */
export interface News extends NewsArticle, Shared {
  image: string[];
  isLiked: boolean;
}

const isOfNews = 'news_article';

/** The one record of each article: what somebody likes or writes on its page counts on its card, too. */
@Injectable({ providedIn: 'root' })
export class NewsArticles {
  private readonly common = inject(CommonService);
  private readonly community = inject(CommunityService);
  private readonly records = new SharedRecords<News>(({ id }) => id);
  /** Nothing else may hold it on the way to its page. */
  private opened?: News;

  constructor() {
    countReactions(isOfNews, {
      find: (id) => this.find(id),
      liked: (news, step) => this.count(news, 'lcount', step),
      commented: (news) => this.count(news, 'rcount', 1),
    });
  }

  readonly take = (article: NewsArticle): News =>
    this.records.take({ ...article, image: article.image ?? [], isLiked: this.community.isLike(isOfNews, article.id) });

  find(id: string): News | undefined {
    return this.opened?.id === id ? this.opened : this.records.find(id);
  }

  /** Its page begins with what the card shows. */
  gotoDetail(article: NewsArticle, name = this.common.getLangByPath('common.pageTitle.detail')): void {
    this.opened = this.find(article.id) ?? this.take(article);
    this.common.gotoDetail(`tabs/news/detail/${article.id}`, null, { name });
  }

  /** Outside the client. It counts when it was really shared. */
  share(news: News): void {
    const { id, title, content = '', share_url = '' } = news;
    const what = { moulde: isOfNews, id, content_type: '' } as const;
    this.community.userShare(title, content, share_url, '', what, () => this.count(news, 'tcount', 1));
  }

  private count(news: News, member: 'lcount' | 'rcount' | 'tcount', step: 1 | -1): void {
    if (news[member] === undefined) return;
    news[member] = String(Math.max(0, Number(news[member]) + step));
    changed(news);
  }
}
