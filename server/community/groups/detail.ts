/*
 * Builds the answer for a circle's home: the circle itself, its first members, marked posts, chat
 * link, and the viewer's own role and subscription. A missing circle is refused before anything
 * else is read. What depends on membership stays null for visitors. For a member whose paid time
 * runs out soon, a dated alert travels beside the detail in the envelope, and the day is written
 * to his membership row so that it isn't repeated.
 */
import type { GroupDetailResponse, GroupFeeSettings } from '../../../contract/community/group.ts';
import { attempt } from '../../base/attempt.ts';
import { type Call, Envelope } from '../../base/call.ts';
import { dayIn } from '../../base/days.ts';
import { listedRows, viewerOf } from '../../base/post-row.ts';
import { Refusal } from '../../base/refusal.ts';
import { idsFor, listQuery } from '../posts/feeds.ts';
import { recordsOf } from '../posts/records.ts';
import { chatLinkOf } from './circle-chat.ts';
import { memberIds, memberRecords } from './members.ts';
import { type MemberRow, memberOf } from './membership.ts';
import { groupRecords } from './records.ts';
import { soon } from './renewals.ts';
import { roleIn } from './role.ts';

const shownMembers = 12;
const shownPosts = 10;

/** All that the home of a circle shows around its lists. */
export function groupDetail(call: Call, id: number): Envelope<GroupDetailResponse, { alert: string }> {
  const [group_detail] = groupRecords(call, [id]);
  if (!group_detail) throw new Refusal(['圈子不存在', '圈子不存在', "This group doesn't exist"]);
  const member = memberOf(call.db, id, viewerOf(call));
  const role = member && roleIn(call, id, member.uid);
  const detail = {
    group_detail,
    group_member: memberRecords(call, id, memberIds(call, id).slice(0, shownMembers)),
    group_notice: markedPosts(call, id, 'group_notice').map((post) => ({ id: post.id, content: post.content })),
    group_preview: group_detail.pay_type === '1' ? markedPosts(call, id, 'group_preview') : [],
    wchat_group: chatLinkOf(call, id),
    owner_level: role
      ? {
          group_role: role.group_role,
          owner_level: role.owner_level,
          is_finish: role.is_finish,
          progress_bar: role.progress_bar,
        }
      : null,
    fee_settings: member ? feeSettings(member) : null,
  };
  // The key is left out of the envelope altogether when there is nothing to remind of.
  const alert = member && reminder(call, member);
  return new Envelope(detail, alert ? { extras: { alert } } : {});
}

function markedPosts(call: Call, groupId: number, mark: 'group_notice' | 'group_preview') {
  // Cutting the ids before the rows are read keeps the work to ten posts, however many carry the
  // mark.
  const ids = idsFor(call, listQuery({ group_id: groupId, [mark]: '1', sort: 'new' }));
  return recordsOf(call, listedRows(call, ids.slice(0, shownPosts)));
}

/**
 * Without a subscription type there are no settings to show. A subscription without an end gives
 * endtime '0'.
 */
const feeSettings = ({ subscription_type, renew, end_at, paid }: MemberRow): GroupFeeSettings | null =>
  subscription_type && { renew, subscription_type, endtime: String(end_at ?? 0), pay_value: String(paid) };

/** Once a day, while a paid time is about to end. */
function reminder(call: Call, { group_id, uid, end_at, renew, reminded_on }: MemberRow): string | undefined {
  // Days are counted in the caller's time zone, so a new reminder is possible after his own
  // midnight. Renewing members and those without an end get none. An end_at already in the past
  // still passes this test, as only the upper bound is checked.
  const today = dayIn(call.timeZone, call.now);
  if (renew || !end_at || end_at > call.now + soon || reminded_on === today) return undefined;
  const remember = () =>
    call.db.run('UPDATE group_members SET reminded_on = ? WHERE group_id = ? AND uid = ?', today, group_id, uid);
  // Writing the day is a side effect of a read: its outcome isn't waited for, and the alert below
  // doesn't depend on it.
  void attempt(call.world, 'reminder', remember);
  const end = dayIn(call.timeZone, end_at);
  return {
    zh_CN: `你的圈子会员将于 ${end} 到期`,
    zh_TW: `你的圈子會員將於 ${end} 到期`,
    en_US: `Your membership in this group ends on ${end}`,
  }[call.language];
}
