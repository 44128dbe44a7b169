import { computed, signal } from '@angular/core';

const minute = signal(0);
let midnight: ReturnType<typeof setTimeout>;

function look(): void {
  clearTimeout(midnight);
  midnight = setTimeout(look, new Date().setHours(24, 0, 0, 0) - Date.now());
  minute.set(Math.floor(Date.now() / 60_000));
}

look();
document.addEventListener('visibilitychange', look);
// Once a page stands, so that its way in isn't held up. Pages alone hear of it: the event doesn't bubble.
document.addEventListener('ionViewDidEnter', look, true);

/**
 * The minute in which somebody has last come to look, at the client or at one of its pages, or in which a day has begun.
 * What a page says of the time reads it, and is written anew: "12 hours ago", "yesterday", "live now".
 */
export const lookedAt = minute.asReadonly();

/** When this day has begun, in milliseconds: another one from midnight on, also after a sleep. */
export const thisDay = computed(() => (lookedAt(), new Date().setHours(0, 0, 0, 0)));
