import type { Type } from '@angular/core';
import { CommunityPage } from './main/community/community-home/community.page';

/** The page of a column of the home tab. It may declare the inputs `pageIndex`, `code` and `data`. */
type ColumnPage = () => Promise<Type<unknown>>;

const plain: ColumnPage = () => import('./components/common/plain/plain.page').then((file) => file.PlainPage);

const posts: ColumnPage = () =>
  import('./main/community/article-list/article-list.page').then((file) => file.ArticleListPage);

/** The page behind each page key that a column can carry. */
export const columnPages: Readonly<Record<string, ColumnPage | undefined>> = {
  community: () => Promise.resolve(CommunityPage),
  'community-article-list': posts,
  group_list: posts,
  news: plain,
  'flash-news': () => import('./main/news/flash/flash-news.page').then((file) => file.FlashNewsPage),
  'ac-chart': plain,
  'education-live': plain,
  'calendar-event': plain,
  'community-group': plain,
  topic: () => import('./main/community/topic/topic.page').then((file) => file.TopicPage),
  'central-bank-data': plain,
  'US-data': plain,
  'qa-tabs': plain,
};
