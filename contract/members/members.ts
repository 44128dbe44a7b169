import { type Flag, keyword, operation, optionalText, page, pageSize, text } from '../define.ts';
import type { Person } from './person.ts';

/** Somebody to follow. */
export interface RecommendedUser extends Person {
  fans: string;
  article: string;
  /** "0" when the viewer doesn't follow this user. */
  attention_to: Flag;
}

export const members = {
  'members/members/get': operation<RecommendedUser[]>()({ page, pageSize, keyword, sort: optionalText }),
  /** `status` 1 asks for another set. */
  'members/members/recommend_u': operation<RecommendedUser[]>()({ status: optionalText }),
  /** The card that introduces a user, with a code that leads to his home. */
  'members/members/u_qrcode': operation<{ image_path: string }>()({ uid: text }),
};
