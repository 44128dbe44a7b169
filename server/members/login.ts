/*
 * Signs users in by password and out again, and joins in the handlers for phones and institutions.
 * A login finds the user, refuses if too many failures are on record, takes the proof, notes a
 * failure and only then compares the password. Success deletes the notes and opens the session
 * through `signIn`.
 */
import type { login } from '../../contract/members/login.ts';
import type { Call, HandlersOf } from '../call.ts';
import { useProof } from '../common/captcha.ts';
import { Refusal } from '../refusal.ts';
import { isKnownInstall, signIn, userOfPhone } from './login-accounts.ts';
import { institutionLoginHandlers } from './login-institution.ts';
import { phoneHandlers } from './login-phone.ts';
import { isPassword } from './passwords.ts';
import { closeSession } from './sessions.ts';
import { phoneOf } from './sms.ts';
import type { UserRow } from './users.ts';

const allowedFailures = 5;
const failuresCountFor = 15 * 60;

export const loginHandlers: HandlersOf<typeof login> = {
  'members/login/do_login': async (body, call) => {
    const phone = phoneOf(body.area_code, body.phone_number);
    const isMobile = body.login_type === 'mobile';
    const named = isMobile ? `${phone.area_code} ${phone.phone}` : body.username.trim();
    const user = isMobile
      ? userOfPhone(call, phone)
      : call.db.get<UserRow>('SELECT * FROM users WHERE username = ? AND closed_at IS NULL', named);
    // On an install known for this user failures are counted apart, so wrong tries made elsewhere
    // under the bare name don't lock him out there.
    const account = user && isKnownInstall(call, user.uid) ? `${user.uid} at ${call.installId}` : named;
    refuseAfterFailures(call, account);
    useProof(call, body);
    // Counted before it is looked at: many attempts at once would all find the count as it was.
    call.db.insert('login_failures', { account, failed_at: call.now });
    // An unknown user is compared with null, and gets the same refusal as a wrong password.
    const isRight = await isPassword(body.password, user?.password ?? null);
    if (!user || !isRight) {
      throw new Refusal(['账号或密码不正确', '帳號或密碼不正確', 'Account or password is not right']);
    }
    call.db.run('DELETE FROM login_failures WHERE account = ?', account);
    return signIn(call, user.uid);
  },

  'members/login/logout': (_body, call) => {
    const uid = call.user();
    const secretKey = closeSession(call.db, call.token);
    if (secretKey) call.world.sockets.leaveSession(uid, secretKey);
    return null;
  },

  ...phoneHandlers,
  ...institutionLoginHandlers,
};

/**
 * Five failures within the last 900 seconds refuse the sixth attempt, even with the right
 * password. One exactly 900 seconds old no longer counts.
 */
function refuseAfterFailures(call: Call, account: string): void {
  const since = call.now - failuresCountFor;
  const failures = call.db.count(
    'SELECT COUNT(*) FROM login_failures WHERE account = ? AND failed_at > ?',
    account,
    since,
  );
  if (failures < allowedFailures) return;
  throw new Refusal([
    '尝试次数过多，请稍后再试',
    '嘗試次數過多，請稍後再試',
    'Too many attempts, please try again later',
  ]);
}
