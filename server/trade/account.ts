import type { TradeAccount, tradeAccount } from '../../contract/trade/account.ts';
import type { HandlersOf } from '../base/call.ts';
import { dayIn } from '../base/days.ts';
import { ordersOf, teacherPositions } from '../base/orders.ts';

/** A `TradeAccount`, for a query in which the accounts are called "a" and their brokers "b". */
const accountColumns = `CAST(a.id AS TEXT) AS id, CAST(a.uid AS TEXT) AS user_id, a.company_code AS trade_company_code,
  b.name AS trade_company_name, a.account, a.is_simulate_account, a.is_signal, a.status`;

export const tradeAccountHandlers: HandlersOf<typeof tradeAccount> = {
  'trade/account/search_my_accounts': ({ page, pageSize }, call) => ({
    list: call.db.all<TradeAccount>(
      `SELECT ${accountColumns} FROM trade_accounts a JOIN brokers b ON b.code = a.company_code
       WHERE uid = ? ORDER BY a.id LIMIT ? OFFSET ?`,
      call.user(),
      pageSize,
      (page - 1) * pageSize,
    ),
  }),

  'trade/account/ex_open_order': ({ uid }, call) => teacherPositions(call, uid),

  'trade/account/get_open_order': ({ account_id }, call) => ordersOf(call, account_id, 'close_at IS NULL'),

  // The client names the last day by its first second, and means all of it.
  'trade/account/get_order_history': ({ account_id, order_time_from, order_time_to }, call) => {
    const [first, last] = [order_time_from.slice(0, 10), order_time_to.slice(0, 10)];
    return ordersOf(call, account_id, 'close_at IS NOT NULL').filter(({ closeTime }) => {
      const day = dayIn(call.timeZone, closeTime);
      return day >= first && (!last || day <= last);
    });
  },
};
