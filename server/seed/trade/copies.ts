import type { FollowRule } from '../../../contract/trade/follow_order.ts';
import { day, hour } from '../../base/durations.ts';
import type { Opening } from '../../base/trading/position.ts';
import { ruleAgainst } from '../../base/trading/rules.ts';
import type { Database, Value } from '../../db/database.ts';

const [reader, trader, colleague] = [1001, 1003, 1201];

const rules: FollowRule[] = [
  { category_code: 'SYMBOL', operate: 'i', value: '["XAUUSD"]' },
  { category_code: 'FTP', operate: 'e', value: '0' },
  { category_code: 'UFL', operate: 'lt', value: '0.3' },
];

/** Others who copy the trader, and since how many hours. */
const others = [1504, 1507, 1511, 1516, 1520, 1523, 1527, 1533].map((uid, place) => [uid, 180 - place * 23] as const);

/** The reader copies the trader; his notices tell of it. An earlier try with somebody else was cancelled. */
export function seedCopies(db: Database, now: number): void {
  const { password = '' } = db.get<{ password: string }>('SELECT password FROM trade_accounts') ?? {};
  const signalOf = (uid: number) => db.count(`SELECT id FROM trade_accounts WHERE uid = ? AND is_signal = '1'`, uid);
  const open = (uid: number, account: string) => {
    const times = { opened_at: now - 60 * day };
    return db.insert('trade_accounts', { uid, company_code: 'LANSHI', account, password, deposit: 10_000, ...times });
  };
  const subscribe = (id: number, account_id: number, followed_uid: number, hoursAgo: number, status = '1') => {
    const begin_at = now - hoursAgo * hour;
    const uid = db.count('SELECT uid FROM trade_accounts WHERE id = ?', account_id);
    const followed = { followed_uid, followed_account_id: signalOf(followed_uid) };
    const times = { begin_at, end_at: status === '1' ? begin_at + 28 * day : begin_at + 10 * day };
    db.insert('follow_orders', { id, uid, account_id, ...followed, rules: JSON.stringify(rules), status, ...times });
    if (status === '1') copyOrders(db, { id, account_id }, signalOf(followed_uid), begin_at);
  };
  const own = open(reader, '8812640');
  subscribe(88_097, own, colleague, 640, '3');
  subscribe(88_120, own, trader, 260);
  others.forEach(([uid, hoursAgo], place) =>
    subscribe(88_130 + place, open(uid, String(8_813_002 + place * 71)), trader, hoursAgo),
  );
}

/** What the subscription has opened since it began. */
function copyOrders(
  db: Database,
  subscription: { id: number; account_id: number },
  followed: number,
  since: number,
): void {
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
        account_id: subscription.account_id,
        ticket: 61_004_210 + place * 53,
        follow_order_id: subscription.id,
        copied_ticket: order.ticket,
      }),
    );
}
