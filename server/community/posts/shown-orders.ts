import type { ShowOffOrder } from '../../../contract/community/article.ts';
import type { Call } from '../../base/call.ts';
import { instruments, type Symbol } from '../../base/trading/market.ts';
import { ownOrder } from '../../base/trading/orders.ts';

/** Puts an order of the author's own under a post, as it stands now. */
export function showOrder(call: Call, post_id: number, shown?: { account_id: string; ticket: string }): void {
  if (!shown?.account_id || !shown.ticket) return;
  const order = ownOrder(call, Number(shown.account_id), shown.ticket);
  const price = (value: number) => (value ? value.toFixed(instruments[order.symbol as Symbol].digits) : '0');
  call.db.insert('shown_orders', {
    post_id,
    order_id: order.ticket,
    symbol: order.symbol,
    order_direction: (order.orderDirection ? 'sell' : 'buy') satisfies ShowOffOrder['order_direction'],
    lots: order.lots.toFixed(2),
    open_at: order.openTime,
    open_price: price(order.openPrice),
    close_at: order.closeTime || null,
    close_price: order.closeTime ? price(order.closePrice) : '0',
    take_profit: price(order.takeProfit),
    stop_loss: price(order.stopLoss),
    profit: order.profit,
    added_at: call.now,
    figures_at: call.now,
  });
}
