/*
 * Maps the addresses of the account pages to their components. Each page is loaded by a dynamic
 * import when its route is first needed, so its code stays out of the bundle that holds this list.
 * The paths are written out in full and lie side by side, with no parent route to share a prefix
 * or a layout.
 */
import type { Routes } from '@angular/router';

/** Signing in, the account and the settings. */
export const routes: Routes = [
  { path: 'tabs/ucenter/login', loadComponent: () => import('./login/login.page').then((file) => file.LoginPage) },
  {
    path: 'tabs/ucenter/register',
    loadComponent: () => import('./register/register.page').then((file) => file.RegisterPage),
  },
  {
    path: 'tabs/ucenter/forget-password',
    loadComponent: () => import('./forget-password/forget-password.page').then((file) => file.ForgetPasswordPage),
  },
  {
    path: 'tabs/ucenter/set-new-password',
    loadComponent: () => import('./set-new-password/set-new-password.page').then((file) => file.SetNewPasswordPage),
  },
  {
    path: 'tabs/ucenter/report-user',
    // The class is picked by its exported name, so renaming it in the page means changing it here
    // too.
    loadComponent: () => import('./report-user/report-user-form.page').then((file) => file.ReportUserFormPage),
  },
  {
    path: 'tabs/ucenter/settings',
    loadComponent: () => import('./settings/user-settings.page').then((file) => file.UserSettingsPage),
  },
  {
    path: 'tabs/ucenter/security-center',
    loadComponent: () => import('./security-center/security-center.page').then((file) => file.SecurityCenterPage),
  },
  {
    path: 'tabs/ucenter/change-phone',
    loadComponent: () => import('./change-phone/change-phone.page').then((file) => file.ChangePhonePage),
  },
  {
    path: 'tabs/ucenter/update-email',
    loadComponent: () => import('./update-email/update-email.page').then((file) => file.UpdateEmailPage),
  },
  {
    path: 'tabs/ucenter/feedback',
    loadComponent: () => import('./feedback/feedback.page').then((file) => file.FeedbackPage),
  },
  {
    path: 'ucenter/authoriza',
    // This path and the next don't begin with `tabs/`, unlike those above; links must use them
    // exactly as spelled here.
    loadComponent: () => import('./authoriza/authoriza.page').then((file) => file.AuthorizaPage),
  },
  {
    path: 'ucenter/delete-account',
    loadComponent: () => import('./delete-account/delete-account.page').then((file) => file.DeleteAccountPage),
  },
];
