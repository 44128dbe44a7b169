import type { userPrize } from '../../contract/achievement/user_prize.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import { type DeedName, deedNamed, deeds } from '../base/rewards/deeds.ts';
import { experienceOf } from '../base/rewards/levels.ts';
import { pointsOf } from './goods-record.ts';

/** What points and experience came from, beside the deeds. */
const others: Record<string, Message> = {
  birthday: ['生日奖励', '生日獎勵', 'Birthday present'],
  earlier: ['此前累计', '先前累計', 'Earlier total'],
  gift: ['平台赠送', '平台贈送', 'Gift from Vantorelle'],
  goods: ['商城兑换', '商城兌換', 'Shop'],
  invitation: ['邀请好友', '邀請好友', 'Invited a friend'],
};

const nameOf = ({ language }: Call, reason: string): string =>
  textIn(
    language,
    reason in deeds ? deedNamed(reason as DeedName).name : (others[reason] ?? ['其他', '其他', 'Other']),
  );

interface Row {
  amount: number;
  reason: string;
  granted_at: number;
}

/** The newest first. Rows never go, so a page follows from the number of rows before it. */
function historyOf(call: Call, table: 'points' | 'experience', { page, pageSize }: { page: number; pageSize: number }) {
  return call.db
    .all<Row>(
      `SELECT amount, reason, granted_at FROM ${table} WHERE uid = ? ORDER BY granted_at DESC, rowid DESC LIMIT ? OFFSET ?`,
      call.viewer ?? 0,
      pageSize,
      (page - 1) * pageSize,
    )
    .map(({ amount, reason, granted_at }) => ({
      name: nameOf(call, reason),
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
