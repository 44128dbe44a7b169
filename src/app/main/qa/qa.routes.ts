import type { Routes } from '@angular/router';

/** Questions and answers. */
export const routes: Routes = [
  { path: 'qa/index', loadComponent: () => import('./square/qa-square.page').then((file) => file.QaSquarePage) },
  { path: 'qa/ask', loadComponent: () => import('./ask/ask.page').then((file) => file.QaAskPage) },
  {
    path: 'qa/pay-confirm',
    loadComponent: () => import('./ask/pay-confirm.page').then((file) => file.QaPayConfirmPage),
  },
  {
    path: 'qa/question-details/:id',
    loadComponent: () => import('./question/question-details.page').then((file) => file.QaQuestionDetailsPage),
  },
  {
    path: 'qa/question-details-my/:id',
    loadComponent: () => import('./question/question-details-my.page').then((file) => file.QaQuestionDetailsMyPage),
  },
  {
    path: 'qa/submit-answer/:id',
    loadComponent: () => import('./answer/submit-answer.page').then((file) => file.QaSubmitAnswerPage),
  },
  {
    path: 'qa/answer-detail/:id',
    loadComponent: () => import('./answer/answer-detail.page').then((file) => file.QaAnswerDetailPage),
  },
  {
    path: 'qa/sit-question/:id',
    loadComponent: () => import('./sit/sit-question.page').then((file) => file.QaSitQuestionPage),
  },
  { path: 'qa/my', loadComponent: () => import('./mine/my.page').then((file) => file.QaMyPage) },
  { path: 'qa/setting', loadComponent: () => import('./mine/setting.page').then((file) => file.QaSettingPage) },
  {
    path: 'qa/user-detail/:uid',
    loadComponent: () => import('./answerer/user-detail.page').then((file) => file.QaUserDetailPage),
  },
  {
    path: 'qa/user-rate/:uid',
    loadComponent: () => import('./answerer/user-rate.page').then((file) => file.QaUserRatePage),
  },
];
