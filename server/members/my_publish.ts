/*
 * Gives a writer his creator level and today's readings and likes. The figures are summed from
 * hourly counts, and the user's time zone decides which hours belong to today.
 */
import type { myPublish } from '../../contract/members/my_publish.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { dayIn } from '../base/days.ts';
import { levelOf } from './certification/creator-level.ts';

const hour = 3600;

/** The sum of the hours of this day on the user's phone. `sql` gives `hour_at` and `count`; ?1 is the user. */
function today({ db, now, timeZone, viewer = 0 }: Call, sql: string): string {
  // A local day can last 25 hours when clocks go back, so the query reaches that far and the
  // filter below drops yesterday's hours. `sql` must end in its WHERE clause, as the grouping is
  // appended.
  const hours = db.all<{ hour_at: number; count: number }>(`${sql} GROUP BY hour_at`, viewer, now - 25 * hour);
  const day = dayIn(timeZone, now);
  return String(
    hours.filter(({ hour_at }) => dayIn(timeZone, hour_at) === day).reduce((sum, { count }) => sum + count, 0),
  );
}

export const myPublishHandlers: HandlersOf<typeof myPublish> = {
  'members/my_publish/my_creative_level': (_body, call) => levelOf(call.db, call.user()),

  'members/my_publish/my_all_data': (_body, call) => {
    // Guests get null instead of zeros.
    if (call.viewer === undefined) return null;
    return {
      my_data: {
        today_readnum: today(
          call,
          `SELECT hour_at, SUM(r.readings) AS count FROM post_readings r JOIN posts p ON p.id = post_id
           WHERE p.uid = ?1 AND hour_at > ?2`,
        ),
        today_likenum: today(
          call,
          `SELECT liked_at - liked_at % ${hour} AS hour_at, COUNT(*) AS count FROM likes l JOIN posts p ON p.id = target_id
           WHERE like_type = 'community_article' AND p.uid = ?1 AND liked_at > ?2`,
        ),
      },
    };
  },
};
