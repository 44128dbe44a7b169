import type { TradeMessageType } from '../../../contract/common/message.ts';
import type { Database } from '../../db/database.ts';

const hour = 3600;
const day = 24 * hour;
const [xiaoman, yiming] = [1001, 1003] as const;

const announcements: [daysAgo: number, title: string, content: string][] = [
  [0.03, '新版本 2.9.5 已发布', '<p>阅读页支持调整字号，夜间模式的图片更柔和。</p>'],
  [1.1, '元旦期间的交易时间', '<p>1 月 1 日外汇与贵金属提前休市，1 月 4 日恢复正常。节日前后点差可能扩大。</p>'],
  [6, '年度总决赛开赛', '<p>二十四位选手，三周时间。战报每天 22:00 更新，在话题 #第一届年度总决赛# 里可以看到。</p>'],
  [19, '社区公约更新', '<p>新增一条：晒单请同时晒出亏损的那几张。我们相信这会让大家更早成为更好的交易者。</p>'],
  [44, '系统维护通知', '<p>周日 02:00 至 04:00 充值和提现暂停服务，其他功能不受影响。</p>'],
];

/** Whoever has signed in before has read the older ones; `readers` is SQL. */
export function seedSystemMessages(db: Database, now: number, readers: string): void {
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
export function seedTradeNotices(db: Database, now: number): void {
  for (const [hoursAgo, type] of trades.toReversed()) {
    const notice = { uid: xiaoman, from_uid: yiming, type, read: hoursAgo < 10 ? 0 : 1 };
    db.insert('trade_notices', { ...notice, follow_order_id: '88120', sent_at: now - hoursAgo * hour });
  }
}
