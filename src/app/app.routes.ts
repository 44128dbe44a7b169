import type { Routes } from '@angular/router';
import { HomePage } from './main/home/home/home.page';
import { TabsPage } from './main/home/tabs/tabs.page';
import { afterFirstScreen } from './utils/first-screen';
import { nextTask } from './utils/next-task';

const communityPages = () => import('./main/community/community.routes').then((file) => file.routes);
const openedPost = () => import('./main/community/detail/detail.page').then((file) => file.CommunityDetailPage);
// What a reader opens first of all is on the phone before he taps.
void afterFirstScreen().then(() => Promise.all([communityPages(), openedPost()]));

const plain = () => import('./components/common/plain/plain.page').then((file) => file.PlainPage);

/**
 * Every area by the first words of its addresses. Only the tab roots belong to the tab shell: a page under it would join
 * that tab's own stack, and "back" would lead to the tab. So all other "tabs/…" addresses stand before it.
 * The first screen comes with the client itself: a chunk for each of its pages would be one more way to the server.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'tabs/home' },
  { path: 'home', redirectTo: 'tabs/home' },
  { path: 'education', pathMatch: 'full', redirectTo: 'tabs/education' },
  { path: 'parts', loadComponent: () => import('./main/home/parts/parts.page').then((file) => file.PartsPage) },
  {
    path: 'share-samples',
    loadComponent: () => import('./main/home/share-samples/share-samples.page').then((file) => file.ShareSamplesPage),
  },
  {
    path: 'develeper',
    loadComponent: () => import('./main/home/develeper/develeper.page').then((file) => file.DeveleperPage),
  },
  {
    path: 'ucenter/authoriza',
    loadComponent: () => import('./main/ucenter/authoriza/authoriza.page').then((file) => file.AuthorizaPage),
  },
  {
    path: 'ucenter/delete-account',
    loadComponent: () =>
      import('./main/ucenter/delete-account/delete-account.page').then((file) => file.DeleteAccountPage),
  },
  {
    path: 'topic-detail',
    loadComponent: () => import('./main/community/topic-detail/topic-detail.page').then((file) => file.TopicDetailPage),
  },
  {
    path: 'topic-detail-reload',
    loadComponent: () =>
      import('./main/community/topic-detail/topic-detail-reload.page').then((file) => file.TopicDetailReloadPage),
  },
  {
    path: 'communityDetail',
    loadComponent: openedPost,
  },
  {
    path: 'preview-detail',
    loadComponent: () =>
      import('./main/community/preview-detail/preview-detail.page').then((file) => file.PreviewDetailPage),
  },
  {
    path: 'community',
    loadChildren: communityPages,
  },
  { path: 'search', loadChildren: () => import('./main/search/search.routes').then((file) => file.routes) },
  {
    path: 'tabs',
    pathMatch: 'full',
    redirectTo: 'tabs/home',
  },
  { path: 'tabs/ucenter', loadChildren: () => import('./main/ucenter/ucenter.routes').then((file) => file.routes) },
  {
    path: 'tabs',
    // Here already, but built in a task of its own: the router has worked long enough.
    loadComponent: () => nextTask().then(() => TabsPage),
    children: [
      { path: 'home', component: HomePage },
      { path: 'education', loadComponent: plain, data: { title: 'tabs.text.education', isTab: true } },
      { path: 'ranking', loadComponent: plain, data: { title: 'tabs.text.ranking', isTab: true } },
      { path: 'ucenter', loadComponent: plain, data: { title: 'tabs.text.ucenter', isTab: true } },
    ],
  },
  { path: '', loadChildren: () => import('./main/home/plain/plain.routes').then((file) => file.routes) },
];
