import { DestroyRef, effect, inject, untracked } from '@angular/core';
import { thisDay } from './looked-at';

const aWhile = 10_000;

function hear(target: EventTarget, event: string, react: () => void): void {
  const ends = new AbortController();
  inject(DestroyRef).onDestroy(() => ends.abort());
  target.addEventListener(event, react, { signal: ends.signal });
}

/** Reacts when the phone has a network again. */
export const whenNetworkBack = (react: () => void): void => hear(window, 'online', react);

const serverBack = new EventTarget();

/** The server answers again after it was away, or the way to it, or the login had expired. */
export const tellServerIsBack = (): unknown => serverBack.dispatchEvent(new Event('back'));

/** Somebody has signed in, and the pages have loaded anew for him: what nobody asked for then is still missing. */
export const tellSignedIn = (): unknown => serverBack.dispatchEvent(new Event('login'));

/** Reacts when the server speaks to the phone again, also after a sleep: what it has said in between is lost. */
export const whenServerBack = (react: () => void): void => hear(serverBack, 'back', react);

/** Reacts when a lost line is there again. */
export function whenLineBack(react: () => void): void {
  whenNetworkBack(react);
  whenServerBack(react);
}

/** The same, and when somebody signs in: what couldn't be had is asked for without anybody's tap. */
export function whenOnline(react: () => void): void {
  whenLineBack(react);
  hear(serverBack, 'login', react);
}

/** Reacts when nobody sees the client any more: a phone may end it then. */
export const whenHidden = (react: () => void): void =>
  hear(document, 'visibilitychange', () => document.hidden && react());

/** Reacts when the page is seen again after a while: a locked phone hears nothing. */
export function whenAwake(react: () => void, atLeast = aWhile): void {
  let hiddenAt = Date.now();
  hear(document, 'visibilitychange', () => {
    if (document.hidden) hiddenAt = Date.now();
    else if (Date.now() - hiddenAt > atLeast) react();
  });
}

/** Reacts when another day has begun, also while the phone slept. */
export function whenNewDay(react: () => void): void {
  let day = thisDay();
  effect(() => {
    if (thisDay() === day) return;
    day = thisDay();
    untracked(react);
  });
}
