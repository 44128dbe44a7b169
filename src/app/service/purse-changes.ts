import { effect, untracked } from '@angular/core';
import { Subject } from 'rxjs';
import type { CoinMove } from '../../../contract/sockets/main';
import { whenAwake, whenServerBack } from '../utils/coming-back';
import { inView } from '../utils/in-view';
import { quietly } from '../utils/quietly';
import { storage } from '../utils/storage';
import { stored } from '../utils/stored';
import { noteDeed } from '../utils/up-to-date';
import { whenRewarded } from './new-notices';

/** When it was. Kept on the phone, so that other tabs and the other views of a host application hear of it, too. */
const lastChange = stored('purse_changed');
let ownChange = '';

/** What coins of the reader have moved for on another phone: whoever shares the record of what he has bought marks it. */
export const movedElsewhere = new Subject<CoinMove>();

/**
 * The reader's coins, points, cards or bank cards are others now. When that happened outside of the page in front, as on
 * one that was left before the answer came, that page loads anew as well.
 */
export function tellPurseChanged({ isOutside = false } = {}): void {
  // What was asked before doesn't know that it's paid.
  noteDeed();
  const now = String(performance.timeOrigin + performance.now());
  if (!isOutside) ownChange = now;
  storage.write('purse_changed', now);
}

/**
 * Loads a page anew when its reader comes back to it and has changed his coins, points or cards meanwhile, or does so in
 * another tab. What he does on the page itself is the page's own business. Gives a function that says that the page has
 * just loaded for another reason.
 */
export function whenBackWithChanges(load: () => void): () => void {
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
  return () => (known = lastChange());
}

/**
 * For whatever shows how many coins or points there are: others pay the reader and tasks reward him while he looks, and
 * without a line, or asleep, his phone hears nothing of it.
 */
export function whenPurseMayDiffer(load: () => void): void {
  whenRewarded(load);
  whenServerBack(load);
}

/** For a page about something that has a price: it may have been paid in another tab, or on another phone meanwhile. */
export function whenPaidElsewhere(isUnpaid: () => boolean, load: () => void): void {
  const look = () => {
    if (isUnpaid()) quietly(load);
  };
  whenBackWithChanges(look);
  whenAwake(look);
}
