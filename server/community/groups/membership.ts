import type { GroupSubscriptionType } from '../../../contract/community/group.ts';
import type { Call } from '../../base/call.ts';
import { giveBack } from '../../base/coins/giving-back.ts';
import { hour } from '../../base/durations.ts';
import { notify } from '../../base/notices.ts';
import { Refusal } from '../../base/refusal.ts';
import type { Database } from '../../db/database.ts';
import { mutedUntil } from '../../wchat/bans.ts';
import { leaveChat } from '../../wchat/leaving.ts';
import type { GroupRow } from './records.ts';

export interface MemberRow {
  group_id: number;
  uid: number;
  is_admin: string;
  subscription_type: GroupSubscriptionType | null;
  paid: number;
  renew: 0 | 1;
  end_at: number | null;
  mute_end_at: number | null;
  reminded_on: string;
}

type Now = Pick<Call, 'db' | 'now'>;

export const memberOf = (db: Database, groupId: number, uid: number): MemberRow | undefined =>
  db.get<MemberRow>('SELECT * FROM group_members WHERE group_id = ? AND uid = ?', groupId, uid);

export const muted = (call: Pick<Call, 'timeZone'>, end: number): Refusal => new Refusal(mutedUntil(call, end));

/** Those who run a circle: the owner and who helps him. */
export const leadersOf = (db: Database, groupId: number): number[] =>
  db
    .all<{ uid: number }>(`SELECT uid FROM group_members WHERE group_id = ? AND is_admin = '1'`, groupId)
    .map(({ uid }) => uid);

/** Gold coins for one period, as the circle asks for them now; 0 when it doesn't offer it. */
export function priceOf(group: GroupRow, type: number, now: number): number {
  const isPromotion =
    group.sales_payvalue > 0 && (group.sales_begin_at ?? now) < now && now < (group.sales_end_at ?? now);
  const permanent = isPromotion ? group.sales_payvalue : group.payvalue;
  return [permanent, group.monthly_payvalue, group.quarter_payvalue, group.year_payvalue][type - 1] ?? 0;
}

const months: Partial<Record<GroupSubscriptionType, number>> = { 2: 1, 3: 3, 4: 12 };

/** The same day of a later month, or its last one; null for a membership without end. */
export function endOf(from: number, type: GroupSubscriptionType): number | null {
  const count = months[type];
  if (!count) return null;
  const end = new Date(from * 1000);
  const day = end.getUTCDate();
  end.setUTCMonth(end.getUTCMonth() + count);
  if (end.getUTCDate() !== day) end.setUTCDate(0);
  return end.getTime() / 1000;
}

export function hasRoom(db: Database, { id, places }: GroupRow): boolean {
  return db.count('SELECT COUNT(*) FROM group_members WHERE group_id = ?', id) < places;
}

export function refuseFull(db: Database, group: GroupRow): void {
  if (!hasRoom(db, group)) throw new Refusal(['圈子已经满员', '圈子已經滿員', 'This group is full']);
}

/** Nobody gets rid of being muted by leaving and joining again. */
export function addMember(
  db: Database,
  member: Partial<MemberRow> & { group_id: number; uid: number; joined_at: number },
): void {
  const { group_id, uid } = member;
  db.insert('group_members', { ...member });
  db.run(
    `UPDATE group_members SET mute_end_at = (SELECT mute_end_at FROM group_departures d
       WHERE d.group_id = ?1 AND d.uid = ?2 ORDER BY d.rowid DESC LIMIT 1) WHERE group_id = ?1 AND uid = ?2`,
    group_id,
    uid,
  );
}

/** His posts there stay; he leaves the chat group, too. */
export function removeMember(
  { db, now, sockets }: Pick<Call, 'db' | 'now' | 'sockets'>,
  groupId: number,
  uid: number,
): void {
  db.run(
    `INSERT INTO group_departures (group_id, uid, joined_at, left_at, mute_end_at)
     SELECT group_id, uid, joined_at, ?, mute_end_at FROM group_members WHERE group_id = ? AND uid = ?`,
    now,
    groupId,
    uid,
  );
  db.run('DELETE FROM group_members WHERE group_id = ? AND uid = ?', groupId, uid);
  const chat = db.count('SELECT chat_id FROM groups WHERE id = ?', groupId);
  if (chat) leaveChat({ db, sockets }, chat, uid);
}

/** The reasons of what moves between a circle, for which the house keeps the coins, and its people. */
export const circleMoves = {
  joined: 'group',
  back: 'group_refund',
  pledge: 'group_pledge',
  income: 'group_income',
} as const;
/** Seconds. */
const refundable = 72 * hour;

/** Gives back what a member has paid in the last 72 hours, each payment once, and tells how much it was. */
export function refund({ db, now }: Now, groupId: number, uid: number): number {
  const payments = { reason: circleMoves.joined, subject: groupId, from: uid, since: now - refundable };
  const given = giveBack({ db, now }, payments);
  return given.reduce((sum, { coins }) => sum + coins, 0);
}

/** What members could still ask back: the payments of the last 72 hours. */
export const refundableOf = ({ db, now }: Now, groupId: number): number =>
  db.count(
    `SELECT COALESCE(SUM(amount), 0) / 100.0 FROM coin_moves m WHERE reason = ?1 AND subject = ?2 AND moved_at > ?3
     AND from_uid NOT IN (SELECT uid FROM users WHERE closed_at IS NOT NULL)
     AND NOT EXISTS (SELECT 1 FROM coin_moves WHERE request_id = 'house:group payment ' || m.id || ' back')`,
    circleMoves.joined,
    String(groupId),
    now - refundable,
  );

/** Lets in who has asked, and tells him. False when there is no room: he goes on waiting. */
export function letIn(call: Now & Pick<Call, 'sockets'>, group: GroupRow, uid: number): boolean {
  const { db, now } = call;
  if (!hasRoom(db, group)) return false;
  return db.transaction(() => {
    const { changes } = db.run(
      `UPDATE group_applications SET status = '1', decided_at = ? WHERE group_id = ? AND uid = ? AND status = '0'`,
      now,
      group.id,
      uid,
    );
    if (!changes) return false;
    if (!memberOf(db, group.id, uid)) addMember(db, { group_id: group.id, uid, joined_at: now });
    notify(call, { type: 'group_join_apply_agree', to: uid, from: group.uid, group_id: group.id });
    return true;
  });
}

/** Whatever the user shows of the circle elsewhere is asked for anew. */
export const tellOwnPhones = (call: Call, group_id: number): unknown =>
  call.sockets.send(call.user(), { action: 'community-notice', group_id: String(group_id) });
