import { signal } from '@angular/core';
import { isPictureShown } from './last-picture';
import { nextTask } from './next-task';

let show: () => void;
/** Before anything joins it. */
export const firstScreen = new Promise<void>((resolve) => (show = resolve));
let turn = firstScreen;

/**
 * What the first screen doesn't need waits for it: connections, counters, badges. Everybody who asks gets a task of his
 * own, in the order of asking.
 */
export const afterFirstScreen = (): Promise<void> => (turn = turn.then(nextTask));

/**
 * What joins the first screen, one after the other in this order. The boxes above the posts ask for their code together.
 * The bars around the posts stand there from the start, unless the picture of the last time shows them until then.
 */
const joining = ['bars', 'boxes', 'traders', 'refresher', 'overlays', 'menu'] as const;
const joined = signal(isPictureShown() ? 0 : 1);
export const isTimeFor = (part: (typeof joining)[number]): boolean => joined() > joining.indexOf(part);
joining.forEach((_part, index) => void afterFirstScreen().then(() => joined.set(index + 1)));

let isSaid = false;
/** Says that the first screen is there, once its frame is painted; later calls change nothing. */
export const firstScreenShown = (): void => {
  if (isSaid) return;
  isSaid = true;
  requestAnimationFrame(() => setTimeout(show));
};
