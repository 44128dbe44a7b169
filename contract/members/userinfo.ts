import { type Flag, operation, optionalText } from '../define.ts';
import type { Person } from './person.ts';

/** The signed-in user's own record. Counters arrive as texts. */
export interface UserInfo extends Person {
  username: string;
  area_code: string;
  phone: string;
  email: string;
  /** "0" until the user has chosen a nickname. */
  had_nick: Flag;
  /** Gold coins. */
  dianquan: string;
  /** Users followed. */
  attention: string;
  fans: string;
  collect_article: string;
  collect_edu_course: string;
  article: string;
  /** Unix seconds. */
  regdate: string;
  sign: string;
  /** What else than everybody the user may do. */
  page_authority: { create: { /** Sell articles. */ paid_reading: boolean } };
}

export const userinfo = {
  'members/userinfo/get_userdata': operation<UserInfo>()({ device_token: optionalText }),
};
