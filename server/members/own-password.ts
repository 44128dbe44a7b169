import type { Call } from '../call.ts';
import { Refusal } from '../refusal.ts';
import { isPassword } from './passwords.ts';
import { userRow } from './users.ts';

const allowedFailures = 5;
const failuresCountFor = 15 * 60;

/** Before money moves the user proves that the phone is in his own hands. */
export async function refuseWrongPassword(call: Call, password: string): Promise<void> {
  const uid = call.user();
  const account = `payments of ${uid}`;
  const failures = call.db.count(
    'SELECT COUNT(*) FROM login_failures WHERE account = ? AND failed_at > ?',
    account,
    call.now - failuresCountFor,
  );
  if (failures >= allowedFailures) {
    throw new Refusal([
      '密码错误次数过多，请稍后再试',
      '密碼錯誤次數過多，請稍後再試',
      'Too many wrong passwords, please try again later',
    ]);
  }
  // Counted before the password is looked at: many guesses at once are as many as one after the other.
  call.db.insert('login_failures', { account, failed_at: call.now });
  if (await isPassword(password, userRow(call.db, uid)?.password ?? null)) {
    call.db.run('DELETE FROM login_failures WHERE account = ?', account);
    return;
  }
  throw new Refusal(['密码不正确', '密碼不正確', 'The password is not right']);
}
