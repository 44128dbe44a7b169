import type { ContestOrder } from '../../../contract/cms/plan_join.ts';
import type { Database, Value } from '../../db/database.ts';
import { instruments, type Symbol } from '../trading/market.ts';
import type { Market } from '../trading/position.ts';

/**
 * The orders "o" that count for the entries "e" of contests "c": all that their accounts have closed while the contest
 * runs, or until their owners ended it for themselves.
 */
export const countedOrders = `contest_entries e JOIN contests c ON c.id = e.contest_id
  JOIN trade_orders o ON o.account_id = e.account_id AND o.close_at >= c.begin_at
    AND o.close_at < MIN(c.end_at, COALESCE(e.ended_at, c.end_at))`;

/** What an account "a" held at a time, without its open positions. */
export const heldAt = (time: string): string =>
  `(a.deposit + COALESCE((SELECT SUM(profit + swap + commission) FROM trade_orders o
    WHERE o.account_id = a.id AND o.close_at < ${time}), 0))`;

/** An order number alone is not enough: they repeat from account to account. */
export interface OrderName {
  account_id: number;
  ticket: number;
}

export const latestOrders = (db: Database, contestId: number, most = -1): OrderName[] =>
  db.all<OrderName>(
    `SELECT o.account_id, o.ticket FROM ${countedOrders} WHERE e.contest_id = ?
     ORDER BY o.close_at DESC, o.account_id, o.ticket DESC LIMIT ?`,
    contestId,
    most,
  );

type Row = Omit<Record<keyof ContestOrder, Value>, 'symbol'> & { symbol: Symbol };

/** As all screens show them. */
export const orderRecords = (db: Database, contestId: number, names: readonly OrderName[]): ContestOrder[] =>
  names.flatMap(({ account_id, ticket }) => {
    const row = db.get<Row>(
      `SELECT c.code AS proposal_code, CAST(e.uid AS TEXT) AS uid, u.nickname, u.avatar AS mzqheadimg, a.account AS trade_account,
         CAST(o.ticket AS TEXT) AS order_id, o.symbol, IIF(o.direction, 'sell', 'buy') AS order_direction, o.open_price,
         o.close_price, o.take_profit, o.stop_loss, CAST(o.open_at AS TEXT) AS open_time,
         CAST(o.close_at AS TEXT) AS close_time, printf('%.2f', o.lots) AS lots, printf('%.2f', o.profit) AS profit
       FROM contest_entries e JOIN contests c ON c.id = e.contest_id JOIN users u USING (uid)
         JOIN trade_accounts a ON a.id = e.account_id
       JOIN trade_orders o ON o.account_id = a.id WHERE e.contest_id = ? AND o.account_id = ? AND o.ticket = ?`,
      contestId,
      account_id,
      ticket,
    );
    return row ? [withPrices(row)] : [];
  });

/** Prices have the decimals of their product; a level that isn't set is empty. */
function withPrices(row: Row): ContestOrder {
  const price = (value: Value) => (value ? Number(value).toFixed(instruments[row.symbol].digits) : '');
  return {
    ...(row as ContestOrder),
    open_price: price(row.open_price),
    close_price: price(row.close_price),
    take_profit: price(row.take_profit),
    stop_loss: price(row.stop_loss),
  };
}

/** Everybody hears of an order that a contest counts, once for each that does. */
export function tellOfOrder({ db, sockets, now }: Market, name: OrderName): void {
  const contests = db.all<{ contest_id: number }>(
    `SELECT e.contest_id FROM ${countedOrders} WHERE o.account_id = ? AND o.ticket = ? AND c.end_at > ?`,
    name.account_id,
    name.ticket,
    now,
  );
  const data = contests.flatMap(({ contest_id }) => orderRecords(db, contest_id, [name]));
  if (data.length) sockets.sendToAll({ action: 'proposal-trade-orders', data });
}
