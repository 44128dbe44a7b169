import type { Routes } from '@angular/router';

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
  {
    path: 'tabs/ranking/company/detail/:id',
    loadComponent: () => import('./ranking/company-detail.page').then((m) => m.CompanyDetailPage),
  },
  {
    path: 'activity/trade-match-code/:code',
    loadComponent: () => import('./contest/trade-match.page').then((m) => m.TradeMatchPage),
  },
  {
    path: 'activity/trade-match/rank/:code',
    loadComponent: () => import('./contest/trade-match-rank.page').then((m) => m.TradeMatchRankPage),
  },
  {
    path: 'activity/trade-match/orders/:code',
    loadComponent: () => import('./contest/trade-match-orders.page').then((m) => m.TradeMatchOrdersPage),
  },
  {
    path: 'activity/trade-match/final/:code',
    loadComponent: () => import('./contest/trade-match-final.page').then((m) => m.TradeMatchFinalPage),
  },
  {
    path: 'tabs/cms/activity-center',
    loadComponent: () => import('./activity/activity-center.page').then((m) => m.ActivityCenterPage),
  },
  {
    path: 'tabs/cms/activity-center/detail/:id',
    loadComponent: () => import('./activity/activity-center-detail.page').then((m) => m.ActivityCenterDetailPage),
  },
];
