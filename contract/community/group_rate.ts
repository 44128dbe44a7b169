import { type Flag, id, operation, page, pageSize, text, whole } from '../define.ts';
import type { Person } from '../members/person.ts';

/** What a member thinks of a circle. */
export interface GroupRate {
  id: string;
  uid: string;
  user: Person;
  /** Stars, 1 to 5. */
  rate_of_group: number;
  /** As typed. */
  comment: string;
  addtime: string;
  /** "1" when the owner has answered. */
  comment_status: Flag;
  comment_reply: { comment: string } | null;
  attention_author: Flag;
}

export interface GroupRateSearchResult {
  list: GroupRate[];
  /** Stars, with one decimal. */
  average: number;
  /** Of all who rated it. */
  count: string;
  /** What the viewer has given. */
  mine: GroupRate | null;
}

export const groupRate = {
  'community/group_rate/search': operation<GroupRateSearchResult>()({ group_id: id, page, pageSize }),
  /** A new rating takes the place of the user's old one. */
  'community/group_rate/insert': operation<null>()({
    group_id: id,
    rate_of_group: whole,
    comment: text,
    /** The one that the user knows of, 0 for none: another one, perhaps from his other phone, stays. */
    rate_id: id.optional(),
  }),
};
