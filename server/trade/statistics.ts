/*
 * Gives the daily figures for a trader's charts: how many people copied him and what the copied
 * trades brought. Both handlers first refuse those who publish no account, then let daysOf turn
 * the requested range into days and run one query for each day.
 */
import type { statistics } from '../../contract/trade/statistics.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { dayIn, momentIn } from '../base/days.ts';
import { day } from '../base/durations.ts';
import { refuseReaders } from './records.ts';

/** More than any chart shows. */
const mostDays = 400;

/** The days of "yyyy-MM-dd - yyyy-MM-dd", each with its last second. */
function daysOf({ timeZone }: Call, limit: string): { date: string; end: number }[] {
  // The spaces in the separator keep the hyphens within the dates whole. Without a second date, to
  // is '' and no day passes the filter.
  const [from = '', to = ''] = limit.split(' - ');
  // Starting at noon keeps each step of a day on the right date when the clocks change by an hour.
  const first = momentIn(timeZone, `${from} 12:00:00`);
  if (first === undefined) return [];
  // Dates written this way sort as text, so <= compares them correctly. A longer range is cut off
  // after mostDays.
  return Array.from({ length: mostDays }, (_, index) => dayIn(timeZone, first + index * day))
    .filter((date) => date <= to)
    .map((date) => ({ date, end: momentIn(timeZone, `${date} 23:59:59`) ?? 0 }));
}

export const statisticsHandlers: HandlersOf<typeof statistics> = {
  'trade/statistics/signal_follow_total': ({ signal_uid, time_limit }, call) => {
    refuseReaders(call);
    return {
      data_list: daysOf(call, time_limit).map(({ date, end }) => ({
        time: date,
        total: call.db.count(
          `SELECT COUNT(DISTINCT uid) FROM follow_orders WHERE followed_uid = ?1 AND begin_at <= ?2 AND end_at > ?2`,
          signal_uid,
          Math.min(end, call.now),
        ),
      })),
    };
  },

  'trade/statistics/signal_profit': ({ signal_uid, time_limit }, call) => {
    // The window takes in its end but not its start, so a trade closed exactly at a day's last
    // second belongs to that day.
    refuseReaders(call);
    return {
      data_list: daysOf(call, time_limit).map(({ date, end }) => ({
        begin: date,
        sum: call.db
          .count(
            `SELECT SUM(profit) FROM follow_orders f JOIN trade_orders o ON o.follow_order_id = f.id
             WHERE followed_uid = ? AND close_at > ? AND close_at <= ?`,
            signal_uid,
            end - day,
            end,
          )
          .toFixed(2),
      })),
    };
  },
};
