/*
 * Answers the routes about trading accounts, mostly by turning the request into a condition or a
 * call to the modules for binding, records, signals, grades and orders. The call goes along
 * everywhere, since it holds the viewer, the language and the time zone. Checks of ownership and
 * of passwords lie in those modules and end a request by throwing, so a handler that gets past
 * them can simply answer.
 */
import type { tradeAccount } from '../../contract/trade/account.ts';
import type { HandlersOf } from '../base/call.ts';
import { dayIn } from '../base/days.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { ordersOf, teacherPositions } from '../base/trading/orders.ts';
import { accountAtBroker, bind, changePassword, unbind } from './binding.ts';
import { gradeOf } from './grade.ts';
import { accountsWhere, accountToRead, ownAccount } from './records.ts';
import { signalIds, signalsWhere } from './signals.ts';

/**
 * Takes the page size first and then the rows to skip, after the parameters of the condition
 * before it. Page 3 of 20 skips 40.
 */
const inPages = 'ORDER BY a.id LIMIT ? OFFSET ?';

export const tradeAccountHandlers: HandlersOf<typeof tradeAccount> = {
  'trade/account/search_my_accounts': ({ page, pageSize }, call) => ({
    list: accountsWhere(call, `a.uid = ? ${inPages}`, call.user(), pageSize, (page - 1) * pageSize),
  }),

  'trade/account/search_accounts_by_signal': ({ uid, page, pageSize }, call) => ({
    list: signalsWhere(call, `a.uid = ? ${inPages}`, uid, pageSize, (page - 1) * pageSize),
  }),

  'trade/account/signals': (query, call) => {
    // The ids of the page are chosen first. The query for their rows doesn't keep that order, so
    // it is restored at the end, where the ids are text and have to become numbers.
    const ids = pageOf(call, 'signals', query, () => signalIds(call));
    const rows = signalsWhere(call, 'a.id IN (SELECT value FROM json_each(?))', JSON.stringify(ids));
    return inOrder(ids, rows, ({ id }) => Number(id));
  },

  'trade/account/check_account_able': async (credentials, call) => {
    // Only the absence of a refusal counts; the row itself stays here.
    await accountAtBroker(call, credentials);
    return null;
  },

  'trade/account/bind': async (body, call) => ({ id: await bind(call, body) }),

  'trade/account/info': ({ id }, call) => accountsWhere(call, 'a.id = ?', ownAccount(call, id).id)[0] ?? null,

  'trade/account/update_password': async ({ id, password }, call) => {
    await changePassword(call, id, password);
    return null;
  },

  'trade/account/unbind': ({ id }, call) => {
    unbind(call, id);
    return null;
  },

  'trade/account/count_grade': ({ account_id }, call) =>
    account_id ? gradeOf(call, accountToRead(call, account_id)) : null,

  'trade/account/ex_open_order': ({ uid }, call) => teacherPositions(call, uid),

  'trade/account/get_open_order': ({ account_id }, call) => ordersOf(call, account_id, 'close_at IS NULL'),

  // The client names the last day by its first second, and means all of it.
  'trade/account/get_order_history': ({ account_id, order_time_from, order_time_to }, call) => {
    const [first, last] = [order_time_from.slice(0, 10), order_time_to.slice(0, 10)];
    return ordersOf(call, account_id, 'close_at IS NOT NULL').filter(({ closeTime }) => {
      // Days are written year first, so comparing them as text compares them in time.
      const day = dayIn(call.timeZone, closeTime);
      return day >= first && (!last || day <= last);
    });
  },
};
