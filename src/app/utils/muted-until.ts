import { computed, effect, type Signal, signal } from '@angular/core';
import { inView } from './in-view';
import { quietly } from './quietly';

const asksEvery = 5000;

/**
 * Until when somebody may not write, in unix seconds: 0 once he may, `Infinity` where no end is known. A mute ends at its
 * time also on a page that stays open. Nobody tells when one is lifted: while it lasts, and somebody looks, `ask` loads
 * what says so every few seconds. Made in a field.
 *   protected readonly muted = mutedUntil(() => Number(this.circle()?.ban_end), () => this.circles.renew(this.id));
 */
export function mutedUntil(end: () => number, ask: () => void = () => undefined): Signal<number> {
  const isSeen = inView();
  const now = signal(Date.now());
  const until = computed(() => (end() * 1000 > now() ? end() : 0));
  effect((restart) => {
    if (!until() || !isSeen()) return;
    // Also says that this moment has passed: the next one is waited for anew.
    now();
    const timer = setTimeout(
      () => {
        now.set(Date.now());
        quietly(ask);
      },
      Math.min(until() * 1000 - Date.now(), asksEvery),
    );
    restart(() => clearTimeout(timer));
  });
  return until;
}
