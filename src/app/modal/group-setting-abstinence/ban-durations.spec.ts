/*
 * Checks the ban lengths against a fixed time on 31 January 2027, from which one month more has to
 * end on 28 February.
 */
import { banDurations, banTimes } from './ban-durations';

it('ends a ban at the same time of day, and a month with its last day', () => {
  const now = new Date(2027, 0, 31, 9, 5, 7);
  const [first, last] = [banDurations[0], banDurations.at(-1)];
  expect(banDurations).toHaveLength(12);
  expect(banTimes(first, now)).toEqual({ btime: '2027-01-31 09:05:07', etime: '2027-01-31 09:35:07' });
  expect(banTimes(last, now).etime).toBe('2027-02-28 09:05:07');
  expect(banTimes(undefined, now).etime).toBe('');
});
