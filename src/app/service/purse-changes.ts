import { effect, untracked } from '@angular/core';
import { inView } from '../utils/in-view';
import { storage } from '../utils/storage';
import { stored } from '../utils/stored';

/** When it was. Kept on the phone, so that other tabs and the other views of a host application hear of it, too. */
const lastChange = stored('purse_changed');
let ownChange = '';

/** The reader's coins, points, cards or bank cards are others now. */
export function tellPurseChanged(): void {
  ownChange = String(performance.timeOrigin + performance.now());
  storage.write('purse_changed', ownChange);
}

/**
 * Loads a page anew when its reader comes back to it and has changed his coins, points or cards meanwhile, or does so in
 * another tab. What he does on the page itself is the page's own business.
 */
export function whenBackWithChanges(load: () => void): void {
  const isSeen = inView();
  let known = lastChange();
  let wasSeen = true;
  effect(() => {
    const [seen, last] = [isSeen(), lastChange()];
    const isBack = seen && !wasSeen;
    wasSeen = seen;
    if (!seen || last === known) return;
    known = last;
    if (isBack || last !== ownChange) untracked(load);
  });
}
