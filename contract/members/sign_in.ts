import { type Flag, operation, text } from '../define.ts';

export interface SignInTask {
  /** "yyyy-MM-dd" in the phone's time zone. */
  date: string;
  sign_in: Flag;
}

export const signIn = {
  'members/sign_in/get_time_limit': operation<SignInTask[]>()({ time_type: text }),
  'members/sign_in/do_sign_in': operation<{ points: string }>()({}),
};
