/*
 * Works out the report on one trading account. A single query sums its closed orders, fundsOf adds
 * balance and equity, and the amounts leave as text with two decimals. Swap and commission are
 * summed apart from profit, so total_profit is without them and total_true_profit with them.
 */
import type { AccountGrade } from '../../contract/trade/account.ts';
import type { Call } from '../base/call.ts';
import { fundsOf } from '../base/trading/funds.ts';

interface Sums {
  count: number;
  buys: number;
  won: number;
  gains: number;
  /**
   * Zero or below, so profit_factor divides by its negative: gains of 300 and losses of -120 give
   * '2.50'. Without losses a dash stands there.
   */
  losses: number;
  costs: number;
}

/** What the closed orders of an account have come to. */
export function gradeOf({ db, now }: Call, accountId: number): AccountGrade {
  // A comparison is 1 or 0 in SQLite, so summing it counts the orders that fit. COALESCE covers an
  // account without closed orders, where SUM is NULL.
  const sums = db.get<Sums>(
    `SELECT COUNT(*) AS count, COALESCE(SUM(direction = 0), 0) AS buys, COALESCE(SUM(profit > 0), 0) AS won,
       COALESCE(SUM(MAX(profit, 0)), 0) AS gains, COALESCE(SUM(MIN(profit, 0)), 0) AS losses,
       COALESCE(SUM(swap + commission), 0) AS costs
     FROM trade_orders WHERE account_id = ? AND close_at IS NOT NULL`,
    accountId,
  );
  const { count, buys, won, gains, losses, costs } = sums as Sums;
  const { balance, equity } = fundsOf(db, now, accountId);
  const text = (value: number) => value.toFixed(2);
  // An account without closed orders is divided by 1 and shows '0.00' instead of NaN. Three won
  // out of four make 300 / 4, '75.00'.
  const each = (sum: number) => text(sum / (count || 1));
  return {
    account_info: { AccountBalance: text(balance), AccountEquity: text(equity) },
    details: {
      total_orders: String(count),
      buy_count: String(buys),
      sell_count: String(count - buys),
      total_profit: text(gains + losses),
      total_true_profit: text(gains + losses + costs),
      total_lost: text(losses),
      profit_average: each(gains + losses),
      expected_profit: each(gains + losses + costs),
      profit_percent: each(won * 100),
      profit_factor: losses ? text(gains / -losses) : '–',
    },
  };
}
