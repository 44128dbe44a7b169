import type { Routes } from '@angular/router';

/** Addresses that begin with "community/". */
export const routes: Routes = [
  { path: 'essence', loadComponent: () => import('./essence/essence.page').then((file) => file.EssencePage) },
];
