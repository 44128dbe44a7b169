import type { Call } from '../../base/call.ts';
import { pay } from '../../base/coins/ledger.ts';
import { Refusal } from '../../base/refusal.ts';
import { withdrawable } from '../contents/profit_count.ts';

const limits = { least: 1000, most: 20_000 };
/** Seconds until a withdrawal is on its way, and the same again until it arrives. */
const step = 60;

/** The coins leave at once. Gives the withdrawal's id. */
export function withdraw(call: Call, bank_card_id: number, value: string): number {
  const { db, now } = call;
  const uid = call.user();
  const coins = Number(value);
  if (!/^\d+$/.test(value) || coins < limits.least || coins > limits.most) {
    throw new Refusal([
      '每次可提现 1,000 到 20,000 金币，取整数',
      '每次可提領 1,000 到 20,000 金幣，取整數',
      'You can withdraw 1,000 to 20,000 whole gold coins at a time',
    ]);
  }
  if (coins > withdrawable(call)) {
    throw new Refusal(['超过了可提现的金币', '超過了可提領的金幣', "That's more than you can withdraw"]);
  }
  const id = db.insert('withdrawals', { uid, bank_card_id, coins, asked_at: now });
  pay(db, now, { from: uid, coins, reason: 'withdrawal', subject: id, requestId: `withdrawal ${id}` });
  return id;
}

/** Moves withdrawals on. Cards that end in 0000 take no money: it comes back, once. */
export function settleWithdrawals({ db, now }: Pick<Call, 'db' | 'now'>): void {
  const due = db.all<{ id: number; uid: number; coins: number; status: string; num: string }>(
    `SELECT w.id, w.uid, coins, status, num FROM withdrawals w JOIN bank_cards c ON c.id = bank_card_id
     WHERE status = '1' AND asked_at <= ?1 OR status = '2' AND asked_at <= ?2`,
    now - step,
    now - 2 * step,
  );
  for (const { id, uid, coins, status, num } of due) {
    const hasFailed = status === '2' && num === '0000';
    db.transaction(() => {
      db.update('withdrawals', id, { status: status === '1' ? '2' : hasFailed ? '4' : '3' });
      if (!hasFailed) return;
      pay(db, now, { to: uid, coins, reason: 'withdrawal_back', subject: id, requestId: `withdrawal ${id} back` });
    });
  }
}
