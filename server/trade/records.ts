import type { TradeAccount } from '../../contract/trade/account.ts';
import type { Call } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import { noSuchAccount } from '../base/trading/orders.ts';
import type { Value } from '../db/database.ts';

/** Accounts "a" that fit a condition, the oldest first. */
export const accountsWhere = (call: Call, condition: string, ...values: Value[]): TradeAccount[] =>
  call.db.all<TradeAccount>(
    `SELECT CAST(a.id AS TEXT) AS id, CAST(a.uid AS TEXT) AS user_id, a.company_code AS trade_company_code,
       b.name AS trade_company_name, a.account, a.is_simulate_account, a.is_signal, a.status
     FROM trade_accounts a JOIN brokers b ON b.code = a.company_code WHERE ${condition}`,
    ...values,
  );

export interface AccountRow {
  id: number;
  uid: number | null;
  company_code: string;
  account: string;
  password: string;
  is_signal: '0' | '1';
}

/** One of the viewer's own. */
export function ownAccount(call: Call, id: number): AccountRow {
  const row = call.db.get<AccountRow>('SELECT * FROM trade_accounts WHERE id = ? AND uid = ?', id, call.user());
  if (!row) throw noSuchAccount();
  return row;
}

/** A published one, of somebody who is still here. */
export const signalNamed = ({ db }: Pick<Call, 'db'>, id: number): AccountRow | undefined =>
  db.get<AccountRow>(
    `SELECT a.* FROM trade_accounts a JOIN users u USING (uid) WHERE a.id = ? AND a.is_signal = '1' AND closed_at IS NULL`,
    id,
  );

/** An account whose figures the viewer may see: his own, or a published one. */
export function accountToRead(call: Call, id: number): number {
  const isOpen =
    signalNamed(call, id) ?? call.db.get('SELECT 1 FROM trade_accounts WHERE id = ? AND uid = ?', id, call.viewer ?? 0);
  if (!isOpen) throw noSuchAccount();
  return id;
}

/** What concerns the copiers of a trader is for those who send signals themselves. */
export function refuseReaders(call: Call): void {
  const isSignal = call.db.get(`SELECT 1 FROM users WHERE uid = ? AND is_signal = '1'`, call.user());
  if (!isSignal)
    throw new Refusal([
      '只有交易信号的提供者可以查看',
      '只有交易訊號的提供者可以查看',
      'Only people who publish an account can see this',
    ]);
}
