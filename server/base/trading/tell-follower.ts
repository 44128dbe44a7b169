import type { TradeMessageType } from '../../../contract/common/message.ts';
import type { Market } from './position.ts';

export interface Subscription {
  /** The number that its owner sees. */
  id: number;
  uid: number;
  account_id: number;
  followed_uid: number;
  rules: string;
}

/** Tells somebody a step of a subscription of his. */
export function tellFollower(
  { db, now, sockets }: Market,
  { id, uid, followed_uid }: Pick<Subscription, 'id' | 'uid' | 'followed_uid'>,
  type: TradeMessageType,
): void {
  db.insert('trade_notices', { uid, type, follow_order_id: String(id), from_uid: followed_uid, sent_at: now });
  sockets.send(uid, { action: 'community-notice', group_id: '' });
}
