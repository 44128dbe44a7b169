/*
 * Lets a member check in once a day for points and shows which days of the week he has done so.
 * Days are kept as text in the time zone of the call that made them, and that zone is stored
 * alongside to judge the next check-in.
 */
import type { signIn } from '../../contract/members/sign_in.ts';
import type { HandlersOf } from '../base/call.ts';
import { dayIn, weekOf } from '../base/days.ts';
import { awardPoints } from '../base/prizes.ts';
import { Refusal } from '../base/refusal.ts';

const pointsADay = 10;

export const signInHandlers: HandlersOf<typeof signIn> = {
  'members/sign_in/get_time_limit': (_body, call) => {
    if (call.viewer === undefined) return null;
    const signed = new Set(
      call.db.all<{ day: string }>('SELECT day FROM sign_ins WHERE uid = ?', call.viewer).map(({ day }) => day),
    );
    return weekOf(dayIn(call.timeZone, call.now)).map((date) => ({ date, sign_in: signed.has(date) ? '1' : '0' }));
  },

  'members/sign_in/do_sign_in': (_body, call) => {
    const uid = call.user();
    const day = dayIn(call.timeZone, call.now);
    // The check, the new row and the points stand or fall together.
    return call.db.transaction(() => {
      // Days must be text that sorts by date, since the query and the comparisons below rely on
      // it.
      const last = call.db.get<{ day: string; time_zone: string }>(
        'SELECT day, time_zone FROM sign_ins WHERE uid = ? ORDER BY day DESC',
        uid,
      );
      // The day must be over in the old time zone as well as the new. After checking in on the 1st
      // in New York, a switch to Tokyo may make it the 2nd, but in New York it's still the 1st, so
      // it is refused.
      if (last && (day <= last.day || dayIn(last.time_zone, call.now) <= last.day)) {
        throw new Refusal(['今天已经签到过了', '今天已經簽到過了', "You've already checked in today"]);
      }
      call.db.insert('sign_ins', { uid, day, signed_at: call.now, time_zone: call.timeZone });
      awardPoints(call.world, uid, pointsADay, 'sign_in');
      return { points: String(pointsADay) };
    });
  },
};
