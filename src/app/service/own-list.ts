import { effect, untracked } from '@angular/core';
import type { PagedList } from '../utils/paged-list';
import { shownSession } from './user-changes';

/** Keeps a list that is its reader's own: it is asked for as soon as he is signed in, and the next user finds his. */
export function ownList<Row>(list: PagedList<Row>): void {
  const session = shownSession(() => list.clear());
  effect(() => {
    if (session() && list.state() === 'waiting') untracked(() => list.start());
  });
}
