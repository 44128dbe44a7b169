import type { Routes } from '@angular/router';

const home = () => import('./course-home/course-home.page').then((file) => file.CourseHomePage);
const study = () => import('./course-study/course-study-home.page').then((file) => file.CourseStudyHomePage);

/** Courses, the replays and the daily reports. */
export const routes: Routes = [
  { path: 'tabs/education/course-home/:id', loadComponent: home },
  { path: 'tabs/education/course-home-new', loadComponent: home },
  { path: 'tabs/education/course-study-home/:id', loadComponent: study },
  { path: 'tabs/education/course-study-image/:id', loadComponent: study },
  {
    path: 'tabs/education/course-study/:id',
    loadComponent: () => import('./course-study/course-study.page').then((file) => file.CourseStudyPage),
  },
  {
    path: 'tabs/education/list-by-category/:categoryId',
    loadComponent: () => import('./lists/list-by-category.page').then((file) => file.ListByCategoryPage),
  },
  {
    path: 'tabs/ucenter/my-course-list',
    loadComponent: () => import('./lists/my-course-list.page').then((file) => file.MyCourseListPage),
  },
  { path: 'tabs/education/live/live-room/:rid', redirectTo: 'education/live/live-room/:rid' },
  {
    path: 'tabs/education/history-video',
    loadComponent: () => import('./history-video.page').then((file) => file.HistoryVideoPage),
  },
  {
    path: 'daily-report',
    loadComponent: () => import('./reports/daily-report.page').then((file) => file.DailyReportPage),
  },
  {
    path: 'daily-report-detail',
    loadComponent: () => import('./reports/daily-report-detail.page').then((file) => file.DailyReportDetailPage),
  },
  {
    path: 'daily-report-more',
    loadComponent: () => import('./reports/more.page').then((file) => file.DailyReportMorePage),
  },
  {
    path: 'airplay-list',
    loadComponent: () => import('./reports/airplay-list.page').then((file) => file.AirplayListPage),
  },
];
