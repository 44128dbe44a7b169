/*
 * Plants who copies whose orders, and the copied orders themselves. First come the reader's two
 * subscriptions, then those of others for each sender of signals, where the better ones of the
 * week get more. One SQL statement then copies the orders for all running subscriptions; the
 * reader's rules remove some of his, and deposits are raised where losses ask for it. Trading
 * accounts and their orders must exist before.
 */
import type { FollowRule } from '../../../contract/trade/follow_order.ts';
import { day, hour, week } from '../../base/durations.ts';
import type { Opening } from '../../base/trading/position.ts';
import { ruleAgainst } from '../../base/trading/rules.ts';
import type { Database } from '../../db/database.ts';
import { random } from '../../files/drawings/random.ts';
import { readers } from '../people.ts';

const [reader, trader, colleague] = [1001, 1003, 1201];
/** The reader's subscription; others have higher numbers. */
const own = 88_120;

/**
 * Stored with both subscriptions of the reader, but applied in copyOrders only to the running one.
 */
const rules: FollowRule[] = [
  { category_code: 'SYMBOL', operate: 'i', value: '["XAUUSD"]' },
  { category_code: 'FTP', operate: 'e', value: '0' },
  { category_code: 'UFL', operate: 'lt', value: '0.3' },
];

/**
 * The reader copies the trader; his notices tell of it. An earlier try with somebody else was cancelled. Others copy
 * everybody who sends signals, more of them those who do well.
 */
export function seedCopies(db: Database, now: number): void {
  // One account for each copier, however many people he follows. The size of the map is the place
  // of the next account, so the reader, who subscribes first, gets place 0.
  const accounts = new Map<number, number>();
  const subscribe = (id: number, uid: number, followed_uid: number, hoursAgo: number, days: number, status = '1') => {
    const account_id = accounts.get(uid) ?? openAccount(db, now, uid, accounts.size);
    accounts.set(uid, account_id);
    // The count helper serves here to read a single number, the id of the account that sends the
    // signals.
    const signal = db.count(`SELECT id FROM trade_accounts WHERE uid = ? AND is_signal = '1'`, followed_uid);
    const begin_at = now - Math.round(hoursAgo * hour);
    const order = { id, uid, account_id, followed_uid, followed_account_id: signal, begin_at, status };
    const chosen = JSON.stringify(uid === reader ? rules : []);
    db.insert('follow_orders', { ...order, rules: chosen, end_at: begin_at + days * day });
  };
  // Status 3 keeps it out of copyOrders, which takes only status 1.
  subscribe(88_097, reader, colleague, 640, 10, '3');
  subscribe(own, reader, trader, 260, 28);
  let id = own;
  signalsByWeek(db, now).forEach((followed, place, { length }) => {
    const draw = random(followed);
    // With ten senders and a draw of 0.5 the best gets 4 + 18 + 1.5, so 24 copiers, and the last 4
    // + 1.8 + 1.5, so 7.
    const count = Math.round(4 + (1 - place / length) * 18 + draw() * 3);
    const first = Math.floor(draw() * readers.length);
    for (let index = 0; index < count; index++) {
      // Without the reader, who is the first one.
      const { uid } = readers[1 + ((first + index * 3) % (readers.length - 1))] as { uid: number };
      const days = draw() < 0.4 ? 14 : 28;
      // Ids grow by one to nine, so they stay unique and above the reader's. The start lies at
      // most 317 hours back for 14 days (336 hours) and 653 for 28 (672), so each of these is
      // still running.
      subscribe((id += 1 + Math.floor(draw() * 9)), uid, followed, 5 + draw() * (days - 1) * 24, days);
    }
  });
  copyOrders(db);
}

/** Whose last seven days were best comes first. */
const signalsByWeek = (db: Database, now: number): number[] =>
  db
    .all<{ uid: number }>(
      `SELECT uid FROM trade_accounts a JOIN trade_orders ON account_id = a.id AND close_at >= ?
       WHERE is_signal = '1' GROUP BY a.id ORDER BY SUM(profit) / deposit DESC`,
      now - week,
    )
    .map(({ uid }) => uid);

/**
 * Opened 60 days ago or earlier, before the first subscription can begin.
 */
function openAccount(db: Database, now: number, uid: number, place: number): number {
  const { password = '' } = db.get<{ password: string }>('SELECT password FROM trade_accounts') ?? {};
  const account = place ? String(8_813_002 + place * 71) : '8812640';
  const opened_at = now - (60 + place) * day;
  return db.insert('trade_accounts', { uid, company_code: 'LANSHI', account, password, deposit: 10_000, opened_at });
}

/** What the subscriptions have opened since they began. Nobody has lost more than he had. */
function copyOrders(db: Database): void {
  const same = 'symbol, direction, lots, open_price, open_at, close_price, close_at, profit, take_profit, stop_loss';
  // Takes only orders opened after the subscription began. Tickets count up by 53 within each
  // account, from 61004263, in the order of opening.
  db.run(
    `INSERT INTO trade_orders (account_id, ticket, follow_order_id, copied_ticket, ${same}, swap, commission)
     SELECT f.account_id, 61004210 + 53 * ROW_NUMBER() OVER (PARTITION BY f.account_id ORDER BY open_at, f.id), f.id, ticket,
       ${same}, swap, commission
     FROM follow_orders f JOIN trade_orders o ON o.account_id = followed_account_id AND open_at > begin_at
     WHERE f.status = '1'`,
  );
  const copied = db.all<Opening & { ticket: number }>('SELECT * FROM trade_orders WHERE follow_order_id = ?', own);
  // Has to come before the deposits, or losses of orders that the rules refuse would count.
  for (const order of copied.filter((one) => ruleAgainst(rules, one)))
    db.run('DELETE FROM trade_orders WHERE follow_order_id = ? AND ticket = ?', own, order.ticket);
  // Sums the closed copies in order of time and takes the lowest point. With -5,500 that is 4 +
  // 8.8, cut to 12, so 12,000; a deposit that is already higher stays.
  db.run(
    `UPDATE trade_accounts SET deposit = MAX(deposit, CAST(4 - lowest * 0.0016 AS INTEGER) * 1000) FROM (
       SELECT account_id, MIN(balance) AS lowest FROM (
         SELECT account_id, SUM(profit) OVER (PARTITION BY account_id ORDER BY close_at) AS balance
         FROM trade_orders WHERE follow_order_id IS NOT NULL AND close_at IS NOT NULL) GROUP BY account_id)
     WHERE account_id = id`,
  );
}
