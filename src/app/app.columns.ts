/*
 * Leads from a column's page key to a function that delivers the page's component. All but the
 * community page are dynamic imports, so this table doesn't fetch their code until the function is
 * called. A key without an entry gives undefined, and the value type makes callers deal with that.
 */
import type { Type } from '@angular/core';
import { CommunityPage } from './main/community/community-home/community.page';

/** The page of a column of the home tab. It may declare the inputs `pageIndex`, `code` and `data`. */
type ColumnPage = () => Promise<Type<unknown>>;

/**
 * Two keys share this loader and open the same component.
 */
const posts: ColumnPage = () =>
  import('./main/community/article-list/article-list.page').then((file) => file.ArticleListPage);

/** The page behind each page key that a column can carry. */
export const columnPages: Readonly<Record<string, ColumnPage | undefined>> = {
  // Imported above already; the promise only gives it the same shape as the loaded pages.
  community: () => Promise.resolve(CommunityPage),
  'community-article-list': posts,
  group_list: posts,
  // `import()` resolves to the whole module, so the class is picked out of it.
  news: () => import('./main/news/articles/news.page').then((file) => file.NewsPage),
  'flash-news': () => import('./main/news/flash/flash-news.page').then((file) => file.FlashNewsPage),
  'ac-chart': () => import('./main/news/patterns/ac-chart.page').then((file) => file.AcChartPage),
  'education-live': () => import('./main/live/live.page').then((file) => file.LivePage),
  'calendar-event': () => import('./main/news/calendar/calendar-event.page').then((file) => file.CalendarEventPage),
  'community-group': () => import('./main/groups/group-square/group-square.page').then((file) => file.GroupSquarePage),
  topic: () => import('./main/community/topic/topic.page').then((file) => file.TopicPage),
  'central-bank-data': () => import('./main/news/data/central-bank-data.page').then((file) => file.CentralBankDataPage),
  'US-data': () => import('./main/news/data/us-data.page').then((file) => file.USDataPage),
  'qa-tabs': () => import('./main/qa/square/tabs-index.page').then((file) => file.TabsIndexPage),
};
