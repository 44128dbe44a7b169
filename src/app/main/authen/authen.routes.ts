import type { Routes } from '@angular/router';

/** What the house certifies, and the rights that follow from it. */
export const routes: Routes = [
  { path: 'authen/index', loadComponent: () => import('./authen-index.page').then((page) => page.AuthenIndexPage) },
  {
    path: 'authen/equity-center',
    loadComponent: () => import('./equity-center.page').then((page) => page.EquityCenterPage),
  },
  { path: 'authen/agency-cer', loadComponent: () => import('./agency-cer.page').then((page) => page.AgencyCerPage) },
  {
    path: 'authen/real-name',
    loadComponent: () => import('./real-name/real-name.page').then((page) => page.RealNamePage),
  },
  {
    path: 'authen/real-name/confirm-info',
    loadComponent: () => import('./real-name/confirm-info.page').then((page) => page.ConfirmInfoPage),
  },
  {
    path: 'authen/user-qualification',
    loadComponent: () => import('./qualification/user-qualification.page').then((page) => page.UserQualificationPage),
  },
  {
    path: 'authen/user-qualification/detail',
    loadComponent: () =>
      import('./qualification/qualification-detail.page').then((page) => page.QualificationDetailPage),
  },
  {
    path: 'authen/user-qualification/upload',
    loadComponent: () =>
      import('./qualification/upload-qualification-files.page').then((page) => page.UploadQualificationFilesPage),
  },
  {
    path: 'authen/creator-auth',
    loadComponent: () => import('./creator-auth.page').then((page) => page.CreatorAuthPage),
  },
];
