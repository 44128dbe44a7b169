/*
 * Serves one page of releases: the latest of each American indicator or, with an index_id, the
 * last 100 of that one indicator, whatever its country. Pages count from 1.
 */
import type { economicCalendar } from '../../contract/news/economic_calendar.ts';
import type { HandlersOf } from '../base/call.ts';
import { indicatorsOf, latestRelease, releaseOf, releaseRecord } from './releases.ts';

const latest = 100;

export const economicCalendarHandlers: HandlersOf<typeof economicCalendar> = {
  'news/economic_calendar/get_usa_data': ({ page, pageSize, index_id }, { db, now, language }) => {
    const indicators = indicatorsOf(db).filter(({ id, country }) => (index_id ? id === index_id : country === '美国'));
    // The releases run from the oldest to the latest: with 500 as the last index, from 401 to 500.
    const count = index_id ? latest : 1;
    const releases = indicators.flatMap((indicator) => {
      const last = latestRelease(indicator, now);
      return Array.from({ length: count }, (_, index) => releaseOf(indicator, last.index - count + 1 + index));
    });
    return releases
      .slice((page - 1) * pageSize, page * pageSize)
      .map((release) => releaseRecord(release, { now, language }));
  },
};
