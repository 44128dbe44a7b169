import type { Routes } from '@angular/router';

/** What the house has to say to its readers. */
export const routes: Routes = [
  { path: 'tabs/cms/version', loadComponent: () => import('./version/version.page').then((file) => file.VersionPage) },
  {
    path: 'tabs/cms/announcement',
    loadComponent: () => import('./announcement/announcement.page').then((file) => file.AnnouncementPage),
  },
];
