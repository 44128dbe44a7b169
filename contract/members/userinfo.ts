import { type Flag, operation, optionalText, text } from '../define.ts';
import type { Person } from './person.ts';

/** What everybody sees of somebody. Counters arrive as texts, and count what the viewer's lists show. */
interface Profile extends Person {
  /** Unix seconds. */
  regdate: string;
  /** What somebody says about himself, as typed. */
  mood: string;
  /** Behind the head of his home; "" for the client's own picture. */
  bg_image: string;
  article: string;
  /** Users followed. */
  attention: string;
  fans: string;
  collect_article: string;
  collect_edu_course: string;
}

/** The signed-in user's own record. Its `sex` is "1" for a man, "2" for a woman, "" when he hasn't said. */
export interface UserInfo extends Profile {
  username: string;
  area_code: string;
  /** With its middle hidden. */
  phone: string;
  email: string;
  first_name: string;
  last_name: string;
  /** The `countriesCode` of an area; "" when not set. */
  country: string;
  /** "0" until the user has chosen a nickname. */
  had_nick: Flag;
  /** Gold coins. */
  dianquan: string;
  /** "1": a broker's account is bound to this one. */
  has_trade_account?: Flag;
  /** What else than everybody the user may do. */
  page_authority: {
    create: {
      /** Sell articles. */
      paid_reading: boolean;
      /** Run a fee-based circle, as far as it depends on certificates. */
      paid_group: boolean;
      /** Answer questions of everybody, and paid ones. */
      create_public_qa: boolean;
      create_paid_qa: boolean;
    };
  };
}

/** Somebody's profile as the viewer sees it. Here a woman's `sex` is "0". */
export interface PublicUserInfo extends Profile {
  /** "1" when the viewer follows this user. */
  attention_to: Flag;
  /** "1" when the viewer has blocked him. */
  is_blocked: Flag;
}

export interface AvatarFrame {
  image: string;
  name: string;
}

export const userinfo = {
  'members/userinfo/get_userdata': operation<UserInfo>()({ device_token: optionalText }),
  /** Changes what is named. Pictures are uploads of one's own. Who lacks a card for it learns which goods bring one. */
  'members/userinfo/edit_personal_data': operation<string | null>()({
    nickname: text.optional(),
    mood: text.optional(),
    /** The `countriesCode` of an area. */
    country: text.optional(),
    bg_image: text.optional(),
    mzqheadimg: text.optional(),
    /** One of `get_avatar_frames`; "" takes it off. */
    avatar_frame: text.optional(),
    first_name: text.optional(),
    last_name: text.optional(),
    /** "1" man, "2" woman, "" not said. */
    sex: text.optional(),
    /** The card that is used for it. */
    user_goods_id: optionalText,
  }),
  /** Those that the user may wear. */
  'members/userinfo/get_avatar_frames': operation<AvatarFrame[]>()({}),
  'members/userinfo/change_phone_sms': operation<null>()({
    area_code: text,
    phone_number: text,
    type: optionalText,
    nc_token: optionalText,
    sig: optionalText,
    csessionid: optionalText,
  }),
  /** The number that the user has already is fine: the answer to the change may have got lost. */
  'members/userinfo/do_change_phone': operation<null>()({
    area_code: text,
    phone_number: text,
    verification_code: text,
  }),
  'members/userinfo/do_change_email': operation<null>()({ email: text }),
};
