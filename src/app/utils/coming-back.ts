import { DestroyRef, inject } from '@angular/core';

const aWhile = 10_000;

function hear(target: EventTarget, event: string, react: () => void): void {
  const ends = new AbortController();
  inject(DestroyRef).onDestroy(() => ends.abort());
  target.addEventListener(event, react, { signal: ends.signal });
}

/** Reacts when a lost network is there again: what couldn't be had is asked for without anybody's tap. */
export const whenOnline = (react: () => void): void => hear(window, 'online', react);

/** Reacts when nobody sees the client any more: a phone may end it then. */
export const whenHidden = (react: () => void): void =>
  hear(document, 'visibilitychange', () => document.hidden && react());

/** Reacts when the page is seen again after a while: a locked phone hears nothing. */
export function whenAwake(react: () => void): void {
  let hiddenAt = Date.now();
  hear(document, 'visibilitychange', () => {
    if (document.hidden) hiddenAt = Date.now();
    else if (Date.now() - hiddenAt > aWhile) react();
  });
}
