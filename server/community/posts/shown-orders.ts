import type { Call } from '../../base/call.ts';
import { ownOrder } from '../../base/trading/orders.ts';
import { shownFigures } from '../../base/trading/shown-orders.ts';

/** Puts an order of the author's own under a post, as it stands now. */
export function showOrder(call: Call, post_id: number, shown?: { account_id: string; ticket: string }): void {
  if (!shown?.account_id || !shown.ticket) return;
  const account_id = Number(shown.account_id);
  const figures = shownFigures(ownOrder(call, account_id, shown.ticket));
  call.db.insert('shown_orders', { post_id, account_id, ...figures, added_at: call.now, figures_at: call.now });
}
