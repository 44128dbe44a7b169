import { DayStrip, generateDates } from './day-strip';

const label = ({ month }: DayStrip) => `${month().getFullYear()}-${month().getMonth() + 1}`;

beforeEach(() => vi.useFakeTimers({ now: new Date(2027, 0, 15, 9) }));
afterEach(() => vi.useRealTimers());

it('has every day once around the nights in which clocks change', () => {
  const days = generateDates(new Date(2027, 2, 28, 23, 30)).map(({ m, d }) => `${m} ${d}`);
  expect(new Set(days).size).toBe(61);
  expect(days[30]).toBe('2 28');
});

it.each([
  ['right', 1, [34, 41, 48, 55, 60, 60]],
  ['left', -1, [26, 19, 12, 5, 0]],
] as const)('moves to the %s by weeks until the end', (_side, direction, places) => {
  const strip = new DayStrip();
  expect(places.map(() => strip.slideToIndex(direction))).toEqual(places);
});

it('names the month of what is in view, and of the selected day after a choice', () => {
  const strip = new DayStrip();
  for (let press = 0; press < 5; press++) strip.slideToIndex(1);
  expect(label(strip)).toBe('2027-2');
  strip.select(0);
  expect(label(strip)).toBe('2026-12');
});

it('goes on from the start of the strip, or begins there at the selected day', () => {
  const presses = (strip: DayStrip) => [-1, -1, -1, -1, -1, 1].map((step) => strip.slideToIndex(step as 1 | -1)).at(-1);
  expect(presses(new DayStrip())).toBe(7);
  expect(presses(new DayStrip({ startsAgain: true }))).toBe(34);
});

it('takes over a later day, and leaves the choice alone on the same one', () => {
  const strip = new DayStrip();
  strip.select(12);
  expect(strip.takeOverToday()).toBe(false);
  vi.setSystemTime(new Date(2027, 0, 16, 0, 5));
  expect(strip.takeOverToday()).toBe(true);
  expect(strip.day()).toBe('2027-01-16');
});
