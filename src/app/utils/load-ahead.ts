import { afterNextRender } from '@angular/core';

/** The page has come in, and taps on it are served first. */
const whenItRests = 600;

/**
 * For the constructor of a page: loads the code of what people are likely to open from it while they look at it.
 *   loadAhead(() => import('../feedback/feedback.page'));
 */
export function loadAhead(...next: (() => Promise<unknown>)[]): void {
  const load = () => next.forEach((file) => void file().catch(() => undefined));
  afterNextRender(() => setTimeout(load, whenItRests));
}
