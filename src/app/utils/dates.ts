import { thisDay } from './looked-at';

/** "07" */
export const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Replaces the first run of each letter: y year, M month, d day, h hour of 24, m minute, s second, q quarter, S ms. */
export function formatDate(date: Date, pattern: string): string {
  const values: [run: RegExp, value: number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
  ];
  const withYear = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length));
  return values
    .reduce(
      (text, [run, value]) => text.replace(run, (letters) => (letters.length === 1 ? String(value) : twoDigits(value))),
      withYear,
    )
    .replace('S', String(date.getMilliseconds()));
}

/** "yyyy-MM-dd HH:mm:ss" in local time: web views disagree on how to read it, so it is read by hand. */
function readDateTime(value: string): Date | null {
  const parts = value
    .trim()
    .split(/[-/ :T]/)
    .map(Number);
  const [year = NaN, month = NaN, day = 1, hour = 0, minute = 0, second = 0] = parts;
  const date = new Date(year, month - 1, day, hour, minute, second);
  return parts.length > 6 || Number.isNaN(date.getTime()) ? null : date;
}

/** The date of a text, a number of milliseconds or a date; null when there is none in it. */
export function parseDate(value: string | number | Date): Date | null {
  const written = typeof value === 'string' && /^\d{1,4}[-/]\d/.test(value) ? readDateTime(value) : null;
  const date = written ?? new Date(value);
  if (!Number.isNaN(date.getTime())) return date;
  console.log('not a date', value);
  return null;
}

/** Today as "yyyy-MM-dd" on this phone. */
export const today = (): string => (thisDay(), formatDate(new Date(), 'yyyy-MM-dd'));

function chatTime(time: number | string): Date | null {
  const digits = String(time);
  if (digits === String(Number(time))) {
    if (digits.length === 10) return new Date(Number(time) * 1000);
    return digits.length === 13 ? new Date(Number(time)) : null;
  }
  const isDateTime = digits.split(' ').length === 2 && digits.split(/[- :/]/).length === 6;
  return isDateTime ? readDateTime(digits) : null;
}

/** How many midnights lie between a time and now. */
function calendarDaysAgo(date: Date): number {
  thisDay();
  const now = new Date();
  const midnight = (of: Date) => Date.UTC(of.getFullYear(), of.getMonth(), of.getDate());
  return (midnight(now) - midnight(date)) / 86_400_000;
}

/** The time as chats write it: "HH:mm" today, then 昨天, 前天, the day, and the day with its year. */
export function getTimeOffset(time: number | string): string {
  const date = chatTime(time);
  if (!date) {
    console.log('时间格式错误');
    return String(time);
  }
  const days = calendarDaysAgo(date);
  const clock = formatDate(date, 'hh:mm');
  if (days <= 0) return clock;
  if (days === 1) return `昨天${clock}`;
  if (days === 2) return `前天${clock}`;
  return formatDate(date, date.getFullYear() === new Date().getFullYear() ? 'MM月dd日' : 'yyyy年MM月dd日');
}
