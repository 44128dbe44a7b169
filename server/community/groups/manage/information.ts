/*
 * Saves the owner's changes to a circle, and lets a member set the renewal of a membership and
 * read a personal card. An update builds a row of new or current values, compares it with the
 * stored circle and writes what differs. Paid circles take prices there and free ones take
 * questions. Members who accept notices hear of the change.
 */
import { circleEvents } from '../../../../contract/common/message.ts';
import type { groupManage } from '../../../../contract/community/group_manage.ts';
import type { Call, HandlersOf } from '../../../base/call.ts';
import { momentIn } from '../../../base/days.ts';
import { notify } from '../../../base/notices.ts';
import { ownPicture } from '../../../base/uploads.ts';
import type { Value } from '../../../db/database.ts';
import { memberOf } from '../membership.ts';
import type { GroupRow } from '../records.ts';
import { questionsFrom, textsOf, topicFrom } from './creation.ts';
import { feesOf, mergedFees, noPromotion, promotionOf } from './fees.ts';
import { ownGroup, refusal } from './leading.ts';

type Wishes = Parameters<HandlersOf<typeof groupManage>['community/group/update']>[0];

export const informationHandlers = {
  'community/group/update': (wishes, call) => {
    const { db } = call;
    // Reading, writing and notices share a transaction; a refusal on the way leaves the circle as
    // it was.
    db.transaction(() => {
      const circle = ownGroup(call, wishes.group_id);
      // The keys must be column names of groups, since they are compared with the stored row and
      // put into the UPDATE. An empty name or description keeps the current one.
      const row: Record<string, Value> = {
        ...textsOf({
          name: wishes.name || circle.name,
          description: wishes.description || circle.description,
        }),
        topic_type: wishes.topic_type ? topicFrom(wishes.topic_type) : circle.topic_type,
        cover: wishes.cover && wishes.cover !== circle.cover ? ownPicture(call, wishes.cover) : circle.cover,
        privacy_type: ['public', 'private'].includes(wishes.privacy_type) ? wishes.privacy_type : circle.privacy_type,
        ...(circle.pay_type === '1' ? pricesFrom(call, circle, wishes) : questionsOf(circle, wishes)),
      };
      const changes = Object.keys(row).filter((name) => row[name] !== circle[name as keyof GroupRow]);
      // Saving the same values again writes nothing and sends no notices.
      if (!changes.length) return;
      const places = changes.map((name) => `${name} = ?`).join(', ');
      db.run(`UPDATE groups SET ${places} WHERE id = ?`, ...changes.map((name) => row[name] as Value), circle.id);
      // A new cover alone is not announced.
      if (changes.some((name) => name !== 'cover')) tellMembers(call, circle);
    });
    return null;
  },

  'community/group/add_renew': ({ group_id, renew }, call) => {
    const member = memberOf(call.db, group_id, call.user());
    // Covers both somebody who is no member and a member whose membership has no end.
    if (!member?.end_at)
      throw refusal('这个会员不需要续费', '這個會員不需要續費', "This membership doesn't need renewing");
    call.db.run('UPDATE group_members SET renew = ? WHERE group_id = ? AND uid = ?', renew, group_id, member.uid);
    return null;
  },

  'community/group/my_card_group': ({ group_id }, call) => {
    const uid = call.user();
    // The left joins keep a member without posts, with zeros. GROUP BY yields no row at all for a
    // non-member, which the check below needs. Days start at 1: after 90000 seconds the card says
    // 2.
    const card = call.db.get<{ days: number; posts: number; likes: number }>(
      `SELECT CAST((?3 - joined_at) / 86400 AS INTEGER) + 1 AS days, COUNT(p.id) AS posts, COALESCE(SUM(p.likes), 0) AS likes
       FROM group_members m LEFT JOIN post_groups g USING (group_id)
         LEFT JOIN posts p ON p.id = g.post_id AND p.uid = m.uid AND p.deleted_at IS NULL AND p.published_at <= ?3
       WHERE m.group_id = ?1 AND m.uid = ?2 GROUP BY m.uid`,
      group_id,
      uid,
      call.now,
    );
    if (!card) throw refusal('你还不是圈子成员', '你還不是圈子成員', "You aren't a member");
    return { date_num: String(card.days), article_num: String(card.posts), zan_num: String(card.likes) };
  },
} satisfies Partial<HandlersOf<typeof groupManage>>;

/**
 * A price of "0" ends the promotion, a missing one leaves its columns out and so unchanged, and
 * any other is checked against the merged regular price, including one sent in the same request.
 */
function pricesFrom(call: Call, circle: GroupRow, wishes: Wishes): Record<string, Value> {
  const fees = mergedFees(circle, feesOf(wishes));
  const { sales_payvalue: price, btime, etime } = wishes;
  if (price === '0') return { ...fees, ...noPromotion };
  const times = [momentIn(call.timeZone, btime), momentIn(call.timeZone, etime)];
  return price ? { ...fees, ...promotionOf(call, price, fees.payvalue, times) } : { ...fees };
}

function questionsOf(circle: GroupRow, { questions }: Wishes): Record<string, Value> {
  // An empty list still replaces the questions; only a missing one keeps them.
  return { questions: questions ? questionsFrom(questions) : circle.questions };
}

function tellMembers(call: Call, { id: group_id, uid: from }: GroupRow): void {
  const members = call.db.all<{ uid: number }>(
    `SELECT uid FROM group_members WHERE group_id = ? AND accept_notice = '1'`,
    group_id,
  );
  for (const { uid: to } of members)
    notify(call, { type: '8', audit_type: circleEvents.information_changed, to, from, group_id });
}
