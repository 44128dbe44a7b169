import type { TradeAccount, tradeAccount } from '../../contract/trade/account.ts';
import type { HandlersOf } from '../base/call.ts';
import { dayIn } from '../base/days.ts';
import { ordersOf, teacherPositions } from '../base/orders.ts';

export const tradeAccountHandlers: HandlersOf<typeof tradeAccount> = {
  'trade/account/search_my_accounts': ({ page, pageSize }, call) => ({
    list: call.db.all<TradeAccount>(
      `SELECT CAST(id AS TEXT) AS id, CAST(uid AS TEXT) AS user_id, company_code AS trade_company_code,
         company_name AS trade_company_name, account, is_simulate_account, is_signal, status
       FROM trade_accounts WHERE uid = ? ORDER BY id LIMIT ? OFFSET ?`,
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
