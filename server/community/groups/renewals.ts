import { type CircleEvent, circleEvents } from '../../../contract/common/message.ts';
import type { GroupSubscriptionType } from '../../../contract/community/group.ts';
import type { Call } from '../../base/call.ts';
import { pay } from '../../base/coins/ledger.ts';
import { day } from '../../base/durations.ts';
import { notify } from '../../base/notices.ts';
import { Refusal } from '../../base/refusal.ts';
import { circleMoves, endOf, type MemberRow, priceOf, removeMember } from './membership.ts';
import type { GroupRow } from './records.ts';

type Now = Pick<Call, 'db' | 'now' | 'sockets'>;
type Due = MemberRow & { subscription_type: GroupSubscriptionType; end_at: number };

/** The request id of a payment that prolongs a membership, and what tells it from the others in SQL: m is the move. */
export const renewalId = (groupId: number, endAt: number): string => `group ${groupId} after ${endAt}`;
export const isRenewal = `(m.reason = '${circleMoves.joined}' AND m.request_id LIKE '%:group % after %')`;

/** So long before its end a membership counts as ending soon. */
export const soon = 3 * day;

/** Paid times that are over go on or end, and who will lose his membership hears of it before. */
export function renewMemberships(world: Now): void {
  const { db, now } = world;
  for (const member of db.all<Due>('SELECT * FROM group_members WHERE end_at <= ?', now)) {
    db.transaction(() => goOn(world, member));
  }
  const ending = 'end_at BETWEEN ?1 AND ?1 + ?2 AND renew = 0 AND is_end_told = 0';
  for (const member of db.all<Due>(`SELECT * FROM group_members WHERE ${ending}`, now, soon)) {
    tell(world, member, circleEvents.ends_soon, { end_at: member.end_at });
  }
  db.run(`UPDATE group_members SET is_end_told = 1 WHERE ${ending}`, now, soon);
}

function goOn(world: Now, member: Due): void {
  const { db } = world;
  const { group_id, uid, subscription_type: type, end_at, renew } = member;
  const coins = renew ? charge(world, member) : 0;
  if (!coins) {
    removeMember(world, group_id, uid);
    return tell(world, member, renew ? circleEvents.renewal_failed : circleEvents.ended);
  }
  const next = endOf(end_at, type) ?? end_at;
  db.run('UPDATE group_members SET end_at = ?, paid = ? WHERE group_id = ? AND uid = ?', next, coins, group_id, uid);
  tell(world, member, circleEvents.renewed, { end_at: next, coins: -coins });
}

/** Takes the coins for the next period, at the price of today. 0 when that can't be had. */
function charge({ db, now }: Now, { group_id, uid, subscription_type, end_at }: Due): number {
  const group = db.get<GroupRow>('SELECT * FROM groups WHERE id = ?', group_id);
  const coins = group ? priceOf(group, subscription_type, now) : 0;
  if (!coins) return 0;
  const requestId = renewalId(group_id, end_at);
  try {
    pay(db, now, { from: uid, coins, reason: circleMoves.joined, subject: group_id, requestId });
    return coins;
  } catch (reason) {
    if (reason instanceof Refusal) return 0;
    throw reason;
  }
}

function tell(world: Now, { group_id, uid }: Due, audit_type: CircleEvent, more = {}): void {
  const from = world.db.count('SELECT uid FROM groups WHERE id = ?', group_id);
  notify(world, { type: '8', to: uid, from, group_id, audit_type, ...more });
}
