import { effect, ElementRef, inject, signal, untracked } from '@angular/core';
import { whenLineBack } from './coming-back';
import { inView } from './in-view';
import { thisDay } from './looked-at';

/** So long what a page shows is as good as new, unless another day has begun. */
const young = 300_000;
/** A phone that has no line yet when it wakes up finds it within this time: what it was answered then is as good as new. */
const moment = 2000;

/**
 * Reacts when an answer has grown old and is seen again: after the phone has slept or another page lay above it, and at
 * midnight. What nobody sees has time, and nothing comes over a dialog, in which somebody chooses. `SingleRecord`,
 * `PagedList` and `RangedFigures` do it already; others tell the function that it gives whenever an answer has come:
 *   private readonly isNew = whenGrownOld(() => this.ask());
 * What its reader may have changed on his other phone `isOwn`: it is old as soon as this one has slept or had no line.
 */
export function whenGrownOld(renew: () => void, isOwn = (): boolean => false): () => void {
  // What belongs to no page is seen nowhere.
  const element = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  if (!element) return () => undefined;
  const isSeen = inView();
  /** A phone that wakes up may have no line yet. */
  const lines = signal(0);
  let [since, lineBackAt] = [0, 0];
  const isMissed = () => isOwn() && since < lineBackAt - moment;
  const isOld = () => Date.now() - since > young || since < thisDay() || isMissed();
  whenLineBack(() => {
    lineBackAt = Date.now();
    lines.update((count) => count + 1);
  });
  effect(() => {
    lines();
    thisDay();
    if (isSeen() && since && untracked(isOld) && !element.closest('ion-modal')) untracked(renew);
  });
  return () => (since = Date.now());
}
