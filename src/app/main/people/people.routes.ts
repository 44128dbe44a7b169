import type { Routes } from '@angular/router';

const userHome = () => import('./user-home/user-home.page').then((file) => file.UserHomePage);

/** People's homes, who follows whom, and one's own profile and account. */
export const routes: Routes = [
  { path: 'tabs/ucenter/user-home/:uid', loadComponent: userHome },
  // Host applications open the home of whoever is signed in.
  { path: 'user-center', loadComponent: userHome },
  { path: 'community-home', loadComponent: userHome },
  {
    path: 'tabs/ucenter/edit-userinfo',
    loadComponent: () => import('./profile/edit-userinfo.page').then((file) => file.EditUserinfoPage),
  },
  {
    path: 'tabs/ucenter/my-attention-list',
    loadComponent: () => import('./follows/my-attention-list.page').then((file) => file.MyAttentionListPage),
  },
  {
    path: 'tabs/ucenter/attention-list/:uid',
    loadComponent: () => import('./follows/attention-list.page').then((file) => file.AttentionListPage),
  },
  {
    path: 'tabs/ucenter/my-fans',
    loadComponent: () => import('./follows/my-fans.page').then((file) => file.MyFansPage),
  },
  {
    path: 'tabs/ucenter/fans-list/:uid',
    loadComponent: () => import('./follows/fans-list.page').then((file) => file.FansListPage),
  },
  {
    path: 'tabs/ucenter/my-ban-list',
    loadComponent: () => import('./my-ban-list/my-ban-list.page').then((file) => file.MyBanListPage),
  },
  {
    path: 'community-setting',
    loadComponent: () => import('./community-setting/community-setting.page').then((file) => file.CommunitySettingPage),
  },
];
