import type { login } from '../../../contract/members/login.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { minute } from '../../base/durations.ts';
import { Refusal } from '../../base/refusal.ts';
import { useProof } from '../../base/sign-in/captcha-proof.ts';
import { hashPassword } from '../../base/sign-in/passwords.ts';
import { comeByInvitation } from '../rewards/invitation_code.ts';
import { openAccount, refuseUnfitPasswords, signIn, signOutEverywhere, userOfPhone } from './login-accounts.ts';
import { type Phone, phoneOf, sendCode, type SmsPurpose, useCode } from './sms.ts';

const grantValidFor = 10 * minute;
const purposes: readonly string[] = ['register', 'forget_password'] satisfies SmsPurpose[];

/** What the owner of a phone number may do with an SMS code: open an account, or set a new password. */
export const phoneHandlers = {
  /** Says nothing about who has an account: only the owner of the phone learns that, with the code. */
  'members/login/sms_verification_code': (body, call) => {
    const purpose = body.send_for as SmsPurpose;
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
    const password = await hashPassword(body.password1);
    const phone = phoneOf(body.area_code, body.phone_number);
    useCode(call, phone, 'register', body.verification_code);
    if (userOfPhone(call, phone)) {
      throw new Refusal([
        '该手机号已注册，请直接登录',
        '該手機號碼已註冊，請直接登入',
        'This number already has an account. Please log in.',
      ]);
    }
    const uid = openAccount(call, phone, password);
    comeByInvitation(call, uid, body.invitation_code);
    return signIn(call, uid);
  },

  'members/login/check_verification_code': (body, call) => {
    const phone = phoneOf(body.area_code, body.phone_number);
    useCode(call, phone, 'forget_password', body.verification_code);
    if (!userOfPhone(call, phone)) {
      throw new Refusal(['该手机号尚未注册', '該手機號碼尚未註冊', "There's no account with this number"]);
    }
    forgetGrant(call, phone);
    call.db.insert('password_grants', { device: call.device, ...phone, granted_at: call.now });
    return null;
  },

  'members/login/do_forget_password': async (body, call) => {
    refuseUnfitPasswords(body.password1, body.password2);
    const password = await hashPassword(body.password1);
    const phone = phoneOf(body.area_code, body.phone_number);
    call.db.transaction(() => {
      const user = forgetGrant(call, phone) ? userOfPhone(call, phone) : undefined;
      if (!user) throw notProved();
      call.db.run('UPDATE users SET password = ? WHERE uid = ?', password, user.uid);
      const accounts = [`${phone.area_code} ${phone.phone}`, user.username ?? ''];
      call.db.run('DELETE FROM login_failures WHERE account IN (?, ?)', ...accounts);
      signOutEverywhere(call, user.uid);
    });
    return null;
  },
} satisfies Partial<HandlersOf<typeof login>>;

/** True when this device had proved the phone and its time was not over. */
function forgetGrant({ db, device, now }: Call, { area_code, phone }: Phone): boolean {
  const grant = db.get<{ granted_at: number }>(
    'DELETE FROM password_grants WHERE device = ? AND area_code = ? AND phone = ? RETURNING granted_at',
    device,
    area_code,
    phone,
  );
  return grant !== undefined && grant.granted_at > now - grantValidFor;
}

const notProved = () =>
  new Refusal([
    '请先用短信验证码验证手机号',
    '請先用簡訊驗證碼驗證手機號碼',
    'Please verify your phone number with an SMS code first',
  ]);
