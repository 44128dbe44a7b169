import type { Routes } from '@angular/router';
import { liveDialogs } from '../../components/live/live-dialogs';

const detail = () => import('./detail/live-detail.page').then((file) => file.LiveDetailPage);
const pastCourses = () => import('./video-list.page').then((file) => file.VideoListPage);

/** They name the code of the dialogs, which stand over a room: by themselves they have nothing to show. */
const dialogs: Routes = Object.entries(liveDialogs).map(([name, loadComponent]) => ({
  path: `live-stream/${name}`,
  loadComponent,
  canMatch: [() => false],
}));

/** Live rooms and what announces them. */
export const routes: Routes = [
  {
    path: 'education/live/live-room/:rid',
    loadComponent: () => import('./room/live-room.page').then((file) => file.LiveRoomPage),
  },
  { path: 'education/live/detail/:id', loadComponent: detail },
  { path: 'tabs/education/live/detail/:id', loadComponent: detail },
  { path: 'education/live/video-list', loadComponent: pastCourses },
  { path: 'education/live/video-list/:teacherId', loadComponent: pastCourses },
  {
    path: 'tabs/education/course-list',
    loadComponent: () => import('./course-list.page').then((file) => file.LiveCourseListPage),
  },
  { path: 'webrtc', loadComponent: () => import('./trials/webrtc.page').then((file) => file.WebrtcPage) },
  { path: 'online-list', loadComponent: () => import('./trials/online-list.page').then((file) => file.OnlineListPage) },
  { path: 'live-stream', loadComponent: () => import('./live-stream.page').then((file) => file.LiveStreamPage) },
  ...dialogs,
];
