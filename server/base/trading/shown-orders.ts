import type { ShowOffOrder } from '../../../contract/community/article.ts';
import type { TradeOrder } from '../../../contract/trade/account.ts';
import type { Database } from '../../db/database.ts';
import { instruments, type Symbol } from './market.ts';
import { orderAt } from './orders.ts';

/** An order as a post shows it: with prices in the decimals of its product, "0" where there is none. */
export function shownFigures({ symbol, closeTime, closePrice, profit, ...order }: TradeOrder) {
  const price = (value: number) => (value ? value.toFixed(instruments[symbol as Symbol].digits) : '0');
  return {
    order_id: order.ticket,
    symbol,
    order_direction: (order.orderDirection ? 'sell' : 'buy') satisfies ShowOffOrder['order_direction'],
    lots: order.lots.toFixed(2),
    open_at: order.openTime,
    open_price: price(order.openPrice),
    close_at: closeTime || null,
    close_price: closeTime ? price(closePrice) : '0',
    take_profit: price(order.takeProfit),
    stop_loss: price(order.stopLoss),
    profit,
  };
}

/** Posts that show a position say how it has ended. */
export function renewShown(db: Database, now: number, accountId: number, ticket: number): void {
  const { close_at, close_price, profit } = shownFigures(orderAt(db, now, accountId, ticket));
  db.run(
    'UPDATE shown_orders SET close_at = ?, close_price = ?, profit = ?, figures_at = ? WHERE account_id = ? AND order_id = ?',
    close_at,
    close_price,
    profit,
    now,
    accountId,
    String(ticket),
  );
}
