import { effect, untracked } from '@angular/core';
import type { PagedList } from '../utils/paged-list';
import { stored } from '../utils/stored';
import { whenUserChanges } from './user-changes';

/** Keeps a list that is its reader's own: it is asked for as soon as he is signed in, and the next user finds his. */
export function ownList<Row>(list: PagedList<Row>): void {
  const token = stored('token');
  whenUserChanges(() => list.clear());
  effect(() => {
    if (token() && list.state() === 'waiting') untracked(() => list.start());
  });
}
