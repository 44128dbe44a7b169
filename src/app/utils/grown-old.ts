import { effect, ElementRef, inject, signal, untracked } from '@angular/core';
import { whenLineBack } from './coming-back';
import { inView } from './in-view';
import { thisDay } from './looked-at';

/** So long what a page shows is as good as new, unless another day has begun. */
const young = 300_000;

/**
 * Reacts when an answer has grown old and is seen again: after the phone has slept or another page lay above it, and at
 * midnight. What nobody sees has time. `SingleRecord`, `PagedList` and `RangedFigures` do it already; others tell the
 * function that it gives whenever an answer has come:
 *   private readonly isNew = whenGrownOld(() => this.ask());
 */
export function whenGrownOld(renew: () => void): () => void {
  // What belongs to no page is seen nowhere.
  if (!inject(ElementRef, { optional: true })) return () => undefined;
  const isSeen = inView();
  /** A phone that wakes up may have no line yet. */
  const lines = signal(0);
  let since = 0;
  const isOld = () => Date.now() - since > young || since < thisDay();
  whenLineBack(() => lines.update((count) => count + 1));
  effect(() => {
    lines();
    thisDay();
    if (isSeen() && since && untracked(isOld)) untracked(renew);
  });
  return () => (since = Date.now());
}
