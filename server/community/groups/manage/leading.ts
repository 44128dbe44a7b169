import type { Call } from '../../../base/call.ts';
import { Refusal } from '../../../base/refusal.ts';
import { memberOf, type MemberRow } from '../membership.ts';
import { type GroupRow, openGroup } from '../records.ts';

/** For what "01" would say too much: that the whole page no longer applies. */
export const refusal = (...texts: ConstructorParameters<typeof Refusal>[0]): Refusal => new Refusal(texts, '02');

/** The circle, for those who run it: all others are refused, whatever page they come from. */
export function ledGroup(call: Call, id: number): GroupRow {
  const uid = call.user();
  const circle = openGroup(call.db, id);
  if (memberOf(call.db, id, uid)?.is_admin === '1') return circle;
  throw new Refusal([
    '只有圈主和管理员可以这样做',
    '只有圈主和管理員可以這樣做',
    'Only the owner and admins can do this',
  ]);
}

export function ownGroup(call: Call, id: number): GroupRow {
  const uid = call.user();
  const circle = openGroup(call.db, id);
  if (circle.uid === uid) return circle;
  throw new Refusal(['只有圈主可以这样做', '只有圈主可以這樣做', 'Only the owner can do this']);
}

/** Somebody whom the user may mute or remove: nobody who runs the circle, and so not himself either. */
export function ledMember({ db }: Call, circle: GroupRow, uid: number): MemberRow | undefined {
  const member = memberOf(db, circle.id, uid);
  if (member?.is_admin !== '1') return member;
  throw refusal('不能对圈主和管理员这样做', '不能對圈主和管理員這樣做', "You can't do this to the owner or an admin");
}
