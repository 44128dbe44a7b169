import { type Flag, id, operation, optionalId, page, pageSize } from '../define.ts';
import type { Person } from '../members/person.ts';

/** Somebody in a list of follows or of fans. */
export interface FollowListItem extends Person {
  /** The one whom the row shows, in both lists. */
  fansid: string;
  /** A name in the viewer's language; "" when not set. */
  country: string;
  /** "1" when the viewer follows this one. */
  attention_to: Flag;
  /** Since when the one follows the other, in unix seconds. */
  addtime: string;
}

/** Without `uid` it is the viewer's own list. */
const whose = { page, pageSize, uid: optionalId };

export const attention = {
  'community/attention/do_attention': operation<null>()({ uid: id }),
  'community/attention/del_attention': operation<null>()({ uid: id }),
  'community/attention/get_attention': operation<{ list: FollowListItem[] }>()(whose),
  'community/attention/get_fans': operation<{ list: FollowListItem[] }>()(whose),
};
