import type { FollowRule } from '../../../contract/trade/follow_order.ts';
import type { Opening } from '../../base/trading/position.ts';
import { ruleAgainst } from '../../base/trading/rules.ts';
import type { Database, Value } from '../../db/database.ts';

const hour = 3600;
const day = 24 * hour;
const [reader, trader, colleague] = [1001, 1003, 1201];

const rules: FollowRule[] = [
  { category_code: 'SYMBOL', operate: 'i', value: '["XAUUSD"]' },
  { category_code: 'FTP', operate: 'e', value: '0' },
  { category_code: 'UFL', operate: 'lt', value: '0.3' },
];

/** The reader copies the trader; his notices tell of it. An earlier try with somebody else was cancelled. */
export function seedCopies(db: Database, now: number, password: string): void {
  const account_id = db.insert('trade_accounts', {
    uid: reader,
    company_code: 'LANSHI',
    account: '8812640',
    password,
    deposit: 10_000,
    opened_at: now - 60 * day,
  });
  const signalOf = (uid: number) => db.count(`SELECT id FROM trade_accounts WHERE uid = ? AND is_signal = '1'`, uid);
  const subscribe = (id: number, followed_uid: number, status: string, hoursAgo: number) => {
    const begin_at = now - hoursAgo * hour;
    const followed = { followed_uid, followed_account_id: signalOf(followed_uid) };
    const times = { begin_at, end_at: begin_at + 28 * day };
    db.insert('follow_orders', {
      id,
      uid: reader,
      account_id,
      ...followed,
      rules: JSON.stringify(rules),
      status,
      ...times,
    });
  };
  subscribe(88_097, colleague, '3', 640);
  subscribe(88_120, trader, '1', 260);
  copyOrders(db, account_id, signalOf(trader), now - 260 * hour);
}

function copyOrders(db: Database, account_id: number, followed: number, since: number): void {
  const orders = db.all<Opening & { ticket: number } & Record<string, Value>>(
    'SELECT * FROM trade_orders WHERE account_id = ? AND open_at > ? ORDER BY ticket',
    followed,
    since,
  );
  orders
    .filter((order) => !ruleAgainst(rules, order))
    .forEach((order, place) =>
      db.insert('trade_orders', {
        ...order,
        account_id,
        ticket: 61_004_210 + place * 53,
        follow_order_id: 88_120,
        copied_ticket: order.ticket,
      }),
    );
}
