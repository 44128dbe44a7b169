import { type Flag, operation, optionalText, page, pageSize } from '../define.ts';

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
};
