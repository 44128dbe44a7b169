import type { AutochartistItem } from './autochartist.ts';
import type { CalendarDataItem, CalendarEventItem } from './calendar.ts';
import type { FlashNewsItem } from './flash.ts';

interface Question<Asked, Row> {
  asked: Asked;
  row: Row;
}
interface Page {
  /** From 1. */
  page: number;
  pageSize: number;
}

/** What can be asked on the news socket. The answer is a list, and comes under the question's own name. */
export interface NewsQuestions {
  get_news_flash: Question<Page, FlashNewsItem>;
  /** Days are "yyyy-MM-dd". */
  get_economic_calendar: Question<Page & { PUBLISH_TIME: string }, CalendarDataItem>;
  get_economic_event: Question<Page & { EVENT_TIME: string; TYPE: 'event' | 'holiday' }, CalendarEventItem>;
  get_autochartist: Question<Page & { lang?: string }, AutochartistItem>;
}

/** What the server says on the news socket: the answers, and what it tells by itself. */
export type NewsActions = { [Name in keyof NewsQuestions]: NewsQuestions[Name]['row'][] } & {
  /** On every connection. */
  connection: void;
  /** To who has joined. */
  new_news_flash: FlashNewsItem;
};
