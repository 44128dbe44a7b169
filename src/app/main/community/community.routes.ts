import type { Routes } from '@angular/router';

const openedPost = () => import('./detail/detail.page').then((file) => file.CommunityDetailPage);

/** Posts, topics and lists of them. */
export const routes: Routes = [
  { path: 'community/detail/:aid', loadComponent: openedPost },
  { path: 'communityDetail', loadComponent: openedPost },
  {
    path: 'preview-detail',
    loadComponent: () => import('./preview-detail/preview-detail.page').then((file) => file.PreviewDetailPage),
  },
  {
    path: 'topic-detail',
    loadComponent: () => import('./topic-detail/topic-detail.page').then((file) => file.TopicDetailPage),
  },
  {
    path: 'topic-detail-reload',
    loadComponent: () => import('./topic-detail/topic-detail-reload.page').then((file) => file.TopicDetailReloadPage),
  },
  { path: 'community/essence', loadComponent: () => import('./essence/essence.page').then((file) => file.EssencePage) },
  {
    path: 'community/reward-list/:aid',
    loadComponent: () => import('./reward-list/reward-list.page').then((file) => file.RewardListPage),
  },
];
