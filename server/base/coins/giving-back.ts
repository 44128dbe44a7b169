import type { Call } from '../call.ts';
import { house, notify } from '../notices.ts';
import type { CoinReasonName } from './coin-reasons.ts';
import { pay } from './ledger.ts';

type Returned = 'group' | 'question' | 'live_course';

interface Payments {
  reason: Returned & CoinReasonName;
  /** What was paid for. */
  subject: number;
  /** Only what this person has paid. */
  from?: number;
  /** Only what was paid later. */
  since?: number;
}

/** Gives back what was paid for something that doesn't come, each payment once, and tells who got how much. */
export function giveBack(
  { db, now }: Pick<Call, 'db' | 'now'>,
  { reason, subject, from, since = 0 }: Payments,
): { uid: number; coins: number }[] {
  const payments = db.all<{ id: number; uid: number; coins: number }>(
    `SELECT id, from_uid AS uid, amount / 100.0 AS coins FROM coin_moves
     WHERE from_uid IS NOT NULL AND (?1 IS NULL OR from_uid = ?1) AND reason = ?2 AND subject = ?3 AND moved_at > ?4`,
    from ?? null,
    reason,
    String(subject),
    since,
  );
  return payments.filter(({ id, uid, coins }) => {
    const requestId = `${reason} payment ${id} back`;
    return pay(db, now, { to: uid, coins, reason: `${reason}_refund`, subject, requestId });
  });
}

/** The same for what somebody had sold before he closed his account. Whoever has paid hears of it. */
export function giveBackForClosed(
  call: Pick<Call, 'db' | 'now'> & Partial<Pick<Call, 'sockets'>>,
  sold: Omit<Payments, 'from' | 'since'> & { title: string },
): void {
  for (const { uid, coins } of giveBack(call, sold))
    notify(call, { type: 'payment_back', to: uid, from: house, words: sold.title, coins });
}
