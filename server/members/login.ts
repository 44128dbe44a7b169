import { createHmac, timingSafeEqual } from 'node:crypto';
import type { login } from '../../contract/members/login.ts';
import type { Call, HandlersOf } from '../call.ts';
import { Refusal } from '../refusal.ts';
import { isPassword } from './passwords.ts';
import { closeSession, openSession } from './sessions.ts';
import type { UserRow } from './users.ts';

const allowedFailures = 5;
const failuresCountFor = 15 * 60;
const signatureValidFor = 5 * 60;

export const loginHandlers: HandlersOf<typeof login> = {
  'members/login/do_login': async (body, call) => {
    const isMobile = body.login_type === 'mobile';
    const account = isMobile ? `${body.area_code} ${body.phone_number.trim()}` : body.username.trim();
    refuseAfterFailures(call, account);
    const user = isMobile
      ? call.db.get<UserRow>(
          'SELECT * FROM users WHERE area_code = ? AND phone = ? AND closed_at IS NULL',
          body.area_code,
          body.phone_number.trim(),
        )
      : call.db.get<UserRow>('SELECT * FROM users WHERE username = ? AND closed_at IS NULL', account);
    const isRight = await isPassword(body.password, user?.password ?? null);
    if (!user || !isRight) {
      call.db.insert('login_failures', { account, failed_at: call.now });
      throw new Refusal(['账号或密码不正确', '帳號或密碼不正確', 'Account or password is not right']);
    }
    call.db.run('DELETE FROM login_failures WHERE account = ?', account);
    return openSession(call.db, user.uid, call.now);
  },

  'members/login/logout': (_body, call) => {
    call.user();
    closeSession(call.db, call.token);
    return null;
  },

  'members/login/login_institution': (body, call) => {
    const institution = call.db.get<{ id: number; secret: string }>(
      'SELECT id, secret FROM institutions WHERE app_id = ?',
      body.institution_app_id,
    );
    const isFresh = Math.abs(call.now - Number(body.timestamp)) <= signatureValidFor;
    if (!institution || !isFresh || !isSignedBy(institution.secret, body)) {
      throw new Refusal(['机构签名无效', '機構簽名無效', 'The signature of the institution is not valid'], '02');
    }
    const bound = call.db.get<{ uid: number }>(
      'SELECT uid FROM institution_users WHERE institution_id = ? AND institution_user_id = ?',
      institution.id,
      body.institution_user_id,
    );
    if (!bound) throw new Refusal(['账号尚未绑定', '帳號尚未綁定', 'This account is not bound yet']);
    const { token, secret_key } = openSession(call.db, bound.uid, call.now);
    return { token, secret_key };
  },
};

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

type Signed = Record<
  'institution_app_id' | 'institution_user_id' | 'region_code' | 'phone_number' | 'timestamp',
  string
>;

/** What an institution signs: its app id, its user, the phone and the time, joined by "&". */
export const institutionSignature = (secret: string, signed: Signed): string =>
  createHmac('sha256', secret)
    .update(
      [
        signed.institution_app_id,
        signed.institution_user_id,
        signed.region_code,
        signed.phone_number,
        signed.timestamp,
      ].join('&'),
    )
    .digest('hex');

function isSignedBy(secret: string, body: Signed & { institution_sign: string }): boolean {
  const expected = Buffer.from(institutionSignature(secret, body));
  const given = Buffer.from(body.institution_sign);
  return expected.length === given.length && timingSafeEqual(expected, given);
}
