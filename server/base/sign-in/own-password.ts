import type { Call } from '../call.ts';
import { Refusal } from '../refusal.ts';
import { userRow } from '../users.ts';
import { isRightPassword } from './password-attempts.ts';

/** Before money moves the user proves that the phone is in his own hands. */
export async function refuseWrongPassword(call: Call, password: string): Promise<void> {
  const uid = call.user();
  const stored = userRow(call.db, uid)?.password ?? null;
  const isRight = await isRightPassword(call, { account: `payments of ${uid}`, password, stored }, [
    '密码错误次数过多，请稍后再试',
    '密碼錯誤次數過多，請稍後再試',
    'Too many wrong passwords, please try again later',
  ]);
  if (!isRight) throw new Refusal(['密码不正确', '密碼不正確', 'Wrong password']);
}
