import { circleEvents, type CircleEvent, memberMeasures } from '../../../contract/common/message.ts';
import { day, hour } from '../../base/durations.ts';
import { notify } from '../../base/notices.ts';
import type { Database } from '../../db/database.ts';

const [xiaoman, zhixia, yiming] = [1001, 1002, 1003] as const;

const loudIn = ['新手村', '总决赛观察团', '外汇早餐', '港股下午茶'];

/** What circles did: how many days ago, to whom, in which one; who else if not its owner, and the coins that moved. */
const events: [daysAgo: number, to: number, circle: string, event: CircleEvent, from?: number, coins?: number][] = [
  [0.04, xiaoman, '宏观早餐会', circleEvents.post_made_essence],
  [1.2, zhixia, '数据手账', circleEvents.member_paid, 1533, 25],
  [3, zhixia, '数据手账', circleEvents.member_refunded, 1507, -68],
  [5, xiaoman, '数据手账', circleEvents.renewed, 0, -25],
  [7, xiaoman, '数据手账', circleEvents.ends_soon],
  [9, xiaoman, '新手村', circleEvents.information_changed],
  [16, xiaoman, '黄金日内交流圈', circleEvents.post_made_notice],
  [22, xiaoman, '年货涨价观察组', circleEvents.dissolved],
  [22, yiming, '年货涨价观察组', circleEvents.dissolved_and_refunded, 0, 30],
  [31, xiaoman, '定投打卡群', circleEvents.no_longer_administrator],
  [48, xiaoman, '定投打卡群', circleEvents.post_pinned],
  [63, xiaoman, '定投打卡群', circleEvents.made_administrator],
  [80, zhixia, '数据手账', circleEvents.full, 1544],
  [95, xiaoman, '老徐的书房', circleEvents.ended],
  [125, xiaoman, '老徐的书房', circleEvents.post_made_preview],
  [140, xiaoman, '期权慢慢来', circleEvents.renewal_failed],
  [210, xiaoman, '晚风量化实验室', circleEvents.removed_and_refunded, 0, 40],
  [320, yiming, '新手村', circleEvents.unmuted],
];
const endsAfter: Partial<Record<CircleEvent, number>> = {
  [circleEvents.renewed]: 28 * day,
  [circleEvents.ends_soon]: 2 * day,
};

/** Every kind of notice that circles send, and every measure, so that each can be looked at. */
export function tellCircles(db: Database, now: number): void {
  const ago = (days: number) => ({ db, now: now - Math.round(days * day) });
  const inCircle = (name: string) => {
    const circle = db.get<{ group_id: number; from: number }>(
      'SELECT id AS group_id, uid AS "from" FROM groups WHERE name = ?',
      name,
    );
    if (!circle) throw new Error(`There is no circle "${name}"`);
    return circle;
  };
  for (const [daysAgo, to, name, event, from, coins] of events) {
    const { now: sentAt } = ago(daysAgo);
    const lasts = endsAfter[event];
    notify(ago(daysAgo), {
      type: '8',
      to,
      ...inCircle(name),
      ...(from && { from }),
      audit_type: event,
      ...(lasts && { end_at: sentAt + lasts }),
      ...(coins && { coins }),
    });
  }
  const loss = { type: '8', audit_type: circleEvents.payer_removed, about_uid: 1544, coins: -25 } as const;
  notify(ago(110), { ...loss, to: zhixia, ...inCircle('数据手账'), from: 1510 });
  // The trader speaks his mind.
  Object.values(memberMeasures).forEach((audit_type, index) => {
    const circle = inCircle(loudIn[index % loudIn.length] as string);
    notify(ago(14 + index * 37), { type: 'administrator_ban_me', to: yiming, ...circle, audit_type });
  });
  notify(ago(2.5), { type: 'group_join_apply_agree', to: xiaoman, ...inCircle('定投打卡群') });
  notify(ago(8.3), { type: 'group_join_apply_reject', to: xiaoman, ...inCircle('期权慢慢来') });
  notify(ago(0.25), { type: 'group_join_apply_add', to: zhixia, ...inCircle('宏观早餐会'), from: 1505 });
  notify(ago(3.7), { type: 'group_join_apply_add', to: yiming, ...inCircle('黄金日内交流圈'), from: 1509 });
  notify(ago(37), { type: 'group_join_create', to: zhixia, ...inCircle('宏观早餐会'), from: 1601 });
  notify(ago(11), { type: 'withdrawal_success', to: zhixia, ...inCircle('数据手账'), from: 1601, coins: 1200 });
  tellPosts(db, now);
  tellRating(db, now, inCircle('宏观早餐会'));
}

/** New posts in the reader's circles. */
function tellPosts(db: Database, now: number): void {
  const posts = db.all<{ from: number; group_id: number; post_id: number; at: number }>(
    `SELECT p.uid AS "from", group_id, p.id AS post_id, published_at AS at FROM post_groups JOIN posts p ON p.id = post_id
     JOIN group_members m USING (group_id) WHERE m.uid = ? AND published_at <= ? ORDER BY published_at DESC LIMIT 5`,
    xiaoman,
    now,
  );
  for (const { at, ...post } of posts) notify({ db, now: at }, { type: 'group_article_notice', to: xiaoman, ...post });
}

/** The owner of a circle thanks the reader for his stars. */
function tellRating(db: Database, now: number, { group_id, from }: { group_id: number; from: number }): void {
  const rated_at = now - 4 * day;
  const rating = { stars: 5, comment: '每天早上第一个打开的圈子，数据讲得比新闻清楚。', rated_at };
  const target_id = db.insert('group_ratings', { group_id, uid: xiaoman, ...rating });
  const reply = { comment_type: 'community_group_rate', target_id, content: '谢谢小满！周三见。' };
  const added_at = rated_at + 3 * hour;
  const comment_id = db.insert('comments', { ...reply, uid: from, added_at });
  notify({ db, now: added_at }, { type: 'group_rate_comment', to: xiaoman, from, group_id, comment_id });
}
