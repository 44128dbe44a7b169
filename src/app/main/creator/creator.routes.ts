import type { Routes } from '@angular/router';

/** The creator centre. */
export const routes: Routes = [
  {
    path: 'creator',
    loadComponent: () => import('./center/creator-center.page').then((page) => page.CreatorCenterPage),
  },
  {
    path: 'creator/content',
    loadComponent: () => import('./content/content.page').then((page) => page.CreatorContentPage),
  },
  {
    path: 'creator/analystic',
    loadComponent: () => import('./analystic/analystic.page').then((page) => page.AnalysticPage),
  },
  {
    path: 'creator/analystic/analystic-detail',
    loadComponent: () => import('./analystic/analystic-detail.page').then((page) => page.AnalysticDetailPage),
  },
  {
    path: 'creator/analystic/analystic-single',
    loadComponent: () => import('./analystic/analystic-single.page').then((page) => page.AnalysticSinglePage),
  },
  {
    path: 'creator/analystic/fans-analystic',
    loadComponent: () => import('./analystic/fans-analystic.page').then((page) => page.FansAnalysticPage),
  },
  {
    path: 'creator/profit-analystic',
    loadComponent: () => import('./profit/profit-analystic.page').then((page) => page.ProfitAnalysticPage),
  },
  {
    path: 'creator/profit-analystic/profit-analystic-all',
    loadComponent: () => import('./profit/profit-analystic.page').then((page) => page.ProfitAnalysticPage),
  },
  {
    path: 'creator/profit-analystic/profit-analystic-content',
    loadComponent: () => import('./profit/profit-analystic.page').then((page) => page.ProfitAnalysticPage),
    data: { pageIndex: 1 },
  },
  {
    path: 'creator/profit-analystic/profit-analystic-single',
    loadComponent: () => import('./profit/profit-analystic-single.page').then((page) => page.ProfitAnalysticSinglePage),
  },
  { path: 'creator/more', loadComponent: () => import('./more/more.page').then((page) => page.CreatorMorePage) },
];
