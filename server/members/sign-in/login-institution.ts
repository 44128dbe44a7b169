import { createHmac, timingSafeEqual } from 'node:crypto';
import type { InstitutionSession, login } from '../../../contract/members/login.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { minute } from '../../base/durations.ts';
import { Refusal } from '../../base/refusal.ts';
import { openAccount, ownerHere, signIn, userOfPhone } from './login-accounts.ts';
import { phoneOf, sendCode, useCode } from './sms.ts';

const loginValidFor = 5 * minute;
/** Binding starts with the parameters of the last start, and proves the phone besides. */
const bindingValidFor = 60 * minute;

type Signed = Record<
  'institution_app_id' | 'institution_user_id' | 'region_code' | 'phone_number' | 'timestamp',
  string
>;
type SignedBody = Signed & { institution_sign: string };

/** Logins through the application of an institution, which vouches for its user with a signature. */
export const institutionLoginHandlers = {
  'members/login/login_institution': (body, call) => {
    const institution = institutionOf(body, call, loginValidFor);
    const uid = boundTo(call, institution, body.institution_user_id);
    if (!uid) throw new Refusal(['账号尚未绑定', '帳號尚未綁定', "This account isn't linked yet"]);
    return sessionOf(call, uid);
  },

  'members/login/send_bind_sms': (body, call) => {
    institutionOf(body, call, bindingValidFor);
    sendCode(call, phoneOf(body.region_code, body.phone_number), 'bind_institution');
    return null;
  },

  /** Binds the account of this phone; who has none gets one. */
  'members/login/bind_institution': (body, call) => {
    const institution_id = institutionOf(body, call, bindingValidFor);
    const phone = phoneOf(body.region_code, body.phone_number);
    const owner = ownerHere(call, phone);
    if (owner && owner.uid === boundTo(call, institution_id, body.institution_user_id))
      return sessionOf(call, owner.uid);
    useCode(call, phone, 'bind_institution', body.sms_code);
    return call.db.transaction(() => {
      const uid = userOfPhone(call, phone)?.uid ?? openAccount(call, phone, null);
      const { institution_user_id } = body;
      call.db.run(
        'DELETE FROM institution_users WHERE institution_id = ? AND institution_user_id = ?',
        institution_id,
        institution_user_id,
      );
      call.db.insert('institution_users', { institution_id, institution_user_id, uid });
      return sessionOf(call, uid);
    });
  },
} satisfies Partial<HandlersOf<typeof login>>;

/** The account that an institution's user has here. */
const boundTo = ({ db }: Call, institution: number, user: string): number | undefined =>
  db.get<{ uid: number }>(
    `SELECT b.uid FROM institution_users b JOIN users u ON u.uid = b.uid AND u.closed_at IS NULL
     WHERE b.institution_id = ? AND b.institution_user_id = ?`,
    institution,
    user,
  )?.uid;

function sessionOf(call: Call, uid: number): InstitutionSession {
  const { token, secret_key } = signIn(call, uid);
  return { token, secret_key };
}

/** The id of the institution that signed these parameters not long ago. */
function institutionOf(body: SignedBody, call: Call, validFor: number): number {
  const institution = call.db.get<{ id: number; secret: string }>(
    'SELECT id, secret FROM institutions WHERE app_id = ?',
    body.institution_app_id,
  );
  if (!institution || !isSignedBy(institution.secret, body)) {
    throw new Refusal(['机构签名无效', '機構簽名無效', "The institution's signature isn't valid"], '02');
  }
  const isFresh = Math.abs(call.now - Number(body.timestamp)) <= validFor;
  if (!isFresh) {
    throw new Refusal(
      [
        '授权已过期，请从合作应用重新打开',
        '授權已過期，請從合作的 App 重新打開',
        'Your authorization has expired. Please open this again from the partner app.',
      ],
      '02',
    );
  }
  return institution.id;
}

const partsOf = (signed: Signed): string[] => [
  signed.institution_app_id,
  signed.institution_user_id,
  signed.region_code,
  signed.phone_number,
  signed.timestamp,
];

/** What an institution signs: its app id, its user, the phone and the time, joined by "&". */
export const institutionSignature = (secret: string, signed: Signed): string =>
  createHmac('sha256', secret).update(partsOf(signed).join('&')).digest('hex');

function isSignedBy(secret: string, body: SignedBody): boolean {
  // The user "5&x" could pass for the user "5" otherwise.
  if (partsOf(body).some((part) => part.includes('&'))) return false;
  const expected = Buffer.from(institutionSignature(secret, body));
  const given = Buffer.from(body.institution_sign);
  return expected.length === given.length && timingSafeEqual(expected, given);
}
