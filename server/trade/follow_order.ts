/*
 * Starts, lists, sums up and ends subscriptions, by which one trading account copies the trades of
 * another. A new one passes through once() to subscribe, which checks the wish, stores a row in
 * follow_orders and calls tellFollower. The row's status carries the state from there on: '1'
 * runs, '2' is over, '3' is cancelled, and both endings go through end. Profit isn't kept in that
 * row: it is worked out when somebody asks, from the trade_orders that bear the subscription's id
 * and from what is still open.
 */
import type { z } from 'zod';
import type { FollowOrder, followOrder, FollowRule, Subscriber } from '../../contract/trade/follow_order.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { day } from '../base/durations.ts';
import { once } from '../base/once.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { Refusal } from '../base/refusal.ts';
import { openPositions } from '../base/trading/funds.ts';
import type { Market } from '../base/trading/position.ts';
import { type Subscription, tellFollower } from '../base/trading/tell-follower.ts';
import { categoriesIn, refuseUnfittingRules } from './categories.ts';
import { ownAccount, refuseReaders, signalNamed } from './records.ts';

/** For how many days one can copy somebody. */
const periods = ['14', '28', '120', '180', '365'];

/** The same, however they are ordered. */
const asOne = (rules: readonly FollowRule[]): string =>
  JSON.stringify(rules.map(({ category_code, operate, value }) => [category_code, operate, value].join(' ')).sort());

/** Each trade is copied once, so a second subscription of an account only makes sense with other rules. */
function refuseSecond({ db, now }: Call, accountId: number, signalId: number, rules: readonly FollowRule[]): void {
  // A row keeps status '1' until endSubscriptions gets to it, even when its time is over. The
  // condition on end_at keeps such a row from standing in the way of a new subscription.
  const running = db.all<Subscription>(
    `SELECT * FROM follow_orders WHERE account_id = ? AND followed_account_id = ? AND status = '1' AND end_at > ?`,
    accountId,
    signalId,
    now,
  );
  // Stored rules are JSON in the order they were sent, so both sides go through asOne. Rules A, B
  // equal B, A, but A alone or A, A, B count as other rules.
  const same = running.find((order) => asOne(JSON.parse(order.rules) as FollowRule[]) === asOne(rules));
  if (same)
    throw new Refusal([
      `这个账户已经在用同样的条件跟单，订阅号 ${same.id}`,
      `這個帳戶已經在用同樣的條件跟單，訂閱號 ${same.id}`,
      `This account already copies these trades, under subscription no. ${same.id}`,
    ]);
}

/**
 * The body as the schema hands it on after parsing, hence the output type and not the input type.
 */
type Wish = z.output<(typeof followOrder)['trade/follow_order/insert']['body']>;

/**
 * Makes the checks first and writes last, so a refusal leaves no row behind and tells nobody.
 * Returns the new row's id, which the insert handler gets back through once().
 */
function subscribe(call: Call, wish: Wish): number {
  const { db, now } = call;
  const uid = call.user();
  const account = ownAccount(call, wish.trade_account_id);
  const signal = signalNamed(call, wish.followed_trade_account_id);
  // signalNamed finds nothing for an account that is unpublished or whose owner has closed his
  // user account. An account without an owner is refused too. followed_user_id has to agree with
  // the real owner, so that the person shown to the customer is the one he copies.
  if (!signal?.uid || signal.uid === uid || signal.uid !== wish.followed_user_id)
    throw new Refusal([
      '只能订阅别人公开的交易账户',
      '只能訂閱別人公開的交易帳戶',
      'You can only copy an account that somebody else has published',
    ]);
  // Compares text with text. Past this line dates is one of the listed numbers, so
  // Number(wish.dates) below can't be NaN.
  if (!periods.includes(wish.dates)) throw new Refusal(['请选择订阅日期', '請選擇訂閱日期', 'Please choose a period']);
  refuseUnfittingRules(call, wish.rules, signal.id);
  refuseSecond(call, account.id, signal.id, wish.rules);
  const order = { uid, followed_uid: signal.uid, account_id: account.id, followed_account_id: signal.id };
  // With '28', end_at lies 28 times day after now.
  const times = { begin_at: now, end_at: now + Number(wish.dates) * day };
  // The rules go in as JSON text; refuseSecond and recordsOf parse them again.
  const id = db.insert('follow_orders', { ...order, rules: JSON.stringify(wish.rules), ...times });
  tellFollower(call, { id, ...order }, 'followed_order_begin');
  return id;
}

/** Ends subscriptions as over or as cancelled. What they have opened still closes with the trader's positions. */
function end(market: Market, orders: readonly Subscription[], status: '2' | '3'): void {
  // MIN only ever brings the end forward. With end_at 1000, cancelling at 700 stores 700, while
  // ending it late at 1300 leaves 1000. The daily subscriber totals in statistics.ts go by end_at
  // and not by status, so they rely on this. The status isn't checked here: both callers pass
  // running rows only.
  for (const order of orders) {
    market.db.run(
      'UPDATE follow_orders SET status = ?, end_at = MIN(end_at, ?) WHERE id = ?',
      status,
      market.now,
      order.id,
    );
    // Goes out with the same action for both kinds of ending.
    tellFollower(market, order, 'cancel_follow_order');
  }
}

/** Ends the subscriptions whose time is over, and those of which one side has closed his user account. */
export const endSubscriptions = (market: Market): void =>
  end(
    market,
    market.db.all<Subscription>(
      `SELECT * FROM follow_orders f WHERE status = '1'
         AND (end_at <= ? OR EXISTS (SELECT 1 FROM users WHERE uid IN (f.uid, followed_uid) AND closed_at IS NOT NULL))`,
      market.now,
    ),
    '2',
  );

/**
 * A row as SQL gives it: rules is still JSON text, and closed is the summed profit of the linked
 * trades. recordsOf turns these into the three fields left out here.
 */
type OrderRow = Omit<FollowOrder, 'rules' | 'profit' | 'open_orders'> & { rules: string; closed: number };

function recordsOf(call: Call, ids: readonly number[]): FollowOrder[] {
  // One query fetches the whole page. A subscription without trades gets '0.00' lots, because
  // printf writes NULL as zero, and COALESCE does the same for closed.
  const rows = call.db.all<OrderRow>(
    `SELECT CAST(f.id AS TEXT) AS id, CAST(f.id AS TEXT) AS order_number, f.status, f.rules,
       CAST(followed_uid AS TEXT) AS followed_uid, u.nickname AS followed_nickname, u.avatar AS followed_mzqheadimg,
       s.account AS followed_account, CAST(s.id AS TEXT) AS followed_account_id, s.is_simulate_account, a.account AS trade_account,
       CAST(begin_at AS TEXT) AS btime, CAST(end_at AS TEXT) AS etime,
       printf('%.2f', (SELECT SUM(lots) FROM trade_orders WHERE follow_order_id = f.id)) AS lots,
       COALESCE((SELECT SUM(profit) FROM trade_orders WHERE follow_order_id = f.id), 0) AS closed
     FROM follow_orders f JOIN users u ON u.uid = followed_uid JOIN trade_accounts s ON s.id = followed_account_id
       JOIN trade_accounts a ON a.id = f.account_id
     WHERE f.id IN (SELECT value FROM json_each(?))`,
    JSON.stringify(ids),
  );
  const categories = categoriesIn(call.language);
  // IN promises no order, so inOrder restores that of ids. The query gives ids as text, hence the
  // Number.
  return inOrder(ids, rows, ({ id }) => Number(id)).map(({ closed, ...row }) => {
    const { count, floating } = openPositions(call.db, call.now, 'follow_order_id = ?', Number(row.id));
    return {
      ...row,
      profit: (closed + floating).toFixed(2),
      open_orders: String(count),
      rules: (JSON.parse(row.rules) as FollowRule[]).flatMap(({ category_code, operate, value }) => {
        // A rule whose category is no longer found is left out of the answer; the stored rules
        // stay as they are.
        const category = categories.find(({ code }) => code === category_code);
        if (!category) return [];
        const { code, name, show_type, options } = category;
        return { code, name, show_type, options, operate, value };
      }),
    };
  });
}

export const followOrderHandlers: HandlersOf<typeof followOrder> = {
  'trade/follow_order/insert': (wish, call) => {
    // The request's own id is no part of the terms, which hold just what was asked for.
    const { request_id, ...terms } = wish;
    // Whoever has ended the first one meanwhile means another.
    const isThere = (id: number) => !!call.db.get(`SELECT 1 FROM follow_orders WHERE id = ? AND status = '1'`, id);
    return { id: String(once(call, 'follow_order', request_id, () => subscribe(call, wish), { terms, isThere }).id) };
  },

  'trade/follow_order/search_my_order': (query, call) => {
    // The id settles the order of subscriptions that began at the same moment, so the order of the
    // list is fixed.
    const idsNow = () =>
      call.db
        .all<{ id: number }>(
          'SELECT id FROM follow_orders WHERE uid = ? AND status = ? ORDER BY begin_at DESC, id DESC',
          call.user(),
          query.status,
        )
        .map(({ id }) => id);
    return { list: recordsOf(call, pageOf(call, 'follow orders', query, idsNow)) };
  },

  'trade/follow_order/count_follow': (_body, call) => {
    // Serves twice, in the query below and as the condition for openPositions, and each time its
    // one placeholder takes the viewer's uid.
    const copied = 'follow_order_id IN (SELECT id FROM follow_orders WHERE uid = ?)';
    const sums = call.db.get<Record<'count' | 'lots' | 'closed', number>>(
      `SELECT COUNT(*) AS count, COALESCE(SUM(lots), 0) AS lots, COALESCE(SUM(profit), 0) AS closed
       FROM trade_orders WHERE ${copied}`,
      call.user(),
    );
    // An aggregate without GROUP BY gives a row even when nothing matches; the defaults are there
    // for the type of get.
    const { count = 0, lots = 0, closed = 0 } = sums ?? {};
    // Stored and floating profit are added before rounding: 12.5 and -2.25 become '10.25'.
    const { floating } = openPositions(call.db, call.now, copied, call.user());
    return {
      follow_order_count: String(count),
      follow_lots: lots.toFixed(2),
      follow_profit: (closed + floating).toFixed(2),
    };
  },

  'trade/follow_order/close': ({ id }, call) => {
    // With the uid in the condition, somebody else's subscription gets the same answer as one that
    // doesn't exist.
    const order = call.db.get<Subscription & { status: string }>(
      'SELECT * FROM follow_orders WHERE id = ? AND uid = ?',
      id,
      call.user(),
    );
    if (!order) throw new Refusal(['订阅不存在', '訂閱不存在', "This subscription doesn't exist"]);
    // Closing one that has ended already succeeds without doing anything, so '2' doesn't turn into
    // '3' and no second message goes out.
    if (order.status === '1') end(call, [order], '3');
    return null;
  },

  'trade/follow_order/search_subscriber_by_uid': ({ uid }, call) => {
    refuseReaders(call);
    return {
      list: call.db.all<Subscriber>(
        `SELECT DISTINCT CAST(u.uid AS TEXT) AS fansid, nickname, avatar AS mzqheadimg, avatar_frame, gid, exp_level
         FROM follow_orders f JOIN users u ON u.uid = f.uid AND closed_at IS NULL
         WHERE followed_uid = ? AND status = '1' ORDER BY f.begin_at DESC`,
        uid,
      ),
    };
  },
};
