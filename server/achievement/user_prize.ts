/*
 * Answers what somebody has gained: the current points and experience, and the history of each.
 * Both histories come from historyOf, which reads either table in the same way; the handlers only
 * rename `name` to the field their own answer uses. A guest is looked up as user 0.
 */
import type { userPrize } from '../../contract/achievement/user_prize.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { gainWords } from '../base/rewards/gain-words.ts';
import { experienceOf } from '../base/rewards/levels.ts';
import { pointsOf } from './goods-record.ts';

/**
 * The columns that both tables share. The amount is signed: points spent in the shop are negative.
 */
interface Row {
  id: number;
  amount: number;
  reason: string;
  subject: string;
  granted_at: number;
}

/** The newest first. Rows never go: who has some of them knows those that come again by their ids. */
function historyOf(call: Call, table: 'points' | 'experience', { page, pageSize }: { page: number; pageSize: number }) {
  // A table name can't be a bound parameter, so it is put into the text and must stay one of the
  // two fixed words. Pages count from 1: page 3 of 20 skips 40 rows. The id settles the order of
  // rows from the same second.
  return call.db
    .all<Row>(
      `SELECT * FROM ${table} WHERE uid = ? ORDER BY granted_at DESC, id DESC LIMIT ? OFFSET ?`,
      call.viewer ?? 0,
      pageSize,
      (page - 1) * pageSize,
    )
    .map(({ id, amount, reason, subject, granted_at }) => ({
      id: String(id),
      name: gainWords(call, reason, subject),
      prize_total: String(amount),
      addtime: String(granted_at),
    }));
}

export const userPrizeHandlers: HandlersOf<typeof userPrize> = {
  'achievement/user_prize/my_score': (_body, call) => ({ current_score: pointsOf(call, call.viewer ?? 0) }),

  'achievement/user_prize/get': (_body, { db, viewer = 0 }) => [{ current_total: experienceOf(db, viewer) }],

  'achievement/user_prize/my_score_history': (query, call) =>
    historyOf(call, 'points', query).map(({ name, ...row }) => ({ prize_name: name, ...row })),

  'achievement/user_prize/my_experience_history': (query, call) =>
    historyOf(call, 'experience', query).map(({ name, ...row }) => ({ rule_name: name, ...row })),
};
