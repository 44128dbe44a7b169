import type { Database } from './db/database.ts';
import { Refusal } from './refusal.ts';

interface Payment {
  /** Undefined is the house. */
  from?: number;
  to?: number;
  /** Gold coins, with two decimals at most. */
  coins: number;
  reason: string;
  /** What is paid for. */
  subject?: string | number;
  /** Made by the payer's phone when the dialog opens: a repeated request pays once. */
  requestId: string;
}

const hundredths = (coins: number) => Math.round(coins * 100);

/** The only function that moves gold coins. False when this request has been paid before. */
export function pay(db: Database, now: number, payment: Payment): boolean {
  const { from, to, reason } = payment;
  const requestId = payment.requestId && `${from ?? 'house'}:${payment.requestId}`;
  const amount = hundredths(payment.coins);
  if (!(amount > 0) || Math.abs(amount - payment.coins * 100) > 1e-6 || !requestId) {
    throw new Refusal(['金额不正确', '金額不正確', 'This amount is not possible']);
  }
  if (from === to) throw new Refusal(['不能支付给自己', '不能支付給自己', 'You cannot pay yourself']);
  return db.transaction(() => {
    if (db.get('SELECT 1 FROM coin_moves WHERE request_id = ?', requestId)) return false;
    if (from !== undefined) {
      const { changes } = db.run(
        'UPDATE users SET coins = coins - ? WHERE uid = ? AND coins >= ?',
        amount,
        from,
        amount,
      );
      if (!changes) throw new Refusal(['金币余额不足', '金幣餘額不足', 'You do not have enough gold coins']);
    }
    if (to !== undefined) db.run('UPDATE users SET coins = coins + ? WHERE uid = ?', amount, to);
    db.insert('coin_moves', {
      from_uid: from ?? null,
      to_uid: to ?? null,
      amount,
      reason,
      subject: String(payment.subject ?? ''),
      request_id: requestId,
      moved_at: now,
    });
    return true;
  });
}

/** A balance as the client shows it. */
export const coinText = (amount: number): string => (amount / 100).toFixed(2);
