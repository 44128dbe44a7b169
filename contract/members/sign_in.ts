import { type Flag, operation, optionalId, requestId, text } from '../define.ts';

export interface SignInTask {
  /** "yyyy-MM-dd" in the phone's time zone. */
  date: string;
  sign_in: Flag;
}

export const signIn = {
  'members/sign_in/get_time_limit': operation<SignInTask[]>()({ time_type: text }),
  'members/sign_in/do_sign_in': operation<{ points: string }>()({}),
  /** Takes a make-up card: the one named, else the one that ends first. */
  'members/sign_in/complement_sign': operation<null>()({
    /** "yyyy-MM-dd" */
    date_time: text,
    user_goods_id: optionalId,
    request_id: requestId,
  }),
};
