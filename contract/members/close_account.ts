import { operation, text } from '../define.ts';

export const closeAccount = {
  /** Sends a code to the phone of the signed-in user. */
  'members/close_account/send_sms': operation<null>()({}),
  'members/close_account/go_close': operation<null>()({ verification_code: text }),
};
