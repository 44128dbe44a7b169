/*
 * Shows how the number of the caller's fans changed from day to day. Only today's number is
 * counted directly; `fansDays` finds the earlier ones by undoing the recorded follows and
 * unfollows, day by day, into the past. Both handlers format its result, one as sums and the other
 * as a row for each day.
 */
import type { FansDailyRow, fansCount } from '../../../contract/members/fans_count.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { beginOf, dayIn, daysOfRange } from '../../base/days.ts';
import { fansOf } from '../../base/profiles.ts';

/**
 * The number at the end of a day, less `gained` and plus `lost`, is the number at the end of the
 * day before.
 */
interface FansDay {
  day: string;
  gained: number;
  lost: number;
  /** At its end. */
  fans: number;
}

/** Today comes first. Fans who have closed their account count on no day: the number of today is that of the home. */
function fansDays(call: Call, range: 1 | 2 | 3): FansDay[] {
  const { db, timeZone } = call;
  const days = daysOfRange(call, range).reverse();
  // The days are newest first by now, so the last one sets the lower bound.
  const steps = db.all<{ step: number; done_at: number }>(
    `SELECT step, done_at FROM follow_history h JOIN users u USING (uid)
     WHERE followed_uid = ? AND closed_at IS NULL AND done_at >= ?`,
    call.user(),
    beginOf(timeZone, days.at(-1) ?? ''),
  );
  const stepsOn = Map.groupBy(steps, ({ done_at }) => dayIn(timeZone, done_at));
  let fans = db.count(`SELECT ${fansOf('?')}`, call.user());
  return days.map((day) => {
    const of = (step: number) => (stepsOn.get(day) ?? []).filter((one) => one.step === step).length;
    const shown = { day, gained: of(1), lost: of(-1), fans };
    // This must follow the making of `shown`, and the days must run backwards. With 10 fans now, 3
    // gained and 1 lost today, yesterday ended with 8.
    fans -= shown.gained - shown.lost;
    return shown;
  });
}

const sum = (counts: readonly number[]) => counts.reduce((total, count) => total + count, 0);

export const fansCountHandlers: HandlersOf<typeof fansCount> = {
  'members/fans_count/fans_key_data': ({ time_type }, call) => {
    const days = fansDays(call, time_type);
    // Gives the sum of the range, today and yesterday, in this order, which the destructuring
    // below relies on. A range of one day would leave yesterday at 0.
    const figures = (count: (day: FansDay) => number) => {
      const [today = 0, yesterday = 0] = days.map(count);
      return [sum(days.map(count)), today, yesterday].map(String) as [string, string, string];
    };
    const [increase_fans, today_increase_fans, yesterday_increase_fans] = figures(({ gained }) => gained);
    const [reduce_fans, today_reduce_fans, yesterday_reduce_fans] = figures(({ lost }) => lost);
    const [growth_fans, today_growth_fans, yesterday_growth_fans] = figures(({ gained, lost }) => gained - lost);
    return {
      ...{ increase_fans, today_increase_fans, yesterday_increase_fans },
      ...{ reduce_fans, today_reduce_fans, yesterday_reduce_fans },
      ...{ growth_fans, today_growth_fans, yesterday_growth_fans },
      total_fans: String(days[0]?.fans ?? 0),
    };
  },

  'members/fans_count/fans_count_list': ({ time_type }, call) =>
    fansDays(call, time_type).map(({ day, gained, lost, fans }): FansDailyRow => ({
      timeb: day,
      now_fans: String(fans),
      increase_fans: String(gained),
      reduce_fans: String(lost),
      growth_fans: String(gained - lost),
    })),
};
