import { DestroyRef, effect, inject, type Signal, signal } from '@angular/core';
import { whenAwake } from '../../utils/coming-back';

/** Clocks differ: once a time has passed on the phone, it may have to pass on the server. */
const behind = 3000;
/** For a phone whose clock runs far ahead, what follows from a time is asked for a second time. */
const askedAgain = 30_000;
const minute = 60_000;

/**
 * The time in milliseconds for a page that stays open: it moves on with the minutes, when one of these times has passed,
 * and when the phone wakes up. `passed` loads what has changed with it.
 */
export function passingTimes(times: () => readonly number[], passed: () => void): Signal<number> {
  const current = () => Date.now() - behind;
  const now = signal(current());
  const awaited = () => times().flatMap((time) => [time, time + askedAgain]);
  let timer: ReturnType<typeof setTimeout>;
  const look = () => {
    const before = now();
    now.set(current());
    if (awaited().some((time) => before < time && time <= now())) passed();
  };
  effect(() => {
    const next = Math.min(now() + minute, ...awaited().filter((time) => time > now()));
    clearTimeout(timer);
    timer = setTimeout(look, next - current());
  });
  whenAwake(look);
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  return now.asReadonly();
}
