import type { Database } from '../../db/database.ts';
import { alreadyDone, Refusal } from '../refusal.ts';
import { userRow } from '../users.ts';
import type { CoinReasonName } from './coin-reasons.ts';

interface Payment {
  /** Undefined is the house. */
  from?: number;
  to?: number;
  /** Gold coins, with two decimals at most. */
  coins: number;
  reason: CoinReasonName;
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
  const isWhole = Number.isSafeInteger(amount) && Math.abs(amount - payment.coins * 100) <= 1e-6;
  if (!isWhole || amount <= 0 || !requestId) {
    throw new Refusal(['金额不正确', '金額不正確', "This amount isn't valid"]);
  }
  if (from === to) throw new Refusal(['不能支付给自己', '不能支付給自己', "You can't pay yourself"]);
  const move = { to_uid: to ?? null, amount, reason, subject: String(payment.subject ?? ''), request_id: requestId };
  return db.transaction(() => {
    if (isRepeated(db, move)) return false;
    if (from !== undefined && to !== undefined && !userRow(db, to)) throw hasLeft();
    if (from !== undefined) {
      const { changes } = db.run(
        'UPDATE users SET coins = coins - ? WHERE uid = ? AND coins >= ?',
        amount,
        from,
        amount,
      );
      if (!changes) throw tooFewCoins();
    }
    if (to !== undefined) db.run('UPDATE users SET coins = coins + ? WHERE uid = ?', amount, to);
    db.insert('coin_moves', { ...move, from_uid: from ?? null, moved_at: now });
    return true;
  });
}

/** The code lets a phone offer the way to more. */
const tooFewCoins = () => new Refusal(['金币余额不足', '金幣餘額不足', "You don't have enough gold coins"], '05');

/** What somebody has published stays when he closes his account; nobody would have the coins. The house's own do go back. */
const hasLeft = () =>
  new Refusal([
    '对方已注销账号，不能再付款，没有扣费',
    '對方已註銷帳號，不能再付款，沒有扣費',
    "This person has closed their account. You haven't been charged",
  ]);

interface Move {
  to_uid: number | null;
  amount: number;
  reason: string;
  subject: string;
  request_id: string;
}

/** The same request once more. One that has meanwhile become another payment must not pass for a paid one. */
function isRepeated(db: Database, { to_uid, amount, reason, subject, request_id }: Move): boolean {
  const known = db.get<{ isSame: number }>(
    `SELECT to_uid IS ? AND amount = ? AND reason = ? AND subject = ? AS isSame FROM coin_moves WHERE request_id = ?`,
    to_uid,
    amount,
    reason,
    subject,
    request_id,
  );
  if (known && !known.isSame) throw alreadyDone();
  return !!known;
}

/** What the house still keeps of the payments for a thing: what it has got for these reasons, less what it has passed on. */
export const keptFor = (db: Database, subject: number, ...reasons: CoinReasonName[]): number =>
  db.count(
    `SELECT COALESCE(SUM(amount * ((to_uid IS NULL) - (from_uid IS NULL))), 0) / 100.0 FROM coin_moves
     WHERE subject = ? AND reason IN (SELECT value FROM json_each(?))`,
    String(subject),
    JSON.stringify(reasons),
  );

/** A balance as the client shows it. */
export const coinText = (amount: number): string => (amount / 100).toFixed(2);
