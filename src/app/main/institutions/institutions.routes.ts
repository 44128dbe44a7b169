import type { Routes } from '@angular/router';

export const routes: Routes = [
  {
    path: 'tabs/ucenter/institution-home',
    loadComponent: () => import('./institution-home.page').then((page) => page.InstitutionHomePage),
  },
  {
    path: 'tabs/ucenter/institutional',
    loadComponent: () => import('./institutional.page').then((page) => page.InstitutionalPage),
  },
];
