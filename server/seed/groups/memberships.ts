import { pay } from '../../base/coins/ledger.ts';
import { day, hour } from '../../base/durations.ts';
import { circleMoves, endOf } from '../../community/groups/membership.ts';
import { renewalId } from '../../community/groups/renewals.ts';
import type { Database } from '../../db/database.ts';

const [reader, economist, trader] = [1001, 1002, 1003];
const monthly = 2;

/** Paid memberships that are over: how many days ago somebody paid, and had his coins back if he did. Notices tell of them. */
const past: [uid: number, circle: string, coins: number, paid: number, back?: number][] = [
  [reader, '期权慢慢来', 66, 171],
  [reader, '老徐的书房', 45, 126],
  [reader, '晚风量化实验室', 38, 61, 60],
  [trader, '年货涨价观察组', 30, 24, 22],
  [economist, '期权慢慢来', 66, 150.3],
  [economist, '期权慢慢来', 66, 120.1],
  [economist, '期权慢慢来', 66, 90.2, 89],
  [1544, '数据手账', 25, 111, 110],
  [1570, '数据手账', 68, 4.5, 3],
];

/** What the accounts to sign in with have paid for circles, and what two others had back from the economist's. */
export function seedMemberships(db: Database, now: number, groups: ReadonlyMap<string, number>): void {
  const charge = (uid: number, subject: number, coins: number, at: number): string => {
    const paid = 'SELECT 1 FROM coin_moves WHERE from_uid = ? AND reason = ? AND subject = ?';
    const isFirst = !db.get(paid, uid, circleMoves.joined, String(subject));
    const requestId = isFirst ? `group ${subject} at ${at}` : renewalId(subject, at);
    pay(db, at - hour, { to: uid, coins, reason: 'recharge', requestId: `coins for ${requestId}` });
    pay(db, at, { from: uid, coins, reason: circleMoves.joined, subject, requestId });
    return `group payment ${db.count('SELECT MAX(id) FROM coin_moves')} back`;
  };
  for (const [uid, circle, coins, paid, back] of past) {
    const [group_id = 0, joined_at] = [groups.get(circle), now - Math.round(paid * day)];
    const requestId = charge(uid, group_id, coins, joined_at);
    if (!back) continue;
    const left_at = now - back * day;
    pay(db, left_at, { to: uid, coins, reason: circleMoves.back, subject: group_id, requestId });
    db.insert('group_departures', { group_id, uid, joined_at, left_at });
  }
  // Somebody helps to run the economist's circle, and the reader was let into another one lately.
  const join = 'UPDATE group_members SET is_admin = ?, joined_at = MAX(joined_at, ?) WHERE group_id = ? AND uid = ?';
  db.run(join, '1', 0, groups.get('数据手账') ?? 0, 1542);
  db.run(join, '0', now - 2.5 * day, groups.get('铜与铝') ?? 0, reader);
  renew(db, now, groups.get('老徐的书房') ?? 0, (group_id, coins, at) => charge(reader, group_id, coins, at));
}

/** The reader pays for one circle by the month, since two months and some days. */
function renew(
  db: Database,
  now: number,
  group_id: number,
  charge: (id: number, coins: number, at: number) => void,
): void {
  const paid = db.count('SELECT monthly_payvalue FROM groups WHERE id = ?', group_id);
  const joined_at = now - 65 * day;
  let end_at = joined_at;
  while (end_at <= now) {
    charge(group_id, paid, end_at);
    end_at = endOf(end_at, monthly) as number;
  }
  const paying = { subscription_type: monthly, paid, renew: 1, end_at };
  db.insert('group_members', { group_id, uid: reader, joined_at, ...paying });
}
