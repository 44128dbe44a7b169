import type { TradeMessageType } from '../../contract/common/message.ts';
import { noticeComment } from '../community/tell-comment.ts';
import type { Database } from '../db/database.ts';
import { notify } from '../notices.ts';

const hour = 3600;
const day = 24 * hour;
/** The accounts to sign in with; nobody reads the notices of the others. */
const readers = '(1001, 1002, 1003, 1004)';
const [xiaoman, zhixia, yiming] = [1001, 1002, 1003] as const;

/** What has happened to the accounts to sign in with: told from the posts and people that are there. */
export function seedNotices(db: Database, now: number): void {
  tellComments(db, now);
  tellMoney(db, now);
  tellFollows(db);
  tellGroups(db, now);
  db.run('UPDATE notices SET read = 1 WHERE sent_at < ?', now - 3 * hour);
  seedSystemMessages(db, now);
  seedTradeNotices(db, now);
}

function tellComments(db: Database, now: number): void {
  const comments = db.all<{ id: number; added_at: number }>(
    `SELECT c.id, c.added_at FROM comments c JOIN posts p ON p.id = c.target_id
     WHERE c.added_at > ? AND (p.uid IN ${readers}
       OR EXISTS (SELECT 1 FROM comments a WHERE a.id IN (c.floor_id, c.reply_id) AND a.uid IN ${readers})
       OR EXISTS (SELECT 1 FROM mentions m WHERE m.kind = 'comment' AND m.target_id = c.id AND m.uid IN ${readers}))
     ORDER BY c.added_at, c.id`,
    now - 20 * day,
  );
  for (const { id, added_at } of comments) noticeComment({ db, now: added_at }, id);
  const posts = db.all<{ to: number; from: number; post_id: number; at: number }>(
    `SELECT m.uid AS "to", p.uid AS "from", p.id AS post_id, published_at AS at FROM mentions m
     JOIN posts p ON p.id = target_id WHERE kind = 'community_article' AND m.uid IN ${readers}`,
  );
  for (const { at, ...post } of posts) notify({ db, now: at }, { type: 'send_article_at_me', ...post });
}

function tellMoney(db: Database, now: number): void {
  const tips = db.all<{ to: number; from: number; post_id: number; coins: number; words: string; at: number }>(
    `SELECT p.uid AS "to", t.uid AS "from", post_id, coins, words, tipped_at AS at FROM tips t
     JOIN posts p ON p.id = post_id WHERE p.uid IN ${readers} AND tipped_at > ?`,
    now - 10 * day,
  );
  for (const { at, ...tip } of tips) notify({ db, now: at }, { type: 'reward_me', ...tip });
  const adopted = db.all<{ to: number; from: number; post_id: number; comment_id: number; coins: number; at: number }>(
    `SELECT c.uid AS "to", p.uid AS "from", p.id AS post_id, c.id AS comment_id, bounty_share AS coins, adopted_at AS at
     FROM comments c JOIN posts p ON p.id = target_id WHERE c.uid IN ${readers} AND adopted_at > 0`,
  );
  for (const { at, ...answer } of adopted) notify({ db, now: at }, { type: 'reward_select_my_reply', ...answer });
}

/** The latest followers of each. */
function tellFollows(db: Database): void {
  const follows = db.all<{ to: number; from: number; at: number }>(
    `SELECT * FROM (SELECT followed_uid AS "to", uid AS "from", followed_at AS at,
       ROW_NUMBER() OVER (PARTITION BY followed_uid ORDER BY followed_at DESC) AS place FROM follows)
     WHERE "to" IN ${readers} AND place <= 4`,
  );
  for (const { to, from, at } of follows) notify({ db, now: at }, { type: 'attention_me', to, from });
}

function tellGroups(db: Database, now: number): void {
  const group = (name: string) =>
    db.get<{ group_id: number; from: number }>(
      'SELECT id AS group_id, uid AS "from" FROM groups WHERE name = ?',
      name,
    ) ?? { group_id: 0, from: 0 };
  const ago = (hours: number) => ({ db, now: now - hours * hour });
  notify(ago(60), { type: 'group_join_apply_agree', to: xiaoman, ...group('定投打卡群') });
  notify(ago(200), { type: 'group_join_apply_reject', to: xiaoman, ...group('期权慢慢来') });
  notify(ago(6), { type: 'group_join_apply_add', to: zhixia, ...group('宏观早餐会'), from: 1505 });
  notify(ago(90), { type: 'group_join_apply_add', to: yiming, ...group('黄金日内交流圈'), from: 1509 });
  notify(ago(900), {
    type: 'group_join_create',
    to: zhixia,
    group_id: group('宏观早餐会').group_id,
    from: 1601,
    words: '已通过审核，可以邀请成员了',
  });
  const news = db.all<{ from: number; group_id: number; post_id: number; at: number }>(
    `SELECT p.uid AS "from", group_id, p.id AS post_id, published_at AS at FROM post_groups JOIN posts p ON p.id = post_id
     JOIN group_members m USING (group_id) WHERE m.uid = ? AND published_at <= ? ORDER BY published_at DESC LIMIT 5`,
    xiaoman,
    now,
  );
  for (const { at, ...post } of news) notify({ db, now: at }, { type: 'group_article_notice', to: xiaoman, ...post });
}

const announcements: [daysAgo: number, title: string, content: string][] = [
  [0.03, '新版本 2.9.5 已发布', '<p>阅读页支持调整字号，夜间模式的图片更柔和。</p>'],
  [1.1, '元旦期间的交易时间', '<p>1 月 1 日外汇与贵金属提前休市，1 月 4 日恢复正常。节日前后点差可能扩大。</p>'],
  [6, '年度总决赛开赛', '<p>二十四位选手，三周时间。战报每天 22:00 更新，在话题 #第一届年度总决赛# 里可以看到。</p>'],
  [19, '社区公约更新', '<p>新增一条：晒单请同时晒出亏损的那几张。我们相信这会让大家更早成为更好的交易者。</p>'],
  [44, '系统维护通知', '<p>周日 02:00 至 04:00 充值和提现暂停服务，其他功能不受影响。</p>'],
];

function seedSystemMessages(db: Database, now: number): void {
  for (const [daysAgo, title, content] of announcements.toReversed()) {
    db.insert('system_messages', { title, content, published_at: now - Math.round(daysAgo * day) });
  }
  db.run(
    `INSERT INTO system_readings (message_id, uid)
     SELECT id, uid FROM system_messages, users WHERE uid IN ${readers} AND published_at < ?`,
    now - day,
  );
}

const trades: [hoursAgo: number, type: TradeMessageType][] = [
  [3, 'trade_close_success'],
  [7, 'trade_open_success'],
  [31, 'trade_close_success_by_user'],
  [33, 'trade_close'],
  [52, 'trade_open'],
  [54, 'trade_open_fail'],
  [80, 'trade_close_fail'],
  [101, 'un_follow_SYMBOL'],
  [103, 'un_follow_UFL'],
  [128, 'un_follow_FTP_buy'],
  [130, 'un_follow_FTP_sell'],
  [190, 'trade_server_error'],
  [260, 'followed_order_begin'],
  [400, 'cancel_follow_order'],
];

/** Of the reader who follows a trader's orders. */
function seedTradeNotices(db: Database, now: number): void {
  for (const [hoursAgo, type] of trades.toReversed()) {
    const notice = { uid: xiaoman, from_uid: yiming, type, read: hoursAgo < 10 ? 0 : 1 };
    db.insert('trade_notices', { ...notice, follow_order_id: '88120', sent_at: now - hoursAgo * hour });
  }
}
