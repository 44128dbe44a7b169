import { id, operation, optionalId, page, pageSize } from '../define.ts';

export interface FollowListItem {
  fansid: string;
  mzqheadimg: string;
  nickname: string;
  gid: string;
  exp_level: number;
  country: string;
}

export const attention = {
  'community/attention/do_attention': operation<null>()({ uid: id }),
  'community/attention/del_attention': operation<null>()({ uid: id }),
  'community/attention/get_attention': operation<{ list: FollowListItem[] }>()({ page, pageSize, uid: optionalId }),
};
