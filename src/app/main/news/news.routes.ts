import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Flash news, articles, the calendar and market data. */
export const routes: Routes = [
  notYet('tabs/news/detail/:id', 'common.pageTitle.detail'),
  notYet('info-news-detail/:id', 'common.pageTitle.detail'),
  {
    path: 'community/flash-new',
    loadComponent: () => import('./flash/flash-new.page').then((file) => file.FlashNewPage),
  },
  {
    path: 'community/flash-new-detail',
    loadComponent: () => import('./flash/flash-new-detail.page').then((file) => file.FlashNewDetailPage),
  },
  notYet('special-topic', 'plain.title.specialTopic'),
  notYet('special-topic-detail', 'plain.title.specialTopic'),
  notYet('calendar-event-detail', 'home.text.calendar'),
  notYet('central-bank-data', 'plain.title.marketData'),
  notYet('us-data', 'plain.title.marketData'),
  notYet('us-data/detail', 'plain.title.marketData'),
  notYet('tabs/news/ac-chart/detail/:info', 'plain.title.marketData'),
  notYet('tabs/cms/detail-by-code/:code', 'common.pageTitle.detail'),
];
