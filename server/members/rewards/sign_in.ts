/*
 * Gives a member his week of check-ins, checks him in for today, and lets a card make up a missed
 * day. Both writers keep one row in `sign_ins` per day and book the deed under that day. The
 * make-up runs inside `once` under the client's request id.
 */
import type { signIn } from '../../../contract/members/sign_in.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { beginOf, dayIn, weekOf } from '../../base/days.ts';
import { once } from '../../base/once.ts';
import { type Message, Refusal } from '../../base/refusal.ts';
import { did, rewardOf } from '../../base/rewards/deeds.ts';
import { spendCard } from '../../base/rewards/goods.ts';
import { joinedOn, signedWeek } from '../../base/rewards/signed-week.ts';

export const signInHandlers: HandlersOf<typeof signIn> = {
  'members/sign_in/get_time_limit': (_body, call) => {
    if (call.viewer === undefined) return null;
    return signedWeek(call, call.viewer).map(({ date, isSigned }) => ({ date, sign_in: isSigned ? '1' : '0' }));
  },

  'members/sign_in/do_sign_in': (_body, call) => {
    const uid = call.user();
    const day = dayIn(call.timeZone, call.now);
    return call.db.transaction(() => {
      const last = call.db.get<{ day: string; time_zone: string }>(
        'SELECT day, time_zone FROM sign_ins WHERE uid = ? ORDER BY day DESC',
        uid,
      );
      // Both time zones must have passed the last day, or a change of zone would earn twice. After
      // a check-in on the 9th at UTC-5, it may already be the 10th at UTC+8, but the old zone
      // still says the 9th, so he is refused.
      if (last && (day <= last.day || dayIn(last.time_zone, call.now) <= last.day)) {
        throw new Refusal(['今天已经签到过了', '今天已經簽到過了', "You've already checked in today"]);
      }
      call.db.insert('sign_ins', { uid, day, signed_at: call.now, time_zone: call.timeZone });
      did(call, 'sign_in', day);
      return { points: String(rewardOf(call, 'sign_in').points) };
    });
  },

  'members/sign_in/complement_sign': ({ date_time, user_goods_id, request_id }, call) => {
    once(call, 'make-up', request_id, () => makeUp(call, date_time, user_goods_id), { terms: date_time });
    return null;
  },
};

/** The client shows these refusals itself. When it reads the word for the shop in one, it offers the way there. */
const refused = (...texts: Message) => new Refusal(texts, '02');

function makeUp(call: Call, day: string, card: number): number {
  const { db, now, timeZone, world } = call;
  const uid = call.user();
  const today = dayIn(timeZone, now);
  // Being in the list of this week also rules out malformed dates, so the text comparisons after
  // it hold. Today is left to the ordinary check-in.
  if (!weekOf(today).includes(day) || day >= today || day < joinedOn(call, uid)) {
    throw refused(
      '只能补签本周已经过去的日子',
      '只能補簽本週已經過去的日子',
      'Only missed days of this week can be made up',
    );
  }
  if (db.get('SELECT 1 FROM sign_ins WHERE uid = ? AND day = ?', uid, day)) {
    throw refused('这一天已经签到过了', '這一天已經簽到過了', "You've checked in on that day already");
  }
  // The card goes last of the checks, so a refused day costs none.
  if (!spendCard(db, now, uid, 'makeup', card)) {
    throw refused(
      '没有补签卡，可以去商城兑换',
      '沒有補簽卡，可以去商城兌換',
      'No make-up card left. You can buy one in the shop',
    );
  }
  // It brings what it would have brought then.
  did({ db, world, timeZone, now: beginOf(timeZone, day), viewer: uid }, 'sign_in', day, 'make_up');
  return db.insert('sign_ins', { uid, day, signed_at: now, time_zone: timeZone });
}
