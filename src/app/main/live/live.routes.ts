import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Live rooms and what announces them. */
export const routes: Routes = [
  notYet('education/live/live-room/:rid', 'home.text.live'),
  notYet('education/live/detail/:id', 'home.text.live'),
  notYet('tabs/education/live/detail/:id', 'home.text.live'),
  notYet('live-stream', 'home.text.live'),
];
