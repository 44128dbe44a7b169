import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** Tasks, levels, achievements, the shop and the wallet. */
export const routes: Routes = [
  notYet('task', 'plain.title.tasks'),
  notYet('group-task', 'plain.title.tasks'),
  notYet('group-task/group-task-rule', 'plain.title.tasks'),
  notYet('userlevel', 'plain.title.userlevel'),
  notYet('achievement', 'plain.title.achievement'),
  notYet('birthday', 'plain.title.birthday'),
  notYet('integral-details', 'plain.title.points'),
  notYet('invitation/record', 'plain.title.invitation'),
];
