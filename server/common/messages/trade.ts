/*
 * Counts, marks and pages the notices that trade_notices holds for one user. All three queries
 * pass over rows whose sent_at lies after the call's time, so a notice dated ahead is neither
 * counted, marked nor listed before then.
 */
import type { TradeMessage } from '../../../contract/common/message.ts';
import type { Call } from '../../base/call.ts';
import { instruments } from '../../base/trading/market.ts';
import type { ToldTrade } from '../../base/trading/tell-follower.ts';

export const unreadTradeMessages = ({ db, now }: Call, uid: number): number =>
  db.count('SELECT COUNT(*) FROM trade_notices WHERE uid = ? AND read = 0 AND sent_at <= ?', uid, now);

/** Marks one of the user's, or all. */
export const markTradeMessages = ({ db, now }: Call, uid: number, target: number) =>
  db.all<{ id: number }>(
    'UPDATE trade_notices SET read = 1 WHERE uid = ?1 AND read = 0 AND sent_at <= ?2 AND (?3 = 0 OR id = ?3) RETURNING id',
    uid,
    now,
    target,
  );

interface ListQuery {
  page: number;
  pageSize: number;
  /** "" for all subscriptions. */
  follow_order_id: string;
}

type Row = TradeMessage & { [Member in keyof ToldTrade]: ToldTrade[Member] | null };

/**
 * Pages start at 1: page 3 with a pageSize of 20 skips 40 rows. The id settles the order of
 * notices sent at the same moment, which keeps pages consistent with one another.
 */
export const tradeMessagePage = (call: Call, query: ListQuery): TradeMessage[] => {
  const rows = call.db.all<Row>(
    `SELECT CAST(n.id AS TEXT) AS id, n.type, CAST(read AS TEXT) AS read, follow_order_id,
       CAST(sent_at AS TEXT) AS create_time, u.avatar AS mzqheadimg, symbol, direction, lots, price
     FROM trade_notices n JOIN users u ON u.uid = n.from_uid
     WHERE n.uid = ?1 AND sent_at <= ?2 AND ?3 IN ('', follow_order_id)
     ORDER BY sent_at DESC, n.id DESC LIMIT ?4 OFFSET ?5`,
    call.user(),
    call.now,
    query.follow_order_id,
    query.pageSize,
    (query.page - 1) * query.pageSize,
  );
  return rows.map(({ symbol, direction, lots, price, ...message }) => {
    // A notice that lacks part of its trade goes out without an order. Lots and price are compared
    // with null, so a 0 still passes.
    if (!symbol || lots === null || price === null) return message;
    const order_direction = direction ? 'sell' : 'buy';
    const { digits } = instruments[symbol];
    return { ...message, order: { symbol, order_direction, lots: lots.toFixed(2), price: price.toFixed(digits) } };
  });
};
