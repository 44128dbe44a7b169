import { circleEvents } from '../../../contract/common/message.ts';
import type { group } from '../../../contract/community/group.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { keptFor, pay } from '../../base/coins/ledger.ts';
import { house, notify } from '../../base/notices.ts';
import { Refusal } from '../../base/refusal.ts';
import { closeChat } from '../../wchat/leaving.ts';
import { circleMoves, refund, refundableOf, removeMember, tellOwnPhones } from './membership.ts';
import type { GroupRow } from './records.ts';

/** How a circle ends. */
export const dissolvingHandlers = {
  'community/group/dissolution_terms': ({ group_id }, call) => {
    const { id } = circleToDissolve(call, group_id);
    const refunded = refundableOf(call, id);
    const { income, pledge } = leftOf(call.db, id);
    const members = call.db.count('SELECT COUNT(*) FROM group_members WHERE group_id = ?', id);
    return {
      members: String(members - 1),
      refunded: String(refunded),
      income: String(Math.max(0, income - refunded)),
      pledge: String(pledge),
    };
  },

  'community/group/dissolution': ({ group_id }, call) => {
    const circle = circleToDissolve(call, group_id);
    call.db.transaction(() => dissolve(call, circle));
    tellOwnPhones(call, group_id);
    return null;
  },
} satisfies Partial<HandlersOf<typeof group>>;

function circleToDissolve(call: Call, id: number): GroupRow {
  const uid = call.user();
  const circle = call.db.get<GroupRow>('SELECT * FROM groups WHERE id = ?', id);
  if (circle?.uid === uid) return circle;
  throw new Refusal(['只有圈主可以解散圈子', '只有圈主可以解散圈子', 'Only the owner can close the group']);
}

/** What the house keeps for the owner. */
const leftOf = (db: Call['db'], id: number) => ({
  income: keptFor(db, id, circleMoves.joined, circleMoves.back, circleMoves.income),
  pledge: keptFor(db, id, circleMoves.pledge),
});

/**
 * Before somebody closes his account. His own circles end: nobody could run them, or give the members their coins back.
 * From all others he goes, so that nothing is renewed there in his name, and he waits for none.
 */
export function leaveCircles(call: Call, uid: number): void {
  const { db } = call;
  for (const circle of db.all<GroupRow>('SELECT * FROM groups WHERE uid = ?', uid)) dissolve(call, circle);
  const others = db.all<{ id: number }>('SELECT group_id AS id FROM group_members WHERE uid = ?', uid);
  for (const { id } of others) removeMember(call, id, uid);
  db.run(`DELETE FROM group_applications WHERE uid = ? AND status = '0'`, uid);
}

/**
 * Once: the members get back what they have just paid, the owner what is left of the income, and his pledge. They hear of
 * it from the house: the owner may be leaving, too.
 */
function dissolve(call: Call, circle: GroupRow): void {
  const { db, now } = call;
  const { id: group_id, uid } = circle;
  if (!db.run(`UPDATE groups SET status = '2' WHERE id = ? AND status <> '2'`, group_id).changes) return;
  if (circle.chat_id !== null) closeChat(call, circle.chat_id, uid);
  const members = db.all<{ uid: number }>('SELECT uid FROM group_members WHERE group_id = ?', group_id);
  for (const member of members) {
    const coins = refund(call, group_id, member.uid);
    const audit_type = coins ? circleEvents.dissolved_and_refunded : circleEvents.dissolved;
    if (member.uid !== uid)
      notify(call, { type: '8', audit_type, to: member.uid, from: house, group_id, ...(coins && { coins }) });
    removeMember(call, group_id, member.uid);
  }
  const waiting = db.all<{ uid: number }>(
    `UPDATE group_applications SET status = '2', decided_at = ? WHERE group_id = ? AND status = '0' RETURNING uid`,
    now,
    group_id,
  );
  for (const { uid: to } of waiting)
    notify(call, { type: '8', audit_type: circleEvents.dissolved, to, from: house, group_id });
  const left = leftOf(db, group_id);
  for (const name of ['income', 'pledge'] as const) {
    const [coins, reason] = [left[name], circleMoves[name]];
    if (coins > 0) pay(db, now, { to: uid, coins, reason, subject: group_id, requestId: `${reason} of ${group_id}` });
  }
  const coins = Math.max(0, left.income) + left.pledge;
  const account = { type: '8', audit_type: circleEvents.dissolved_and_refunded, coins } as const;
  if (coins) notify(call, { ...account, to: uid, from: house, group_id });
}
