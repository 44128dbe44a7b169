import type { Routes } from '@angular/router';

const article = () => import('./articles/news-detail.page').then((file) => file.NewsDetailPage);
const empty = () => import('./content/empty-detail.page').then((file) => file.EmptyDetailPage);

/** Flash news, articles, the calendar, market data, and the texts of the house. */
export const routes: Routes = [
  { path: 'tabs/news/detail/:id', loadComponent: article },
  { path: 'info-news-detail/:id', loadComponent: article },
  {
    path: 'community/flash-new',
    loadComponent: () => import('./flash/flash-new.page').then((file) => file.FlashNewPage),
  },
  {
    path: 'community/flash-new-detail',
    loadComponent: () => import('./flash/flash-new-detail.page').then((file) => file.FlashNewDetailPage),
  },
  {
    path: 'special-topic',
    loadComponent: () => import('./topics/special-topic.page').then((file) => file.SpecialTopicPage),
  },
  {
    path: 'special-topic-detail',
    loadComponent: () => import('./topics/special-topic-detail.page').then((file) => file.SpecialTopicDetailPage),
  },
  {
    path: 'calendar-event-detail',
    loadComponent: () => import('./calendar/calendar-event-detail.page').then((file) => file.CalendarEventDetailPage),
  },
  {
    path: 'central-bank-data',
    loadComponent: () => import('./data/central-bank-data.page').then((file) => file.CentralBankDataPage),
  },
  { path: 'us-data', loadComponent: () => import('./data/us-data.page').then((file) => file.USDataPage) },
  {
    path: 'us-data/detail',
    loadComponent: () => import('./data/us-data-detail.page').then((file) => file.USDataDetailPage),
  },
  {
    path: 'tabs/news/ac-chart/detail/:info',
    loadComponent: () => import('./patterns/ac-chart-detail.page').then((file) => file.AcChartDetailPage),
  },
  {
    path: 'recommend-trading-detail',
    loadComponent: () =>
      import('./content/recommend-trading-detail.page').then((file) => file.RecommendTradingDetailPage),
  },
  {
    path: 'tabs/cms/version',
    loadComponent: () => import('./content/version.page').then((file) => file.VersionPage),
  },
  {
    path: 'tabs/cms/announcement',
    loadComponent: () => import('./content/announcement.page').then((file) => file.AnnouncementPage),
  },
  {
    path: 'tabs/cms/detail-by-code/:code',
    loadComponent: () => import('./content/detail-by-code.page').then((file) => file.DetailByCodePage),
  },
  {
    path: 'tabs/education/encyclopedia',
    loadComponent: () => import('./content/encyclopedia.page').then((file) => file.EncyclopediaPage),
  },
  {
    path: 'tabs/education/encyclopedia/detail/:id',
    loadComponent: () => import('./content/encyclopedia-detail.page').then((file) => file.EncyclopediaDetailPage),
  },
  { path: 'tabs/news/detail', loadComponent: empty },
  { path: 'tabs/cms/detail', loadComponent: empty },
];
