import { id, operation, optionalId, page, pageSize } from '../define.ts';
import type { Person } from '../members/person.ts';

export interface FollowListItem extends Person {
  fansid: string;
  country: string;
}

export const attention = {
  'community/attention/do_attention': operation<null>()({ uid: id }),
  'community/attention/del_attention': operation<null>()({ uid: id }),
  'community/attention/get_attention': operation<{ list: FollowListItem[] }>()({ page, pageSize, uid: optionalId }),
};
