import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Courses, the encyclopedia and the daily report. */
export const routes: Routes = [
  notYet('tabs/education/course-home/:id', 'plain.title.course'),
  notYet('tabs/education/course-home-new', 'plain.title.course'),
  notYet('tabs/education/course-study-home/:id', 'plain.title.course'),
  notYet('tabs/education/course-study-image/:id', 'plain.title.course'),
  notYet('tabs/education/list-by-category/:categoryId', 'plain.title.course'),
  notYet('tabs/education/history-video', 'plain.title.course'),
  notYet('tabs/ucenter/my-course-list', 'plain.title.course'),
  notYet('daily-report', 'news.title.daily-report'),
  notYet('daily-report-detail', 'news.title.daily-report'),
  notYet('daily-report-more', 'news.title.daily-report'),
];
