import { effect, signal, untracked } from '@angular/core';
import { inView } from '../utils/in-view';

const changes = signal(0);

/** The reader's coins, points, cards or bank cards are others now. */
export const tellPurseChanged = (): void => changes.update((count) => count + 1);

/**
 * Loads a page anew when its reader comes back to it and has changed his coins, points or cards meanwhile. What he does
 * on the page itself is the page's own business.
 */
export function whenBackWithChanges(load: () => void): void {
  const isSeen = inView();
  let known = changes();
  let wasSeen = true;
  effect(() => {
    const [seen, count] = [isSeen(), changes()];
    const isBack = seen && !wasSeen;
    wasSeen = seen;
    if (!seen || count === known) return;
    known = count;
    if (isBack) untracked(load);
  });
}
