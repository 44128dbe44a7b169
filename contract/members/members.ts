import { type Flag, operation, optionalText, page, pageSize, text } from '../define.ts';

/** Somebody to follow. */
export interface RecommendedUser {
  uid: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  exp_level: number;
  fans: string;
  article: string;
  gid: string;
  /** "0" when the viewer doesn't follow this user. */
  attention_to: Flag;
  institution: { id: string } | null;
}

export const members = {
  'members/members/get': operation<RecommendedUser[]>()({ page, pageSize, keyword: optionalText, sort: optionalText }),
  /** `status` 1 asks for another set. */
  'members/members/recommend_u': operation<RecommendedUser[]>()({ status: optionalText }),
  /** The card that introduces a user, with a code that leads to his home. */
  'members/members/u_qrcode': operation<{ image_path: string }>()({ uid: text }),
};
