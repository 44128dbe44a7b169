import type { Routes } from '@angular/router';

/** The message centre. */
export const routes: Routes = [
  {
    path: 'ucenter/message',
    loadComponent: () => import('./center/message-center.page').then((file) => file.MessageCenterPage),
  },
  {
    path: 'tabs/ucenter/message-my/:type',
    loadComponent: () => import('./my/message-my.page').then((file) => file.MessageMyPage),
  },
];
