import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** The message centre. */
export const routes: Routes = [
  notYet('ucenter/message', 'plain.title.message'),
  notYet('tabs/ucenter/message-my/:type', 'plain.title.message'),
];
