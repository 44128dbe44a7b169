import type { Routes } from '@angular/router';

/** Addresses that begin with "tabs/ucenter/". */
export const routes: Routes = [
  { path: 'login', loadComponent: () => import('./login/login.page').then((file) => file.LoginPage) },
  {
    path: 'settings',
    loadComponent: () => import('./settings/user-settings.page').then((file) => file.UserSettingsPage),
  },
];
