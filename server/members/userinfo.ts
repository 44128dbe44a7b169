/*
 * Gives members their own record and lets them change it: personal data, phone number and email
 * address. A new phone number takes two requests, one that sends a code to it and one that brings
 * the code back and stores the number. Reading the record also notes the device token on the
 * current session and brings a creator's level up to date.
 */
import { z } from 'zod';
import type { userinfo } from '../../contract/members/userinfo.ts';
import { attempt } from '../base/attempt.ts';
import type { HandlersOf } from '../base/call.ts';
import { ownRecord } from '../base/profiles.ts';
import { Refusal } from '../base/refusal.ts';
import { useProof } from '../base/sign-in/captcha-proof.ts';
import { userRow } from '../base/users.ts';
import { reachLevel } from './certification/creator-level.ts';
import { framesOf } from './frames.ts';
import { changePersonalData } from './personal-data.ts';
import { userOfPhone } from './sign-in/login-accounts.ts';
import { phoneOf, sendCode, useCode } from './sign-in/sms.ts';

export const userinfoHandlers: HandlersOf<typeof userinfo> = {
  'members/userinfo/get_userdata': ({ device_token }, call) => {
    // Visitors, and viewers for whom no row is found, get null and no refusal.
    const user = call.viewer === undefined ? undefined : userRow(call.db, call.viewer);
    if (!user) return null;
    // Kept on the session's row, so it goes when the session is deleted. The answer doesn't use
    // the result.
    const keepDevice = () =>
      call.db.run('UPDATE sessions SET device_token = ? WHERE token = ?', device_token, call.token);
    void attempt(call.world, 'device token', keepDevice);
    // Written into the row before ownRecord reads it, so the answer shows the new level.
    if (user.is_creator === '1') user.creator_level = reachLevel(call.db, user.uid);
    return ownRecord(call, user);
  },

  'members/userinfo/edit_personal_data': (asked, call) => {
    changePersonalData(call, asked);
    return null;
  },

  'members/userinfo/get_avatar_frames': (_body, call) => framesOf(call),

  /** Says nothing about who has this number: only its owner learns that, with the code. */
  'members/userinfo/change_phone_sms': (body, call) => {
    // The uid isn't needed here; the call keeps visitors from having codes sent.
    call.user();
    useProof(call, body);
    sendCode(call, phoneOf(body.area_code, body.phone_number), 'change_phone');
    return null;
  },

  'members/userinfo/do_change_phone': (body, call) => {
    const uid = call.user();
    const phone = phoneOf(body.area_code, body.phone_number);
    // The number is his already, perhaps from a request whose answer got lost. Asking for the code
    // again would fail, as it was used up then.
    if (userOfPhone(call, phone)?.uid === uid) return null;
    useCode(call, phone, 'change_phone', body.verification_code);
    // Checked after the code, so that only someone who holds the phone learns of the other
    // account. Nothing waits between here and the update, so no other request of this process
    // comes in between.
    if (userOfPhone(call, phone)) {
      throw new Refusal([
        '该手机号已绑定其他账号',
        '該手機號碼已綁定其他帳號',
        'This number is linked to another account',
      ]);
    }
    call.db.run('UPDATE users SET area_code = ?, phone = ? WHERE uid = ?', phone.area_code, phone.phone, uid);
    return null;
  },

  'members/userinfo/do_change_email': ({ email }, call) => {
    const uid = call.user();
    // Spaces around the address are dropped before the check. An empty address is refused, so this
    // can't remove one.
    const typed = z.email().max(254).safeParse(email.trim());
    if (!typed.success) {
      throw new Refusal(['请输入正确的邮箱', '請輸入正確的信箱', 'Please enter a valid email address']);
    }
    call.db.run('UPDATE users SET email = ? WHERE uid = ?', typed.data, uid);
    return null;
  },
};
