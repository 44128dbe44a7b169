import type { Routes } from '@angular/router';
import { notYet } from '../../components/common/plain/not-yet';

/** The creator centre. */
export const routes: Routes = [
  notYet('creator', 'plain.title.creator'),
  { path: 'creator/more', loadComponent: () => import('./more/more.page').then((page) => page.CreatorMorePage) },
  notYet('creator/content', 'plain.title.creator'),
  notYet('creator/analystic', 'plain.title.creator'),
  notYet('creator/analystic/analystic-detail', 'plain.title.creator'),
  notYet('creator/analystic/analystic-single', 'plain.title.creator'),
  notYet('creator/analystic/fans-analystic', 'plain.title.creator'),
  notYet('creator/profit-analystic', 'plain.title.creator'),
  notYet('creator/profit-analystic/profit-analystic-all', 'plain.title.creator'),
  notYet('creator/profit-analystic/profit-analystic-single', 'plain.title.creator'),
];
