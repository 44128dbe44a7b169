import type { TradeOrder } from '../../../contract/trade/account.ts';
import type { Database, Value } from '../../db/database.ts';
import type { Call } from '../call.ts';
import { Refusal } from '../refusal.ts';
import { priceAt, profitOf, type Symbol } from './market.ts';

interface OrderRow {
  ticket: number;
  symbol: Symbol;
  direction: 0 | 1;
  lots: number;
  open_price: number;
  open_at: number;
  close_price: number | null;
  close_at: number | null;
  profit: number | null;
  take_profit: number;
  stop_loss: number;
  swap: number;
  commission: number;
}

export const noSuchAccount = () =>
  new Refusal(['交易账户不存在', '交易帳戶不存在', "This trading account doesn't exist"]);

/** Orders of one account, which must be the user's own. `condition` is SQL about an order "o". */
export function ordersOf(call: Call, accountId: number, condition: string, ...values: Value[]): TradeOrder[] {
  const isOwn = call.db.get('SELECT 1 FROM trade_accounts WHERE id = ? AND uid = ?', accountId, call.user());
  if (!isOwn) throw noSuchAccount();
  return call.db
    .all<OrderRow>(
      `SELECT * FROM trade_orders o WHERE account_id = ? AND ${condition}
       ORDER BY COALESCE(close_at, open_at) DESC, ticket DESC`,
      accountId,
      ...values,
    )
    .map((row) => orderRecord(call.db, call.now, row));
}

/** What somebody who teaches live courses has open now. Nobody else's orders are shown to others. */
export const teacherPositions = ({ db, now }: Call, uid: number): TradeOrder[] =>
  db
    .all<OrderRow>(
      `SELECT o.* FROM trade_orders o JOIN trade_accounts a ON a.id = o.account_id JOIN live_rooms r USING (uid)
       WHERE uid = ? AND close_at IS NULL ORDER BY open_at DESC, ticket DESC`,
      uid,
    )
    .map((row) => orderRecord(db, now, row));

/** An order by its owner, account and ticket. */
export function ownOrder(call: Call, accountId: number, ticket: string): TradeOrder {
  const [order] = ordersOf(call, accountId, 'ticket = ?', ticket);
  if (!order) throw new Refusal(['订单不存在', '訂單不存在', "This order doesn't exist"]);
  return order;
}

/** An order as it stood then. */
export const orderAt = (db: Database, time: number, accountId: number, ticket: number): TradeOrder =>
  orderRecord(
    db,
    time,
    db.get<OrderRow>('SELECT * FROM trade_orders WHERE account_id = ? AND ticket = ?', accountId, ticket) as OrderRow,
  );

/** An open position is worth what the market says now. */
function orderRecord(db: Database, now: number, row: OrderRow): TradeOrder {
  const closePrice = row.close_price ?? priceAt(db, row.symbol, now);
  return {
    ticket: String(row.ticket),
    symbol: row.symbol,
    orderDirection: row.direction,
    lots: row.lots,
    openTime: row.open_at,
    openPrice: row.open_price,
    closeTime: row.close_at ?? 0,
    closePrice,
    takeProfit: row.take_profit,
    stopLoss: row.stop_loss,
    profit: row.profit ?? profitOf(row.symbol, row.direction, row.lots, row.open_price, closePrice),
    swap: row.swap,
    commission: row.commission,
  };
}
