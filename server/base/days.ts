import { Recent } from './recent.ts';

/** To make one costs far more than to use it. */
const calendars = new Recent<Intl.DateTimeFormat>(100);

/** "yyyy-MM-dd" as the calendar of a place has it. */
export function dayIn(timeZone: string, seconds: number): string {
  const calendar = calendars.get(timeZone) ?? new Intl.DateTimeFormat('en-CA', { timeZone, dateStyle: 'short' });
  calendars.set(timeZone, calendar);
  return calendar.format(seconds * 1000);
}

/** The name of the day that is so many days later, or earlier. */
export const dayAfter = (day: string, days: number): string =>
  new Date(Date.parse(`${day}T12:00:00Z`) + days * 86_400_000).toISOString().slice(0, 10);

/** How many days the ranges of analyses have. */
const rangeDays = { 1: 7, 2: 15, 3: 30 };

/** The names of the days of such a range; today is the last one. */
export function daysOfRange({ timeZone, now }: { timeZone: string; now: number }, range: 1 | 2 | 3): string[] {
  const [today, count] = [dayIn(timeZone, now), rangeDays[range]];
  return Array.from({ length: count }, (_, index) => dayAfter(today, index + 1 - count));
}

/** Unix seconds of a day's first moment there. */
export const beginOf = (timeZone: string, day: string): number => momentIn(timeZone, `${day} 00:00:00`) ?? 0;

/** Monday to Sunday of the week in which a day lies. */
export function weekOf(day: string): string[] {
  const sinceMonday = (new Date(`${day}T12:00:00Z`).getUTCDay() + 6) % 7;
  return Array.from({ length: 7 }, (_, index) => dayAfter(day, index - sinceMonday));
}

/** "yyyy-MM-dd HH:mm", as a clock shows it there. */
export const timeIn = (timeZone: string, seconds: number): string =>
  new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'short' }).format(seconds * 1000);

/** Unix seconds of a time that a phone's clock shows there, as "yyyy-MM-dd HH:mm:ss"; undefined when it is none. */
export function momentIn(timeZone: string, shown: string): number | undefined {
  const asUtc = /^[1-9]\d{3}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(shown) ? Date.parse(`${shown.replace(' ', 'T')}Z`) : NaN;
  if (Number.isNaN(asUtc)) return undefined;
  // The offset at the moment itself may be another one than that at its name in UTC.
  const first = asUtc - offsetAt(timeZone, asUtc);
  return (asUtc - offsetAt(timeZone, first)) / 1000;
}

/** Milliseconds. */
function offsetAt(timeZone: string, moment: number): number {
  const shown = new Intl.DateTimeFormat('sv-SE', { timeZone, dateStyle: 'short', timeStyle: 'medium' }).format(moment);
  return Date.parse(`${shown.replace(' ', 'T')}Z`) - Math.floor(moment / 1000) * 1000;
}
