/*
 * Builds the records of published accounts with their figures for the last seven days.
 * accountsWhere picks the accounts, then one query for each adds profit, subscribers and the
 * viewer's own subscription, and fundsOf the open profit. signalIds ranks by these same records,
 * so its order agrees with the percentages people see.
 */
import type { TradeSignal } from '../../contract/trade/account.ts';
import type { Call } from '../base/call.ts';
import { heldAt } from '../base/contests/orders.ts';
import { week } from '../base/durations.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { fundsOf } from '../base/trading/funds.ts';
import { rounded } from '../base/trading/market.ts';
import type { Value } from '../db/database.ts';
import { accountsWhere } from './records.ts';

interface Figures {
  /**
   * From orders closed within the week; open ones go into open_profit instead.
   */
  week_profit: number;
  /** What the account held a week ago. */
  held: number;
  /**
   * People, not subscriptions: somebody who copies with two accounts counts once.
   */
  subscribers: number;
  /** The viewer's latest subscription. */
  own: number | null;
  nickname: string;
  mzqheadimg: string;
}

/**
 * Needs the aliases f and a in the query around it.
 */
const running = `f.followed_account_id = a.id AND f.status = '1'`;

/** The published accounts "a" that fit a condition, with what their last seven days have brought. */
export const signalsWhere = (call: Call, condition: string, ...values: Value[]): TradeSignal[] =>
  accountsWhere(call, `a.is_signal = '1' AND ${condition}`, ...values).map((account) => {
    // The placeholders are numbered because ?1, the start of the week, is used twice. What isn't
    // picked out by name, nickname and picture, remains as user_info.
    const { week_profit, held, subscribers, own, ...user_info } = call.db.get<Figures>(
      `SELECT COALESCE((SELECT SUM(profit) FROM trade_orders o WHERE o.account_id = a.id AND close_at >= ?1), 0)
         AS week_profit, ${heldAt('?1')} AS held, u.nickname, u.avatar AS mzqheadimg,
         (SELECT COUNT(DISTINCT f.uid) FROM follow_orders f WHERE ${running}) AS subscribers,
         (SELECT MAX(f.id) FROM follow_orders f WHERE ${running} AND f.uid = ?3) AS own
       FROM trade_accounts a JOIN users u USING (uid) WHERE a.id = ?2`,
      call.now - week,
      Number(account.id),
      call.viewer ?? 0,
    ) as Figures;
    // 50 earned on 2000 held give '2.50'. An account that held nothing a week ago shows '0.00'
    // rather than a division by zero. Without a subscription of the viewer, follow_order_id is
    // absent, not empty.
    return {
      ...account,
      uid: account.user_id,
      user_info,
      week_profit: week_profit.toFixed(2),
      week_profit_percent: held > 0 ? rounded((week_profit / held) * 100, 2).toFixed(2) : '0.00',
      open_profit: fundsOf(call.db, call.now, Number(account.id)).floating.toFixed(2),
      subscribers: String(subscribers),
      ...(own && { follow_order_id: String(own) }),
    };
  });

/** The ids of all published accounts, the best week first. */
export const signalIds = (call: Call): number[] =>
  signalsWhere(
    call,
    `a.uid IN (SELECT uid FROM users WHERE closed_at IS NULL) AND ${isUnblocked('a.uid')}`,
    viewerOf(call),
  )
    .sort((one, other) => Number(other.week_profit_percent) - Number(one.week_profit_percent))
    .map(({ id }) => Number(id));
