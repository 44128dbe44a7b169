/*
 * Ties trading accounts to users and releases them again. The row of an account exists with or
 * without a user, and its uid says whose it is. To bind, one proves the password and then claims
 * the row in a single conditional update; changing the password or unbinding needs ownership
 * instead. Whenever the tie changes, contest entries, the first account and the user's is_signal
 * have to follow, and they are renewed after the row, from which is_signal is counted.
 */
import type { z } from 'zod';
import type { tradeAccount } from '../../contract/trade/account.ts';
import type { Call } from '../base/call.ts';
import { quitWith, useFirstAccount } from '../base/contests/entries.ts';
import { Refusal } from '../base/refusal.ts';
import { did } from '../base/rewards/deeds.ts';
import { isRightPassword } from '../base/sign-in/password-attempts.ts';
import { hashPassword } from '../base/sign-in/passwords.ts';
import { type AccountRow, ownAccount } from './records.ts';

interface Credentials {
  company_code: string;
  account: string;
  password: string;
}

/** Asks the broker. It says the same of an unknown account and of a wrong password. */
export async function accountAtBroker(
  call: Call,
  { company_code, account, password }: Credentials,
): Promise<AccountRow> {
  call.user();
  const row = call.db.get<AccountRow>(
    'SELECT * FROM trade_accounts WHERE company_code = ? AND account = ?',
    company_code,
    account.trim(),
  );
  // An unknown account is checked too, with nothing stored, so its tries go the same way as those
  // of a known one. The trimmed name keeps added spaces from looking like another account.
  const attempt = { account: `account ${account.trim()} at ${company_code}`, password, stored: row?.password ?? null };
  const isRight = await isRightPassword(call, attempt, [
    '密码错误次数过多，请稍后再试',
    '密碼錯誤次數過多，請稍後再試',
    'Too many wrong passwords, please try again later',
  ]);
  if (!row || !isRight)
    throw new Refusal([
      '平台没有这个账户，或密码不对',
      '平台沒有這個帳戶，或密碼不對',
      'The broker has no such account, or the password is wrong',
    ]);
  return row;
}

/** An account belongs to one person, as long as he is here. He may bind it again with other switches. */
export async function bind(
  call: Call,
  body: z.output<(typeof tradeAccount)['trade/account/bind']['body']>,
): Promise<string> {
  const uid = call.user();
  // The owner read here may be outdated after the wait for the password check, so the update below
  // tests the uid again.
  const { id, uid: owner } = await accountAtBroker(call, { ...body, company_code: body.trade_company_code });
  const is_signal = body.is_signal === '1' ? '1' : '0';
  // Matters only to the present owner: he alone can take back a publication by binding again.
  if (owner === uid && is_signal === '0') refuseWhileCopied(call, id);
  // Matches if the account is free, already belongs to this user, or belongs to somebody who has
  // closed his user account. When two people bind at once, the second finds the uid of the first
  // and changes no row. A practice account stays marked as simulated whatever the phone says.
  const { changes } = call.db.run(
    `UPDATE trade_accounts SET uid = ?1, is_simulate_account = IIF(is_practice, '1', ?2), is_signal = ?3
     WHERE id = ?4 AND (COALESCE(uid, ?1) = ?1 OR uid IN (SELECT uid FROM users WHERE closed_at IS NOT NULL))`,
    uid,
    body.is_simulate_account === '1' ? '1' : '0',
    is_signal,
    id,
  );
  if (!changes)
    throw new Refusal([
      '这个账户已经被别人绑定了',
      '這個帳戶已經被別人綁定了',
      'Somebody else has already linked this account',
    ]);
  renewSignal(call, uid);
  // Of somebody who has closed his account here.
  if (owner !== uid) quitWith(call.db, id, call.now);
  useFirstAccount(call.db, uid, call.now);
  did(call, 'account');
  return String(id);
}

/**
 * Throws if a running subscription copies this account; ended ones don't count.
 */
function refuseWhileCopied({ db }: Call, id: number): void {
  if (db.get(`SELECT 1 FROM follow_orders WHERE status = '1' AND followed_account_id = ?`, id))
    throw new Refusal([
      '还有人在跟这个账户的单，暂时不能停止公开',
      '還有人在跟這個帳戶的單，暫時不能停止公開',
      'Others are still copying this account, so it stays published for now',
    ]);
}

const shortestPassword = 6;

/**
 * Replaces the stored hash and nothing else: the account stays with its owner, and the new
 * password is asked for at the next binding.
 */
export async function changePassword(call: Call, id: number, password: string): Promise<void> {
  ownAccount(call, id);
  if (password.length < shortestPassword)
    throw new Refusal(['密码至少要有 6 位', '密碼至少要有 6 位', 'A password has at least 6 characters']);
  call.db.update('trade_accounts', id, { password: await hashPassword(password) });
}

/** The account stays at its broker, for whoever knows its password. */
export function unbind(call: Call, id: number): void {
  const { db } = call;
  ownAccount(call, id);
  // Looks at both sides, the copying and the copied account. A cancelled subscription still blocks
  // as long as one of its copied orders is open.
  const isBusy = db.get(
    `SELECT 1 FROM follow_orders f WHERE ?1 IN (account_id, followed_account_id) AND (status = '1' OR EXISTS
       (SELECT 1 FROM trade_orders o WHERE o.follow_order_id = f.id AND close_at IS NULL))`,
    id,
  );
  if (isBusy)
    throw new Refusal([
      '这个账户还有进行中的跟单，结束以后才能删除',
      '這個帳戶還有進行中的跟單，結束以後才能刪除',
      'This account is still copying trades. You can delete it once that has ended',
    ]);
  db.run(`UPDATE trade_accounts SET uid = NULL, is_signal = '0' WHERE id = ?`, id);
  quitWith(db, id, call.now);
  useFirstAccount(db, call.user(), call.now);
  // Has to come after the update: before it, this account would still count as published.
  renewSignal(call, call.user());
}

/** Whoever has a published account sends signals. */
const renewSignal = ({ db }: Call, uid: number) =>
  db.run(
    `UPDATE users SET is_signal = EXISTS (SELECT 1 FROM trade_accounts a WHERE a.uid = users.uid AND a.is_signal = '1')
     WHERE uid = ?`,
    uid,
  );
