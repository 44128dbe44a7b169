import type { TradeMessageType } from '../../../contract/common/message.ts';
import type { Market, Position } from './position.ts';

export interface Subscription {
  /** The number that its owner sees. */
  id: number;
  uid: number;
  account_id: number;
  followed_uid: number;
  rules: string;
}

/** A trade as its notice names it: the price is the one at which it was opened or closed. */
export type ToldTrade = Pick<Position, 'symbol' | 'direction' | 'lots'> & { price: number };

/** Tells somebody a step of a subscription of his, and of which trade. */
export function tellFollower(
  { db, now, sockets }: Market,
  { id, uid, followed_uid }: Pick<Subscription, 'id' | 'uid' | 'followed_uid'>,
  type: TradeMessageType,
  trade?: ToldTrade,
): void {
  db.insert('trade_notices', {
    uid,
    type,
    follow_order_id: String(id),
    from_uid: followed_uid,
    ...trade,
    sent_at: now,
  });
  sockets.send(uid, { action: 'community-notice', group_id: '' });
}
