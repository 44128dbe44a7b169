import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Questions and answers. */
export const routes: Routes = [
  notYet('qa/index', 'modal.label.qa'),
  notYet('qa/my', 'modal.label.qa'),
  notYet('qa/setting', 'modal.label.qa'),
  notYet('qa/user-detail/:uid', 'modal.label.qa'),
  notYet('qa/user-rate/:uid', 'modal.label.qa'),
  notYet('qa/ask', 'qa.label.ask'),
  notYet('qa/pay-confirm', 'qa.label.ask'),
  notYet('qa/question-details/:id', 'common.pageTitle.questionDetail'),
  notYet('qa/question-details-my/:id', 'common.pageTitle.questionDetail'),
  notYet('qa/sit-question/:id', 'common.pageTitle.questionDetail'),
  notYet('qa/answer-detail/:id', 'common.pageTitle.questionDetail'),
  notYet('qa/submit-answer/:id', 'common.pageTitle.questionDetail'),
];
