import type { Routes } from '@angular/router';

/** Addresses that begin with "tabs/ucenter/". */
export const routes: Routes = [
  { path: 'login', loadComponent: () => import('./login/login.page').then((file) => file.LoginPage) },
  { path: 'register', loadComponent: () => import('./register/register.page').then((file) => file.RegisterPage) },
  {
    path: 'forget-password',
    loadComponent: () => import('./forget-password/forget-password.page').then((file) => file.ForgetPasswordPage),
  },
  {
    path: 'set-new-password',
    loadComponent: () => import('./set-new-password/set-new-password.page').then((file) => file.SetNewPasswordPage),
  },
  {
    path: 'report-user',
    loadComponent: () => import('./report-user/report-user-form.page').then((file) => file.ReportUserFormPage),
  },
  {
    path: 'settings',
    loadComponent: () => import('./settings/user-settings.page').then((file) => file.UserSettingsPage),
  },
];
