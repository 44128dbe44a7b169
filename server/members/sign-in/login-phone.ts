/*
 * Handles what hangs on an SMS code: sending one, opening an account with it, and replacing a
 * forgotten password. Registering takes one request after the code has come. A reset takes two:
 * the code is checked first and leaves a row in `password_grants` for this device and number,
 * which the new password then uses up. Since a code or a grant works once, each step also looks
 * for signs that it is the repeat of a request that had already succeeded, and answers that as a
 * success.
 */
import type { login } from '../../../contract/members/login.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { minute } from '../../base/durations.ts';
import { Refusal } from '../../base/refusal.ts';
import { useProof } from '../../base/sign-in/captcha-proof.ts';
import { hashPassword } from '../../base/sign-in/passwords.ts';
import type { UserRow } from '../../base/users.ts';
import { comeByInvitation } from '../rewards/invitation_code.ts';
import {
  knowInstall,
  openAccount,
  opensAccount,
  ownAttempts,
  ownerHere,
  refuseUnfitPasswords,
  signIn,
  signOutEverywhere,
  userOfPhone,
} from './login-accounts.ts';
import { type Phone, phoneOf, sendCode, type SmsPurpose, useCode } from './sms.ts';

const grantValidFor = 10 * minute;
/**
 * `satisfies` checks the words against SmsPurpose, while the wider type lets `includes` take
 * whatever string a client sends.
 */
const purposes: readonly string[] = ['register', 'forget_password'] satisfies SmsPurpose[];

/** What the owner of a phone number may do with an SMS code: open an account, or set a new password. */
export const phoneHandlers = {
  /** Says nothing about who has an account: only the owner of the phone learns that, with the code. */
  'members/login/sms_verification_code': (body, call) => {
    const purpose = body.send_for as SmsPurpose;
    // The cast above checks nothing at run time. Other purposes, such as 'change_phone', are
    // refused here and have handlers of their own elsewhere.
    if (!purposes.includes(purpose))
      throw new Refusal(['请求无法识别', '請求無法識別', "This request wasn't understood"], '98');
    useProof(call, body);
    sendCode(call, phoneOf(body.area_code, body.phone_number), purpose);
    return null;
  },

  'members/login/register': async (body, call) => {
    refuseUnfitPasswords(body.password1, body.password2);
    if (body.agree !== '1') {
      throw new Refusal(['请先同意用户协议', '請先同意用戶協議', 'Please accept the user agreement first']);
    }
    const phone = phoneOf(body.area_code, body.phone_number);
    const owner = ownerHere(call, phone);
    // A repeated registration ends here: the account exists and the password opens it. This has to
    // come before useCode, because the first request has used up the code.
    if (owner && (await opensAccount(call, owner, body.password1))) return signIn(call, owner.uid);
    if (owner) throw registered();
    // Hashing is awaited before the code is used. From useCode to openAccount nothing waits, so no
    // other request of this process can take the number in between.
    const password = await hashPassword(body.password1);
    useCode(call, phone, 'register', body.verification_code);
    if (userOfPhone(call, phone)) throw registered();
    const uid = openAccount(call, phone, password);
    comeByInvitation(call, uid, body.invitation_code);
    return signIn(call, uid);
  },

  'members/login/check_verification_code': (body, call) => {
    const phone = phoneOf(body.area_code, body.phone_number);
    try {
      useCode(call, phone, 'forget_password', body.verification_code);
    } catch (refusal) {
      // It was used up by a try whose answer got lost. What it proved still holds.
      if (isGranted(call, phone)) return null;
      throw refusal;
    }
    // Told after the code has proved the phone, so nobody else learns whether the number has an
    // account.
    if (!userOfPhone(call, phone)) {
      throw new Refusal(['该手机号尚未注册', '該手機號碼尚未註冊', "There's no account with this number"]);
    }
    // The new grant takes the place of an older one, and its ten minutes start afresh.
    forgetGrant(call, phone);
    call.db.insert('password_grants', { device: call.device, ...phone, granted_at: call.now });
    return null;
  },

  'members/login/do_forget_password': async (body, call) => {
    refuseUnfitPasswords(body.password1, body.password2);
    // Hashed ahead of the transaction, whose callback runs without waiting.
    const password = await hashPassword(body.password1);
    const phone = phoneOf(body.area_code, body.phone_number);
    const isSet = call.db.transaction(() => {
      // The grant is deleted as it is checked, so it sets one password at most.
      const user = forgetGrant(call, phone) ? userOfPhone(call, phone) : undefined;
      if (user) setPassword(call, user, password);
      return !!user;
    });
    if (isSet) return null;
    // Without a grant this may be a repeat whose first answer got lost. If the new password
    // already opens the account, there is nothing left to do.
    const owner = ownerHere(call, phone);
    if (!owner || !(await opensAccount(call, owner, body.password1))) throw notProved();
    return null;
  },
} satisfies Partial<HandlersOf<typeof login>>;

/** Nobody is signed in with the old one any more, and wrong tries are forgotten. */
function setPassword(call: Call, { uid, area_code, phone, username }: UserRow, password: string): void {
  call.db.run('UPDATE users SET password = ? WHERE uid = ?', password, uid);
  // The first key has the form that do_login builds for a phone, such as "+86 1380013". Both must
  // change together, or old failures stay.
  const accounts = [`${area_code} ${phone}`, username ?? '', ownAttempts(call, uid)];
  call.db.run('DELETE FROM login_failures WHERE account IN (?, ?, ?)', ...accounts);
  signOutEverywhere(call, uid);
  knowInstall(call, uid);
}

/**
 * The limit itself is outside: a grant given at 12:00 no longer holds at 12:10.
 */
const isGranted = ({ db, device, now }: Call, { area_code, phone }: Phone): boolean =>
  !!db.get(
    'SELECT 1 FROM password_grants WHERE device = ? AND area_code = ? AND phone = ? AND granted_at > ?',
    device,
    area_code,
    phone,
    now - grantValidFor,
  );

/** True when this device had proved the phone and its time was not over. */
function forgetGrant(call: Call, phone: Phone): boolean {
  // Asked before the delete, which removes an expired row too and so couldn't tell whether the
  // grant still held.
  const wasGranted = isGranted(call, phone);
  const values = [call.device, phone.area_code, phone.phone];
  call.db.run('DELETE FROM password_grants WHERE device = ? AND area_code = ? AND phone = ?', ...values);
  return wasGranted;
}

const registered = () =>
  new Refusal([
    '该手机号已注册，请直接登录',
    '該手機號碼已註冊，請直接登入',
    'This number already has an account. Please log in.',
  ]);

const notProved = () =>
  new Refusal([
    '请先用短信验证码验证手机号',
    '請先用簡訊驗證碼驗證手機號碼',
    'Please verify your phone number with an SMS code first',
  ]);
