import type { Routes } from '@angular/router';

/** Addresses that begin with "community/". */
export const routes: Routes = [
  { path: 'detail/:aid', loadComponent: () => import('./detail/detail.page').then((file) => file.CommunityDetailPage) },
  { path: 'essence', loadComponent: () => import('./essence/essence.page').then((file) => file.EssencePage) },
  {
    path: 'reward-list/:aid',
    loadComponent: () => import('./reward-list/reward-list.page').then((file) => file.RewardListPage),
  },
];
