/*
 * Plants what circles tell their members, each notice dated back to when it would have been sent.
 * `tellCircles` walks the `events` table, adds cases that need fields of their own, then lets
 * three helpers build notices from payments, posts and a new rating. Each goes through `notify`
 * with a `now` in the past. Circles, members, coin moves, applications and posts have to be in the
 * database first, as ids and owners are read from there.
 */
import { circleEvents, type CircleEvent, memberMeasures } from '../../../contract/common/message.ts';
import { day, hour } from '../../base/durations.ts';
import { notify } from '../../base/notices.ts';
import type { Database } from '../../db/database.ts';

const [xiaoman, zhixia, yiming] = [1001, 1002, 1003] as const;

/** The first one has removed him. */
const loudIn = ['外汇早餐', '总决赛观察团', '财报共读'];

/** What circles did: how many days ago, to whom, in which one; who else if not its owner, and the coins that moved. */
const events: [daysAgo: number, to: number, circle: string, event: CircleEvent, from?: number, coins?: number][] = [
  [0.04, xiaoman, '宏观早餐会', circleEvents.post_made_essence],
  [3, zhixia, '数据手账', circleEvents.member_refunded, 1570, -68],
  [9, xiaoman, '新手村', circleEvents.information_changed],
  [16, xiaoman, '黄金日内交流圈', circleEvents.post_made_notice],
  [22, xiaoman, '年货涨价观察组', circleEvents.dissolved],
  [22, yiming, '年货涨价观察组', circleEvents.dissolved_and_refunded, 0, 30],
  [31, xiaoman, '定投打卡群', circleEvents.no_longer_administrator],
  [48, xiaoman, '定投打卡群', circleEvents.post_pinned],
  [63, xiaoman, '定投打卡群', circleEvents.made_administrator],
  [55, xiaoman, '老徐的书房', circleEvents.post_made_preview],
  [60, xiaoman, '晚风量化实验室', circleEvents.removed_and_refunded, 0, 38],
  [95, xiaoman, '老徐的书房', circleEvents.ended],
  [98, xiaoman, '老徐的书房', circleEvents.ends_soon],
  [140, xiaoman, '期权慢慢来', circleEvents.renewal_failed],
  [190, yiming, '财报共读', circleEvents.unmuted],
];

/** Every kind of notice that circles send, and every measure, so that each can be looked at. */
export function tellCircles(db: Database, now: number): void {
  // Stands in for the context that `notify` takes, with its clock set back: 0.04 days is about 58
  // minutes before `now`. Rounding keeps the time a whole number.
  const ago = (days: number) => ({ db, now: now - Math.round(days * day) });
  const inCircle = (name: string) => {
    // The aliases are the field names of a notice, so that the row can be spread into one with the
    // circle's owner as sender.
    const circle = db.get<{ group_id: number; from: number }>(
      'SELECT id AS group_id, uid AS "from" FROM groups WHERE name = ?',
      name,
    );
    // A misspelled name stops the seeding here instead of planting a notice without a circle.
    if (!circle) throw new Error(`There is no circle "${name}"`);
    return circle;
  };
  for (const [daysAgo, to, name, event, from, coins] of events) {
    // Order matters: a `from` in the table replaces the owner that `inCircle` gives. 0 or nothing
    // keeps the owner, so 0 fills the place when only coins follow. For `ends_soon`, 98 days ago
    // gives an `end_at` of 95 days ago, just when the same circle's `ended` notice is sent.
    notify(ago(daysAgo), {
      type: '8',
      to,
      ...inCircle(name),
      ...(from && { from }),
      audit_type: event,
      ...(event === circleEvents.ends_soon && { end_at: ago(daysAgo - 3).now }),
      ...(coins && { coins }),
    });
  }
  // This event names two people: `about_uid` here, and the `from` below, which replaces the owner.
  const loss = { type: '8', audit_type: circleEvents.payer_removed, about_uid: 1544, coins: -25 } as const;
  notify(ago(110), { ...loss, to: zhixia, ...inCircle('数据手账'), from: 1542 });
  tellPayments(db);
  const full = inCircle('收盘对账室');
  // Here `from` carries the count of applications, not a uid. It has to follow `...full` below, or
  // the owner's uid would win.
  const from = db.count('SELECT uid FROM group_applications WHERE group_id = ?', full.group_id);
  notify(ago(6), { type: '8', to: yiming, ...full, from, audit_type: circleEvents.full });
  // The trader speaks his mind.
  Object.values(memberMeasures).forEach((audit_type, index) => {
    // Index 0 stays 0, then 1 gives 2, 2 gives 1 and 3 gives 2: the first circle gets the first
    // measure only, and the other two take turns. The notices lie 14, 34, 54 days back, and so on.
    const circle = inCircle(loudIn[index && 1 + (index % 2)] as string);
    notify(ago(14 + index * 20), { type: 'administrator_ban_me', to: yiming, ...circle, audit_type });
  });
  notify(ago(2.5), { type: 'group_join_apply_agree', to: xiaoman, ...inCircle('铜与铝') });
  notify(ago(8.3), { type: 'group_join_apply_reject', to: xiaoman, ...inCircle('债市小屋') });
  // The sender after the spread replaces the owner, whereas the two answers above keep the owner
  // as sender.
  notify(ago(0.25), { type: 'group_join_apply_add', to: zhixia, ...inCircle('宏观早餐会'), from: 1506 });
  notify(ago(0.25), { type: 'group_join_apply_add', to: yiming, ...inCircle('黄金日内交流圈'), from: 1509 });
  notify(ago(140), { type: 'group_join_create', to: zhixia, ...inCircle('宏观早餐会'), from: 1601 });
  notify(ago(11), { type: 'withdrawal_success', to: zhixia, ...inCircle('数据手账'), from: 1601, coins: 1200 });
  tellPosts(db, now);
  tellRating(db, now, inCircle('宏观早餐会'));
}

/** The latest members who have paid, as their owner hears it, and the reader's own renewal. */
function tellPayments(db: Database): void {
  // Grouping leaves one row for each member and circle, dated by the latest payment. `subject` is
  // compared with text, hence the cast. Members who have paid but have no matching coin move drop
  // out of the join.
  const payments = db.all<{ group_id: number; uid: number; to: number; coins: number; at: number; end_at: number }>(
    `SELECT group_id, m.uid, g.uid AS "to", paid AS coins, end_at, MAX(moved_at) AS at
     FROM group_members m JOIN groups g ON g.id = group_id
       JOIN coin_moves ON from_uid = m.uid AND reason = 'group' AND subject = CAST(group_id AS TEXT)
     WHERE paid > 0 AND (m.uid = ? OR g.uid = ?) GROUP BY group_id, m.uid ORDER BY at DESC LIMIT 5`,
    xiaoman,
    zhixia,
  );
  for (const { at, uid, to, coins, end_at, group_id } of payments) {
    // The reader's own payment is told to him, with the coins negative: 30 paid becomes -30. This
    // is checked first, so an owner isn't told of the reader's payment. Others' payments go to the
    // owner as a gain.
    const told =
      uid === xiaoman
        ? { to: uid, from: to, audit_type: circleEvents.renewed, coins: -coins, end_at }
        : { to, from: uid, audit_type: circleEvents.member_paid, coins };
    notify({ db, now: at }, { type: '8', group_id, ...told });
  }
}

/** New posts in the reader's circles. */
function tellPosts(db: Database, now: number): void {
  // Posts whose time of publication is still ahead of `now` are left out.
  const posts = db.all<{ from: number; group_id: number; post_id: number; at: number }>(
    `SELECT p.uid AS "from", group_id, p.id AS post_id, published_at AS at FROM post_groups JOIN posts p ON p.id = post_id
     JOIN group_members m USING (group_id) WHERE m.uid = ? AND published_at <= ? ORDER BY published_at DESC LIMIT 5`,
    xiaoman,
    now,
  );
  // `at` only sets the clock; what remains of the row is already named like the fields of a
  // notice.
  for (const { at, ...post } of posts) notify({ db, now: at }, { type: 'group_article_notice', to: xiaoman, ...post });
}

/** The owner of a circle thanks the reader for his stars. */
function tellRating(db: Database, now: number, { group_id, from }: { group_id: number; from: number }): void {
  const rated_at = now - 4 * day;
  const rating = { stars: 5, comment: '每天早上第一个打开的圈子，数据讲得比新闻清楚。', rated_at };
  // The rating goes in first because the reply points to its id, and the notice in turn needs the
  // reply's id.
  const target_id = db.insert('group_ratings', { group_id, uid: xiaoman, ...rating });
  const reply = { comment_type: 'community_group_rate', target_id, content: '谢谢小满！周三见。' };
  const added_at = rated_at + 3 * hour;
  const comment_id = db.insert('comments', { ...reply, uid: from, added_at });
  notify({ db, now: added_at }, { type: 'group_rate_comment', to: xiaoman, from, group_id, comment_id });
}
