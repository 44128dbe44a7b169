/*
 * Signs members in by username or phone number, signs them out, and joins these handlers with
 * those for phones and institutions into one table. A login finds the account, has opensAccount
 * judge the password and then opens a session with signIn. A logout deletes the session and
 * disconnects its socket.
 */
import type { login } from '../../../contract/members/login.ts';
import type { HandlersOf } from '../../base/call.ts';
import { Refusal } from '../../base/refusal.ts';
import { useProof } from '../../base/sign-in/captcha-proof.ts';
import type { UserRow } from '../../base/users.ts';
import { opensAccount, signIn, userOfPhone } from './login-accounts.ts';
import { institutionLoginHandlers } from './login-institution.ts';
import { phoneHandlers } from './login-phone.ts';
import { closeSession } from './sessions.ts';
import { phoneOf } from './sms.ts';

export const loginHandlers: HandlersOf<typeof login> = {
  'members/login/do_login': async (body, call) => {
    const phone = phoneOf(body.area_code, body.phone_number);
    const isMobile = body.login_type === 'mobile';
    const named = isMobile ? `${phone.area_code} ${phone.phone}` : body.username.trim();
    const user = isMobile
      ? userOfPhone(call, phone)
      : call.db.get<UserRow>('SELECT * FROM users WHERE username = ? AND closed_at IS NULL', named);
    useProof(call, body);
    // Called even when no account was found, with the name that was typed. An unknown name and a
    // wrong password then get the same answer.
    const isRight = await opensAccount(call, user, body.password, named);
    if (!user || !isRight) {
      throw new Refusal(['账号或密码不正确', '帳號或密碼不正確', 'Wrong account name or password']);
    }
    return signIn(call, user.uid);
  },

  'members/login/logout': (_body, call) => {
    const uid = call.user();
    const secretKey = closeSession(call.db, call.token);
    // closeSession returns no key if the session was gone already, and then no socket is told to
    // leave.
    if (secretKey) call.world.sockets.leaveSession(uid, secretKey);
    return null;
  },

  ...phoneHandlers,
  ...institutionLoginHandlers,
};
