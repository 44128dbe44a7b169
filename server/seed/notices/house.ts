/*
 * Plants two separate kinds of messages: announcements from the house, with marks for who has read
 * them, and notices about copied trades. The second kind is derived from the reader's rows in
 * `follow_orders` and the traders' rows in `trade_orders`, so both tables have to be filled before
 * `seedTradeNotices` runs. Users have to be there before `seedSystemMessages` marks anything as
 * read.
 */
import type { FollowRule } from '../../../contract/trade/follow_order.ts';
import { day, hour } from '../../base/durations.ts';
import type { Message } from '../../base/refusal.ts';
import type { Position } from '../../base/trading/position.ts';
import { ruleAgainst } from '../../base/trading/rules.ts';
import type { Database } from '../../db/database.ts';

const xiaoman = 1001;

/**
 * Newest first. Each text comes in simplified Chinese, traditional Chinese and English, in this
 * order.
 */
const announcements: { daysAgo: number; title: Message; content: Message }[] = [
  {
    daysAgo: 0.03,
    title: ['新版本 2.9.5 已发布', '新版本 2.9.5 已發布', 'Version 2.9.5 is here'],
    content: [
      '<p>阅读页支持调整字号，夜间模式的图片更柔和。</p>',
      '<p>閱讀頁支援調整字型大小，夜間模式的圖片更柔和。</p>',
      '<p>Choose the text size of what you read. Pictures are easier on the eyes at night.</p>',
    ],
  },
  {
    daysAgo: 1.1,
    title: ['节假日照常交易', '節假日照常交易', 'Trading goes on over the holidays'],
    content: [
      '<p>外汇与贵金属在节假日和周末照常报价，跟单也不停。成交清淡时点差会扩大。</p>',
      '<p>外匯與貴金屬在節假日和週末照常報價，跟單也不停。成交清淡時點差會擴大。</p>',
      '<p>Forex and metals are quoted on holidays and on weekends, too, and copying goes on. Spreads widen when few people trade.</p>',
    ],
  },
  {
    daysAgo: 8,
    title: ['年度总决赛开赛', '年度總決賽開賽', 'The annual final has begun'],
    content: [
      '<p>二十七位选手，三周时间。战报每天 22:00 更新，在话题 #第一届年度总决赛# 里可以看到。</p>',
      '<p>二十七位選手，三週時間。戰報每天 22:00 更新，在話題 #第一届年度总决赛# 裡可以看到。</p>',
      '<p>Twenty-seven traders, three weeks. Results come at 22:00 every day, under the topic #第一届年度总决赛#.</p>',
    ],
  },
  {
    daysAgo: 19,
    title: ['社区公约更新', '社群公約更新', 'A new line in the house rules'],
    content: [
      '<p>新增一条：晒单请同时晒出亏损的那几张。我们相信这会让大家更早成为更好的交易者。</p>',
      '<p>新增一條：曬單請同時曬出虧損的那幾張。我們相信這會讓大家更早成為更好的交易者。</p>',
      '<p>If you show your winning trades, show the losing ones, too. We believe it makes all of us better traders sooner.</p>',
    ],
  },
  {
    daysAgo: 44,
    title: ['系统维护通知', '系統維護通知', 'Maintenance on Sunday'],
    content: [
      '<p>周日 02:00 至 04:00 充值和提现暂停服务，其他功能不受影响。</p>',
      '<p>週日 02:00 至 04:00 儲值和提領暫停服務，其他功能不受影響。</p>',
      '<p>Top-ups and withdrawals pause from 02:00 to 04:00. Everything else goes on.</p>',
    ],
  },
];

/** Whoever has signed in before has read the older ones; `readers` is SQL. */
export function seedSystemMessages(db: Database, now: number, readers: string): void {
  // Inserted from the oldest to the newest, so that the order of the rows follows time.
  // `toReversed` copies, which leaves the constant as it is.
  for (const { daysAgo, title, content } of announcements.toReversed()) {
    const texts = { title: JSON.stringify(title), content: JSON.stringify(content) };
    db.insert('system_messages', { ...texts, published_at: now - Math.round(daysAgo * day) });
  }
  // Pairs each message older than a day with each of the readers. The one from 1.1 days ago counts
  // as read, the one from 0.03 days ago doesn't. `readers` becomes part of the statement, so it
  // has to be valid after IN, such as a list in parentheses.
  db.run(
    `INSERT INTO system_readings (message_id, uid)
     SELECT id, uid FROM system_messages, users WHERE uid IN ${readers} AND published_at < ?`,
    now - day,
  );
}

/**
 * A row of `follow_orders`, with the columns used here. `rules` is JSON text and is parsed in
 * `latestTrades`.
 */
interface Followed extends Record<'id' | 'followed_uid' | 'followed_account_id' | 'begin_at' | 'end_at', number> {
  rules: string;
  status: string;
}

/** Of the reader who follows a trader's orders: how his subscriptions began and ended, and the latest trades. */
export function seedTradeNotices(db: Database, now: number): void {
  const notices = db
    .all<Followed>('SELECT * FROM follow_orders WHERE uid = ?', xiaoman)
    .flatMap((order) => {
      // Only status '1' brings trades. With any other, the order tells just its beginning and its
      // cancellation, dated `end_at`.
      const since =
        order.status === '1' ? latestTrades(db, order) : [{ type: 'cancel_follow_order', sent_at: order.end_at }];
      const steps = [{ type: 'followed_order_begin', sent_at: order.begin_at }, ...since];
      return steps.map((step) => ({ ...step, from_uid: order.followed_uid, follow_order_id: String(order.id) }));
    })
    .sort((one, other) => one.sent_at - other.sent_at);
  // Sorted by time over all orders, so that notices of different traders mix. Those older than ten
  // hours are already read.
  for (const notice of notices)
    db.insert('trade_notices', { ...notice, uid: xiaoman, read: notice.sent_at < now - 10 * hour ? 1 : 0 });
}

/**
 * `close_at` decides: once it is known not to be null, the compiler knows that `close_price` is a
 * number.
 */
type Traded = Position & { open_at: number } & ({ close_at: null } | Record<'close_at' | 'close_price', number>);

/** What the trader has opened of late: copied with its end, or kept out by a rule. */
function latestTrades(db: Database, { followed_account_id, begin_at, rules }: Followed) {
  // Trades opened before the subscription began are not the follower's, so they stay out.
  const trades = db.all<Traded>(
    'SELECT * FROM trade_orders WHERE account_id = ? AND open_at > ? ORDER BY open_at DESC LIMIT 9',
    followed_account_id,
    begin_at,
  );
  return trades.flatMap((trade) => {
    const { symbol, direction, lots, open_price, open_at } = trade;
    const told = { symbol, direction, lots };
    // A broken rule gives the type of the notice itself; without one, the trade counts as opened.
    const against = ruleAgainst(JSON.parse(rules) as FollowRule[], trade);
    const opened = { ...told, type: against ?? 'trade_open_success', price: open_price, sent_at: open_at };
    // A trade kept out by a rule gets one notice even if the trader has closed it since, as the
    // follower never held it. A copied trade that is closed gets two, so nine trades make 9 to 18
    // notices.
    if (against || trade.close_at === null) return [opened];
    return [opened, { ...told, type: 'trade_close_success', price: trade.close_price, sent_at: trade.close_at }];
  });
}
