import type { CalendarDataItem, CalendarEventItem } from '../../../../../contract/news/calendar';
import type { FlashNewsItem } from '../../../../../contract/news/flash';
import { formatDate, parseDate } from '../../../utils/dates';

/** What a piece of news says, whatever record it was made from. */
export interface NewsEntry {
  /** As it is shown; "" when it stands elsewhere. */
  time: string;
  /** "1" to "3". */
  importance: string;
  title: string;
  /** The previous, the expected and the published one; "" for each that isn't known, and none at all without figures. */
  figures: readonly string[];
  /** What it favours and what it weighs on, joined by "|". */
  effect: string;
}

/** What the calendar lists: figures that are published, events, and days on which markets are closed. */
export type CalendarKind = 'data' | 'event' | 'holiday';
export type CalendarRecord = CalendarDataItem | CalendarEventItem;

/** A date of the calendar, together with the record that it was made from. */
export interface CalendarEntry extends NewsEntry {
  kind: CalendarKind;
  record: CalendarRecord;
  /** Of a figure that of its indicator, which is published once a day. */
  id: string;
  /** Also the name of the flag. */
  country: string;
  /** When it is, as the server sends it. */
  at: string;
}

const known = (...figures: string[]) => (figures.some(Boolean) ? figures : []);

/** "yyyy-MM-dd HH:mm:ss" as "HH:mm"; nothing when it can't be read. */
export function clockOf(time: string, pattern = 'hh:mm'): string {
  const date = time ? parseDate(time) : null;
  return date ? formatDate(date, pattern) : '';
}

export const flashEntry = (item: FlashNewsItem): NewsEntry => ({
  time: (item.PUBLISHTIME ?? '').slice(11, 16),
  importance: item.IMPT_LEVEL,
  title: item.NEWS_TITLE,
  figures: item.NEWSTYPE === '118' ? known(item.PREV_VAL, item.FOCST_VAL, item.CURR_VAL) : [],
  effect: item.NEWS_ANAL ?? '',
});

export function calendarEntry(record: CalendarRecord, kind: CalendarKind): CalendarEntry {
  if (kind !== 'data') {
    const {
      ID: id,
      EVENT_TIME: at,
      COUNTRY: country,
      IMPORTANCE: importance,
      EVENT_DESC,
    } = record as CalendarEventItem;
    const rest = { title: EVENT_DESC, figures: [], effect: '' };
    return { kind, record, id, at, time: clockOf(at), country, importance, ...rest };
  }
  const data = record as CalendarDataItem;
  return {
    kind,
    record,
    id: data.IDX_ID,
    at: data.PUBLISH_TIME,
    time: clockOf(data.PUBLISH_TIME),
    country: data.COUNTRY_CN,
    importance: data.IDX_RELEVANCE,
    title: data.TITLE,
    figures: known(data.PREVIOUS_PRICE, data.SURVEY_PRICE, data.ACTUAL_PRICE),
    effect: data.Res ?? '',
  };
}

export const isImportant = ({ importance }: Pick<NewsEntry, 'importance'>): boolean => importance === '3';
