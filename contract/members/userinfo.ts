import { type Flag, operation, optionalText } from '../define.ts';

/** The signed-in user's own record. Counters arrive as texts. */
export interface UserInfo {
  uid: string;
  nickname: string;
  username: string;
  /** Avatar address; "" or "0" means none. */
  mzqheadimg: string;
  avatar_frame: string;
  /** User group; "30" and "31" are institution accounts. */
  gid: string;
  institution: { id: string } | null;
  exp_level: number;
  sex: string;
  area_code: string;
  phone: string;
  email: string;
  is_signal: Flag;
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
  qualification_name: string;
}

export const userinfo = {
  'members/userinfo/get_userdata': operation<UserInfo>()({ device_token: optionalText }),
};
