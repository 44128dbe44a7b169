import type { Routes } from '@angular/router';

/** Pages for those who work on the client. */
export const routes: Routes = [
  { path: 'parts', loadComponent: () => import('./parts/parts.page').then((file) => file.PartsPage) },
  {
    path: 'share-samples',
    loadComponent: () => import('./share-samples/share-samples.page').then((file) => file.ShareSamplesPage),
  },
  { path: 'develeper', loadComponent: () => import('./develeper/develeper.page').then((file) => file.DeveleperPage) },
];
