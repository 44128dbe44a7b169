/*
 * Fake timers drive one cover through two pulls, and its extra size is read after each 20 ms tick.
 * Once the gap closes, 20 falls by 8 to 12, 4 and 0, and no timer is left.
 */
import { PulledCover } from './pulled-cover';

it('springs back in steps, and goes on filling the gap that a page leaves while it loads', () => {
  vi.useFakeTimers();
  let gap = 20;
  const cover = new PulledCover();
  const sizes = (ticks: number) =>
    Array.from({ length: ticks }, () => {
      vi.advanceTimersByTime(20);
      return cover.endTate();
    });
  cover.pull(() => gap);
  expect(sizes(2)).toEqual([20, 20]);
  gap = 0;
  expect(sizes(3)).toEqual([12, 4, 0]);
  expect(vi.getTimerCount()).toBe(0);

  gap = 30;
  cover.pull(() => gap);
  gap = 25;
  expect(sizes(2)).toEqual([25, 25]);
  vi.useRealTimers();
  cover.stop();
});
