import { signal } from '@angular/core';

let show: () => void;

/** What the first screen doesn't need waits for it: connections, counters, badges, what lies beyond its edges. */
export const firstScreen = new Promise<void>((resolve) => (show = resolve));
export const isFirstScreenShown = signal(false);
void firstScreen.then(() => isFirstScreenShown.set(true));

/** Says that the first screen is there, once its frame is painted; later calls change nothing. */
export const firstScreenShown = (): void => {
  requestAnimationFrame(() => setTimeout(show));
};
