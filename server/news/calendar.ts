/*
 * Lists the events or the market holidays of one day in the reader's language. Both text tables
 * are split into rows once, when the module loads. A request turns its date into a day number,
 * tests the rows against it and builds an entry from each match, numbered by the row's place in
 * its table.
 */
import type { CalendarEventItem } from '../../contract/news/calendar.ts';
import { type Language, type Message, textIn } from '../base/refusal.ts';
import { dayNames, eventTable, holidayTable } from './calendar-days.ts';
import { countryNames } from './names.ts';
import { dayOfText, minutesOf, rhythmNamed, secondsAt, timeText } from './rhythm.ts';

const rowsOf = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split('|').map((cell) => cell.trim()) as [string, string, string, string]);

const events = rowsOf(eventTable).map(([country, when, importance, description]) => {
  const [rhythm = '', clock = ''] = when.split(' ');
  return { country, rhythm: rhythmNamed(rhythm), minutes: minutesOf(clock), importance, description };
});
const holidays = rowsOf(holidayTable);

/** "5-1" by two calendars. */
function datesOf(day: number): string[] {
  // The day number counts from 1970-01-01 in UTC, so formatting in another time zone could give
  // the date before.
  const options = { timeZone: 'UTC', month: 'numeric', day: 'numeric' } as const;
  const date = (locale: string) => new Intl.DateTimeFormat(locale, options).format(day * 86_400_000).replace('/', '-');
  return [date('en-US'), `lunar ${date('en-u-ca-chinese')}`];
}

/** What happens on a day, "yyyy-MM-dd": "event", or "holiday", when markets are closed. */
export function calendarEvents(text: string, kind: string, language: Language = 'zh_CN'): CalendarEventItem[] {
  const day = dayOfText(text);
  if (!Number.isFinite(day)) return [];
  // The ID is the day followed by the place in three digits: day 20500 and place 7 give
  // "20500007". Holidays start at 500, which keeps them apart from events as long as there are
  // fewer than 500 of those.
  const record = (place: number, minutes: number, rest: Omit<CalendarEventItem, 'ID' | 'EVENT_TIME'>) => ({
    ID: `${day}${String(place).padStart(3, '0')}`,
    EVENT_TIME: timeText(secondsAt(day, minutes)),
    ...rest,
  });
  if (kind === 'holiday') {
    const dates = datesOf(day);
    return holidays.flatMap(([COUNTRY, date, IMPORTANCE, name], place) => {
      const [own, where] = [dayNames.in(language, name), countryNames.in(language, COUNTRY)];
      const closed: Message = [
        `${own}，${where}市场休市一日`,
        `${own}，${where}市場休市一日`,
        `${own}: markets are closed (${where})`,
      ];
      return dates.includes(date)
        ? record(500 + place, 0, { COUNTRY, IMPORTANCE, EVENT_DESC: textIn(language, closed) })
        : [];
    });
  }
  return events
    .flatMap(({ country, rhythm, minutes, importance, description }, place) => {
      // Finds the occurrence that belongs to this day and turns it back into its date; if that is
      // another day, the event doesn't happen today.
      if (rhythm.dayOf(rhythm.until(day)) !== day) return [];
      return record(place, minutes, {
        COUNTRY: country,
        IMPORTANCE: importance,
        EVENT_DESC: dayNames.in(language, description),
      });
    })
    .sort((one, other) => one.EVENT_TIME.localeCompare(other.EVENT_TIME));
}
