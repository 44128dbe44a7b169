import type { Database } from '../../db/database.ts';
import { priceAt, profitOf, rounded } from './market.ts';
import type { Position } from './position.ts';

/** What an account holds in dollars: its balance, what the open positions add, and both together. */
export function fundsOf(
  db: Database,
  now: number,
  accountId: number,
): Record<'balance' | 'floating' | 'equity', number> {
  const balance = db.count(
    `SELECT deposit + (SELECT COALESCE(SUM(profit + swap + commission), 0) FROM trade_orders
       WHERE account_id = a.id AND close_at IS NOT NULL)
     FROM trade_accounts a WHERE id = ?`,
    accountId,
  );
  const floating = db
    .all<Position>('SELECT * FROM trade_orders WHERE account_id = ? AND close_at IS NULL', accountId)
    .reduce(
      (sum, { symbol, direction, lots, open_price }) =>
        sum + profitOf(symbol, direction, lots, open_price, priceAt(db, symbol, now)),
      0,
    );
  return { balance: rounded(balance, 2), floating: rounded(floating, 2), equity: rounded(balance + floating, 2) };
}
