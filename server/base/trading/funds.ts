import type { Database, Value } from '../../db/database.ts';
import { priceAt, profitOf, rounded } from './market.ts';
import type { Position } from './position.ts';

/** The open positions that fit a condition about an order "o", and what they would bring in dollars at today's prices. */
export function openPositions(
  db: Database,
  now: number,
  condition: string,
  ...values: Value[]
): Record<'count' | 'floating', number> {
  const positions = db.all<Position>(`SELECT * FROM trade_orders o WHERE close_at IS NULL AND ${condition}`, ...values);
  const floating = positions.reduce(
    (sum, { symbol, direction, lots, open_price }) =>
      sum + profitOf(symbol, direction, lots, open_price, priceAt(db, symbol, now)),
    0,
  );
  return { count: positions.length, floating };
}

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
  const { floating } = openPositions(db, now, 'account_id = ?', accountId);
  return { balance: rounded(balance, 2), floating: rounded(floating, 2), equity: rounded(balance + floating, 2) };
}
