import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Trade accounts, copied trades, strategies and the contest. */
export const routes: Routes = [
  {
    path: 'tabs/ucenter/trade-home/:uid',
    loadComponent: () => import('./home/trade-home.page').then((m) => m.TradeHomePage),
  },
  {
    path: 'tabs/ucenter/trade/trade-account',
    loadComponent: () => import('./accounts/trade-account.page').then((m) => m.TradeAccountPage),
  },
  {
    path: 'tabs/ucenter/trade/trade-account/bind',
    loadComponent: () => import('./accounts/trade-account-bind.page').then((m) => m.TradeAccountBindPage),
  },
  {
    path: 'tabs/ucenter/trade/trade-account/detail/:id',
    loadComponent: () => import('./accounts/trade-account-detail.page').then((m) => m.TradeAccountDetailPage),
  },
  {
    path: 'tabs/ucenter/trade/subscribe',
    loadComponent: () => import('./subscribe/trade-subscribe.page').then((m) => m.TradeSubscribePage),
  },
  {
    path: 'tabs/ucenter/trade/subscribe-orders',
    loadComponent: () => import('./subscribe/subscribe-orders.page').then((m) => m.SubscribeOrdersPage),
  },
  { path: 'trade-view', loadComponent: () => import('./chart-trials/trade-view.page').then((m) => m.TradeViewPage) },
  { path: 'trade-view2', loadComponent: () => import('./chart-trials/trade-view2.page').then((m) => m.TradeView2Page) },
  { path: 'trade-view3', loadComponent: () => import('./chart-trials/trade-view3.page').then((m) => m.TradeView3Page) },
  notYet('tabs/ranking/company/detail/:id', 'common.pageTitle.detail'),
  notYet('activity/trade-match-code/:code', 'plain.title.contest'),
  notYet('activity/trade-match/rank/:code', 'plain.title.contest'),
  notYet('activity/trade-match/orders/:code', 'plain.title.contest'),
  notYet('tabs/cms/activity-center', 'plain.title.activities'),
  notYet('tabs/cms/activity-center/detail/:id', 'common.pageTitle.detail'),
];
