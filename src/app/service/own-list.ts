import { effect, untracked } from '@angular/core';
import type { PagedList } from '../utils/paged-list';
import { shownSession } from './user-changes';

/**
 * Keeps a list that is its reader's own: it is asked for as soon as he is signed in, and the next user finds his. Who comes
 * back after a while finds it as he has left it on his other phone. One under a tab waits until that is chosen:
 *   ownList(this.notes, () => this.tab() === notesTab);
 */
export function ownList<Row>(list: PagedList<Row>, isWanted = (): boolean => true): void {
  list.isForOwner = true;
  const session = shownSession(() => list.clear());
  effect(() => {
    if (session() && isWanted() && list.state() === 'waiting') untracked(() => list.start());
  });
}
