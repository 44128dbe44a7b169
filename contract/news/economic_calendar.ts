import { operation, optionalId, page, pageSize } from '../define.ts';
import type { CalendarDataItem } from './calendar.ts';

export const economicCalendar = {
  /** Of one indicator its latest releases, the oldest first; without `index_id` the latest one of each US indicator. */
  'news/economic_calendar/get_usa_data': operation<CalendarDataItem[]>()({ page, pageSize, index_id: optionalId }),
};
