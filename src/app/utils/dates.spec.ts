import { getTimeOffset } from './dates';

describe('getTimeOffset', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2027, 0, 6, 8, 0) }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2027-01-06 07:59:00', '07:59'],
    ['2027-01-05 00:00:00', '昨天00:00'],
    ['2027-01-04 09:00:00', '前天09:00'],
    ['2027-01-03 23:59:59', '01月03日'],
    ['2026-12-31 12:00:00', '2026年12月31日'],
    ['2027-01-05', '2027-01-05'],
  ])('%s reads %s', (time, label) => expect(getTimeOffset(time)).toBe(label));
});
