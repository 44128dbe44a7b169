import { id, operation, optionalText, requestId, text } from '../define.ts';

export interface BankCard {
  id: string;
  /** The bank. */
  name: string;
  /** Its last four digits stand at the end, all others are stars. */
  num: string;
}

export const bankCard = {
  'members/userinfo/find_my_bank_card': operation<BankCard[]>()({}),
  /** Binds the card of an uploaded photo, whose number and bank the user has checked. */
  'members/userinfo/confirm_bank_card': operation<null>()({
    upload_id: id,
    card_number: text,
    bank_name: text,
    /** The branch. */
    bank_name2: optionalText,
    request_id: requestId,
  }),
  'members/userinfo/del_bank_card': operation<null>()({ id }),
  /** Whole gold coins, from 1000 to 20000. */
  'members/userinfo/user_tixian': operation<null>()({ bank_id: id, value: text, request_id: requestId }),
};
