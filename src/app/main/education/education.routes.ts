import type { Routes } from '@angular/router';

const home = () => import('./course-home/course-home.page').then((file) => file.CourseHomePage);
const study = () => import('./course-study/course-study-home.page').then((file) => file.CourseStudyHomePage);

/** The creators' classroom, its tabs and its lists. */
const classroom: Routes = [
  {
    path: 'creator/create-classroom',
    loadComponent: () => import('./classroom/create-classroom.page').then((file) => file.CreateClassroomPage),
  },
  {
    path: 'creator/create-classroom/all',
    loadComponent: () => import('./classroom/all.page').then((file) => file.AllPage),
  },
  {
    path: 'creator/create-classroom/get-started',
    loadComponent: () => import('./classroom/get-started.page').then((file) => file.GetStartedPage),
  },
  {
    path: 'creator/create-classroom/create-advanced',
    loadComponent: () => import('./classroom/create-advanced.page').then((file) => file.CreateAdvancedPage),
  },
  {
    path: 'creator/create-classroom/realize-strategy',
    loadComponent: () => import('./classroom/realize-strategy.page').then((file) => file.RealizeStrategyPage),
  },
  {
    path: 'creator/create-classroom/my-study',
    loadComponent: () => import('./classroom/my-study.page').then((file) => file.MyStudyPage),
  },
  {
    path: 'creator/create-classroom/create-detail/:id',
    loadComponent: () => import('./classroom/create-detail.page').then((file) => file.CreateDetailPage),
  },
  {
    path: 'creator/create-classroom/get-started-all',
    loadComponent: () => import('./classroom/get-started-all.page').then((file) => file.GetStartedAllPage),
  },
  {
    path: 'creator/create-classroom/create-advanced-all',
    loadComponent: () => import('./classroom/create-advanced-all.page').then((file) => file.CreateAdvancedAllPage),
  },
  {
    path: 'creator/create-classroom/realize-strategy-all',
    loadComponent: () => import('./classroom/realize-strategy-all.page').then((file) => file.RealizeStrategyAllPage),
  },
  {
    path: 'creator/create-classroom/my-study-all',
    loadComponent: () => import('./classroom/my-study-all.page').then((file) => file.MyStudyAllPage),
  },
];

/** Courses, the replays and the daily reports. */
export const routes: Routes = [
  ...classroom,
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
