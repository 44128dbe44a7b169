import { DestroyRef, effect, inject, type Signal, signal } from '@angular/core';
import { whenAwake } from '../../utils/coming-back';

/** The server counts every few seconds: what follows from a time is there a little later. */
const counted = 6000;
/** Browsers take no longer ones. */
const longest = 2 ** 31 - 1;

/**
 * The time in milliseconds for a page that stays open: it moves on when one of these times has passed, and when the phone
 * wakes up. `passed` loads what has changed with it.
 */
export function passingTimes(times: () => readonly number[], passed: () => void): Signal<number> {
  const now = signal(Date.now());
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    const before = now();
    now.set(Date.now());
    if (times().some((time) => before < time && time <= now())) passed();
  };
  effect(() => {
    const next = Math.min(...times().filter((time) => time > now()));
    clearTimeout(timer);
    if (Number.isFinite(next)) timer = setTimeout(look, Math.min(next + counted - Date.now(), longest));
  });
  whenAwake(look);
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  return now.asReadonly();
}
