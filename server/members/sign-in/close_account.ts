/*
 * Closes an account in two steps: a code goes to the phone stored with it, and that code then
 * confirms the closing. The row in `users` stays, marked as closed and emptied, while identity,
 * address and institution data are deleted.
 */
import type { closeAccount } from '../../../contract/members/close_account.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { Refusal } from '../../base/refusal.ts';
import { userRow } from '../../base/users.ts';
import { leaveCircles } from '../../community/groups/dissolving.ts';
import { signOutEverywhere } from './login-accounts.ts';
import { type Phone, sendCode, useCode } from './sms.ts';

export const closeAccountHandlers: HandlersOf<typeof closeAccount> = {
  'members/close_account/send_sms': (_body, call) => {
    sendCode(call, ownPhone(call), 'close_account');
    return null;
  },

  /**
   * For good. The number is free for a new account. Circles are settled at once; what others have paid for and can't get
   * any more goes back with `doWhatIsDue`.
   */
  'members/close_account/go_close': ({ verification_code }, call) => {
    const uid = call.user();
    // Must come before the update below, which removes the phone that the code is checked against.
    useCode(call, ownPhone(call), 'close_account', verification_code);
    call.db.transaction(() => {
      leaveCircles(call, uid);
      const emptied = "phone = NULL, password = NULL, email = ''";
      // NULL takes the number out of `userOfPhone`, so registering with it finds no account.
      call.db.run(`UPDATE users SET closed_at = ?, ${emptied} WHERE uid = ?`, call.now, uid);
      call.db.run('DELETE FROM institution_users WHERE uid = ?', uid);
      call.db.run('DELETE FROM identity_cards WHERE uid = ?', uid);
      call.db.run('DELETE FROM face_checks WHERE uid = ?', uid);
      call.db.run('DELETE FROM addresses WHERE uid = ?', uid);
      signOutEverywhere(call, uid);
    });
    return null;
  },
};

/**
 * Takes the phone from the account, never from the request, so nobody can have the code sent
 * elsewhere.
 */
function ownPhone(call: Call): Phone {
  const user = userRow(call.db, call.user());
  if (user?.phone) return { area_code: user.area_code, phone: user.phone };
  throw new Refusal([
    '账号没有绑定手机号，请联系客服注销',
    '帳號沒有綁定手機號碼，請聯絡客服註銷',
    'This account has no phone number. Please ask customer service to close it.',
  ]);
}
