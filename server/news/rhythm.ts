/**
 * When something comes again, by the calendar of China, on whose clock market news run there. Days are numbered from the
 * first of January 1970. The calendar goes on while the world rests: its times are those of the wall clock.
 */
export interface Rhythm {
  /** The day of one occurrence; they are numbered without end in both directions. */
  dayOf: (index: number) => number;
  /** The last occurrence until this day. */
  until: (day: number) => number;
}

const daySeconds = 86_400;
const ahead = 8 * 3600;

export const dayNumber = (seconds: number): number => Math.floor((seconds + ahead) / daySeconds);
export const secondsAt = (day: number, minutes: number): number => day * daySeconds + minutes * 60 - ahead;
/** "yyyy-MM-dd" */
export const dayText = (day: number): string => new Date(day * daySeconds * 1000).toISOString().slice(0, 10);
export const dayOfText = (text: string): number => Math.floor(Date.parse(`${text}T00:00:00Z`) / 1000 / daySeconds);
/** "yyyy-MM-dd HH:mm:ss" */
export const timeText = (seconds: number): string =>
  new Date((seconds + ahead) * 1000).toISOString().slice(0, 19).replace('T', ' ');
/** Of "21:30". */
export const minutesOf = (clock: string): number => {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return hours * 60 + minutes;
};

/** Each week on the same day: 1 is Monday. */
function weekly(weekday: number): Rhythm {
  const first = (weekday + 3) % 7;
  return { dayOf: (index) => index * 7 + first, until: (day) => Math.floor((day - first) / 7) };
}

/** Every so many months, counted from January, on this date or the last one. Nothing comes out at weekends. */
export function monthly(date: number, every = 1, from = 0, isEveryDay = false): Rhythm {
  const dayOf = (index: number) => {
    const months = index * every + from;
    const [year, month] = [Math.floor(months / 12), months % 12];
    const last = new Date(Date.UTC(year, month + 1, 0)).getUTCDate();
    const at = new Date(Date.UTC(year, month, Math.min(date, last)));
    const pause = isEveryDay ? 0 : ({ 6: 2, 0: 1 }[at.getUTCDay()] ?? 0);
    return at.getTime() / 1000 / daySeconds + pause;
  };
  const until = (day: number) => {
    const at = new Date(day * daySeconds * 1000);
    let index = Math.floor((at.getUTCFullYear() * 12 + at.getUTCMonth() - from) / every);
    while (dayOf(index) > day) index--;
    return index;
  };
  return { dayOf, until };
}

/** "w4" is every Thursday, "m12" the 12th of every month, "2m12" of every other, "q12" of every quarter's first one. */
export function rhythmNamed(name: string): Rhythm {
  const [, every, kind, date] = /^(\d?)([wmq])(\d+)/.exec(name) ?? [];
  if (kind === 'w') return weekly(Number(date));
  return monthly(Number(date), kind === 'q' ? 3 : Number(every || 1));
}
