import { effect, signal, untracked } from '@angular/core';
import { inView } from './in-view';

/** What concerns a component that nobody sees, under another page or in another tab, waits until it is in front. */
export function onceSeen(react: () => void): () => void {
  const isSeen = inView();
  const isDue = signal(false);
  effect(() => {
    if (!isDue() || !isSeen()) return;
    isDue.set(false);
    untracked(react);
  });
  return () => isDue.set(true);
}
