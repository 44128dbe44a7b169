/*
 * Mutes, unmutes and removes members, lets the owner appoint admins, and tells other code whether
 * somebody is muted under a post. A mute is nothing but an end time in the membership, compared
 * with the clock whenever it matters, so it runs out by itself. The handlers check the caller's
 * role first and then the member concerned. Change and notice share a transaction; an open chat
 * hears of a mute afterwards.
 */
import { circleEvents, type MemberMeasure, memberMeasures } from '../../../../contract/common/message.ts';
import type { groupBansend } from '../../../../contract/community/group_bansend.ts';
import type { groupMember } from '../../../../contract/community/group_member.ts';
import type { Call, HandlersOf } from '../../../base/call.ts';
import { momentIn } from '../../../base/days.ts';
import { day, hour } from '../../../base/durations.ts';
import { notify } from '../../../base/notices.ts';
import { Refusal } from '../../../base/refusal.ts';
import { tellContacts } from '../../../wchat/contacts.ts';
import { memberOf, muted, refund, removeMember } from '../membership.ts';
import type { GroupRow } from '../records.ts';
import { roleTaskHandlers } from '../role-tasks.ts';
import { ledGroup, ledMember, ownGroup, refusal } from './leading.ts';

/** The notice has a word for each of these lengths. */
const lengths: [seconds: number, measure: MemberMeasure][] = [
  [hour / 2, memberMeasures.muted_half_an_hour],
  [hour, memberMeasures.muted_1_hour],
  [3 * hour, memberMeasures.muted_3_hours],
  [6 * hour, memberMeasures.muted_6_hours],
  [12 * hour, memberMeasures.muted_12_hours],
  [day, memberMeasures.muted_1_day],
  [3 * day, memberMeasures.muted_3_days],
  [5 * day, memberMeasures.muted_5_days],
  [7 * day, memberMeasures.muted_1_week],
  [14 * day, memberMeasures.muted_2_weeks],
  [21 * day, memberMeasures.muted_3_weeks],
  [30 * day, memberMeasures.muted_1_month],
];

/**
 * Picks the nearest length. At equal distance the earlier, shorter one stays: two hours count as
 * one hour. Anything beyond 30 days gets the word for a month.
 */
function measureOf(seconds: number): MemberMeasure {
  const distance = ([length]: (typeof lengths)[number]) => Math.abs(length - seconds);
  return lengths.reduce((nearest, one) => (distance(one) < distance(nearest) ? one : nearest))[1];
}

const noMember = () => new Refusal(['他已经不在圈子里', '他已經不在圈子裡', 'This person is no longer in the group']);

/** The circle's chat closes for a member who has it open, or goes on. */
function tellChat({ world }: Call, { chat_id }: GroupRow, uid: number): void {
  if (chat_id !== null) tellContacts(world, [uid], chat_id);
}

export const bansendHandlers: HandlersOf<typeof groupBansend> = {
  'community/group_bansend/ban_send': ({ group_id, ban_uid, btime, etime }, call) => {
    const { db, now, timeZone } = call;
    const circle = ledGroup(call, group_id);
    // ledMember itself refuses admins and the owner; undefined means there is no such member.
    if (!ledMember(call, circle, ban_uid)) throw noMember();
    const end = momentIn(timeZone, etime);
    if (!end || end <= now) throw refusal('请选择禁言时间', '請選擇禁言時間', 'Choose how long');
    // Only the word in the notice depends on btime; without a readable one the length counts from
    // now. The mute itself ends at etime.
    const audit_type = measureOf(end - (momentIn(timeZone, btime) ?? now));
    db.transaction(() => {
      // IS NOT also matches a member whose mute_end_at is NULL, which != would skip. A repeated
      // request changes no row, and so sends no second notice.
      const { changes } = db.run(
        'UPDATE group_members SET mute_end_at = ?1 WHERE group_id = ?2 AND uid = ?3 AND mute_end_at IS NOT ?1',
        end,
        group_id,
        ban_uid,
      );
      const notice = { type: 'administrator_ban_me', audit_type, to: ban_uid, from: circle.uid, group_id } as const;
      if (changes) notify(call, { ...notice, end_at: end });
    });
    // Comes after the transaction, so that the chat is told once the new state is stored.
    tellChat(call, circle, ban_uid);
    return null;
  },

  'community/group_bansend/cancel_ban': ({ group_id, ban_uid }, call) => {
    const { db, now } = call;
    const circle = ledGroup(call, group_id);
    db.transaction(() => {
      // A mute that has already run out is not touched, and nobody is told that it ended.
      const { changes } = db.run(
        'UPDATE group_members SET mute_end_at = NULL WHERE group_id = ? AND uid = ? AND mute_end_at > ?',
        group_id,
        ban_uid,
        now,
      );
      const notice = { type: '8', audit_type: circleEvents.unmuted } as const;
      if (changes) notify(call, { ...notice, to: ban_uid, from: circle.uid, group_id });
    });
    tellChat(call, circle, ban_uid);
    return null;
  },
};

export const groupMemberHandlers: HandlersOf<typeof groupMember> = {
  ...roleTaskHandlers,

  'community/group_member/remove': ({ group_id, uid }, call) => {
    const { db } = call;
    db.transaction(() => {
      const circle = ledGroup(call, group_id);
      // Read before the removal, because the notice to the owner depends on the subscription in
      // this row.
      const member = ledMember(call, circle, uid);
      // Somebody already gone is no error: a repeated request ends here, without another refund or
      // notice.
      if (!member) return;
      removeMember(call, group_id, uid);
      const coins = refund(call, group_id, uid);
      const what = coins
        ? ({ type: '8', audit_type: circleEvents.removed_and_refunded, coins } as const)
        : ({ type: 'administrator_ban_me', audit_type: memberMeasures.removed } as const);
      notify(call, { ...what, to: uid, from: circle.uid, group_id });
      // The owner sees the refund as a loss, 25 coins back as -25, and as sender whoever did it.
      // The removed member gets the owner as sender instead.
      const loss = { type: '8', audit_type: circleEvents.payer_removed, about_uid: uid, coins: -coins } as const;
      if (member.subscription_type) notify(call, { ...loss, to: circle.uid, from: call.user(), group_id });
    });
    return null;
  },

  'community/group_member/set_admin': ({ group_id, uid, is_admin }, call) => {
    const { db, now } = call;
    db.transaction(() => {
      const circle = ownGroup(call, group_id);
      const member = memberOf(db, group_id, uid);
      if (!member) throw noMember();
      if (uid === circle.uid) throw refusal('圈主就是管理员', '圈主就是管理員', 'The owner is already an admin');
      if (member.is_admin === is_admin) return;
      // Admins can't be muted, so a running mute has to end before the promotion. One that has run
      // out doesn't count.
      const isMuted = db.get(
        'SELECT 1 FROM group_members WHERE group_id = ? AND uid = ? AND mute_end_at > ?',
        group_id,
        uid,
        now,
      );
      if (isMuted) throw refusal('请先解除禁言', '請先解除禁言', 'Unmute this member first');
      db.run('UPDATE group_members SET is_admin = ? WHERE group_id = ? AND uid = ?', is_admin, group_id, uid);
      const audit_type = is_admin === '1' ? circleEvents.made_administrator : circleEvents.no_longer_administrator;
      notify(call, { type: '8', audit_type, to: uid, from: circle.uid, group_id });
    });
    return null;
  },
};

/** Until when the viewer may write nothing under a post of his circle; undefined when he may. */
export function muteUnder({ db, now, viewer = 0 }: Call, postId: number): number | undefined {
  // A post can be in several circles; the latest end among the viewer's memberships decides, so a
  // mute in one of them is enough.
  const end = db.count(
    'SELECT MAX(mute_end_at) FROM post_groups JOIN group_members USING (group_id) WHERE post_id = ? AND uid = ?',
    postId,
    viewer,
  );
  // At the second of the end itself the viewer may write again.
  return end > now ? end : undefined;
}

/**
 * To be called before something is written under a post: it throws during a mute and otherwise
 * does nothing.
 */
export function refuseMuted(call: Call, postId: number): void {
  const end = muteUnder(call, postId);
  if (end) throw muted(call, end);
}
