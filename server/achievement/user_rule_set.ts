/*
 * Announces the birthday presents and hands them out. A claim runs inside once() under the
 * client's request id: it checks the day, then whether this year's presents are still there, then
 * awards both and records the claim.
 */
import type { userRuleSet } from '../../contract/achievement/user_rule_set.ts';
import type { HandlersOf } from '../base/call.ts';
import { once } from '../base/once.ts';
import { Refusal, textIn } from '../base/refusal.ts';
import { hasBirthdayGift, isBirthday } from '../base/rewards/birthday.ts';
import { awardExperience, awardPoints } from '../base/rewards/prizes.ts';

/**
 * Used for the announcement and for the award, so the two can't differ.
 */
const presents = { points: 188, experience: 200 };

const notToday = () =>
  new Refusal([
    '生日当天才能领取，每年一次',
    '生日當天才能領取，每年一次',
    'The presents are for your birthday, once a year',
  ]);
const alreadyTaken = () =>
  new Refusal([
    '今年的生日奖励已经领过了',
    '今年的生日獎勵已經領過了',
    "You already have this year's birthday presents",
  ]);

export const userRuleSetHandlers: HandlersOf<typeof userRuleSet> = {
  'achievement/user_rule_set/get_rule_set': (_, { language }) => [
    { name: textIn(language, ['积分', '積分', 'Points']), prize_total: presents.points },
    { name: textIn(language, ['经验', '經驗', 'Experience']), prize_total: presents.experience },
  ],

  'achievement/user_rule_set/rule_set_reward': ({ request_id }, call) => {
    // Throws for a guest before anything else happens.
    const uid = call.user();
    once(call, 'birthday', request_id, () => {
      if (!isBirthday(call)) throw notToday();
      // True as long as the presents can still be taken; false means that they have been claimed.
      if (!hasBirthdayGift(call)) throw alreadyTaken();
      awardExperience(call.world, uid, presents.experience, 'birthday');
      awardPoints(call.world, uid, presents.points, 'birthday');
      // The row is what records the claim; its id is the result of the work.
      return call.db.insert('birthday_gifts', { uid, claimed_at: call.now });
    });
    return null;
  },
};
