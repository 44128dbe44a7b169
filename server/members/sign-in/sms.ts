import { randomInt } from 'node:crypto';
import type { Call } from '../../base/call.ts';
import { day, minute } from '../../base/durations.ts';
import { Refusal } from '../../base/refusal.ts';
import { ownerHere } from './login-accounts.ts';

export interface Phone {
  area_code: string;
  phone: string;
}
export type SmsPurpose = 'register' | 'forget_password' | 'bind_institution' | 'close_account' | 'change_phone';

const pause = 60;
const validFor = 10 * minute;
const allowedWrongTries = 5;
/** With five tries for each code, nobody guesses one. A phone can call itself anything, but not choose its address. */
const mostInADay = { phone: 10, device: 20, address: 300 };

/** Clients send "+86", "%2B86" or "86", and some people type the prefix once more before the number. */
export function phoneOf(areaCode: string, number: string): Phone {
  const area_code = `+${areaCode.replace(/^%2B/i, '').replace(/\D/g, '')}`;
  const typed = number.replace(/[\s-]/g, '');
  return { area_code, phone: area_code === '+86' ? typed.replace(/^(\+86|0086)/, '') : typed };
}

/**
 * Whether the owner of a number has signed in on the phone that asks. What he does there counts apart: whatever strangers ask
 * for and type elsewhere, he gets his code.
 */
const isOwnPhone = (call: Call, phone: Phone): boolean => !!ownerHere(call, phone);

/** No message is really sent: the code stands in the server's log. */
export function sendCode(call: Call, phone: Phone, purpose: SmsPurpose): void {
  if (!/^\+\d{1,4}$/.test(phone.area_code) || !/^\d{5,15}$/.test(phone.phone)) {
    throw new Refusal(['请输入正确的手机号', '請輸入正確的手機號碼', 'Please enter a valid phone number']);
  }
  refuseTooSoon(call, phone, purpose);
  refuseTooMany(call, phone);
  const code = String(randomInt(1_000_000)).padStart(6, '0');
  const sent = { ...phone, sent_at: call.now };
  call.db.transaction(() => {
    call.db.run('DELETE FROM sms_sends WHERE sent_at <= ?', call.now - day);
    call.db.run('DELETE FROM sms_codes WHERE sent_at <= ?', call.now - validFor);
    call.db.insert('sms_sends', { ...sent, device: call.device, address: call.address });
    forgetCode(call, phone, purpose);
    call.db.insert('sms_codes', { ...sent, purpose, code });
  });
  call.world.log(`SMS to ${phone.area_code} ${phone.phone} (${purpose}): ${code}`);
}

/** Refuses a code that is wrong, old or tried too often. The right one is used up. */
export function useCode(call: Call, phone: Phone, purpose: SmsPurpose, given: string): void {
  const tries = isOwnPhone(call, phone) ? 'own_wrong_tries' : 'wrong_tries';
  const sent = call.db.get<{ code: string; tries: number }>(
    `SELECT code, ${tries} AS tries FROM sms_codes WHERE area_code = ? AND phone = ? AND purpose = ? AND sent_at > ?`,
    phone.area_code,
    phone.phone,
    purpose,
    call.now - validFor,
  );
  if (!sent || sent.tries >= allowedWrongTries) {
    throw new Refusal([
      '验证码已失效，请重新获取',
      '驗證碼已失效，請重新取得',
      'This code has expired. Please get a new one.',
    ]);
  }
  if (sent.code !== given.trim()) {
    call.db.run(
      `UPDATE sms_codes SET ${tries} = ${tries} + 1 WHERE area_code = ? AND phone = ? AND purpose = ?`,
      phone.area_code,
      phone.phone,
      purpose,
    );
    throw new Refusal(['验证码不正确', '驗證碼不正確', 'Wrong code']);
  }
  forgetCode(call, phone, purpose);
}

function refuseTooSoon(call: Call, { area_code, phone }: Phone, purpose: SmsPurpose): void {
  const last = sendsThatCount(call, { area_code, phone }, 'MAX(sent_at)');
  const rest = last + pause - call.now;
  if (rest <= 0) return;
  // Nobody waits for a code that was sent for something else.
  const isForThis = call.db.get(
    'SELECT 1 FROM sms_codes WHERE area_code = ? AND phone = ? AND purpose = ? AND sent_at = ?',
    area_code,
    phone,
    purpose,
    last,
  );
  throw new Refusal(
    isForThis
      ? [
          `验证码已发送，${rest} 秒后可重发`,
          `驗證碼已發送，${rest} 秒後可重發`,
          `Code sent. You can get another in ${rest} s.`,
        ]
      : [`请在 ${rest} 秒后获取验证码`, `請在 ${rest} 秒後取得驗證碼`, `You can get a code in ${rest} s.`],
  );
}

/** Of the messages that a number got today: on a phone of its owner's, those alone that he asked for there. */
const sendsThatCount = (call: Call, phone: Phone, what: string): number =>
  call.db.count(
    `SELECT ${what} FROM sms_sends WHERE area_code = ? AND phone = ? AND sent_at > ? AND ? IN ('', device)`,
    phone.area_code,
    phone.phone,
    call.now - day,
    isOwnPhone(call, phone) ? call.device : '',
  );

function refuseTooMany(call: Call, phone: Phone): void {
  const sentTo = (column: 'device' | 'address', asker: string) =>
    call.db.count(`SELECT COUNT(*) FROM sms_sends WHERE sent_at > ? AND ${column} = ?`, call.now - day, asker);
  const isTooMany =
    sendsThatCount(call, phone, 'COUNT(*)') >= mostInADay.phone ||
    sentTo('device', call.device) >= mostInADay.device ||
    (!isOwnPhone(call, phone) && sentTo('address', call.address) >= mostInADay.address);
  if (!isTooMany) return;
  throw new Refusal([
    '今天发送的验证码太多了，请明天再试',
    '今天發送的驗證碼太多了，請明天再試',
    'Too many codes today. Please try again tomorrow.',
  ]);
}

const forgetCode = ({ db }: Call, { area_code, phone }: Phone, purpose: SmsPurpose) =>
  void db.run('DELETE FROM sms_codes WHERE area_code = ? AND phone = ? AND purpose = ?', area_code, phone, purpose);
