import { operation, optionalText, page, pageSize, text } from '../define.ts';

export interface FollowListItem {
  fansid: string;
  mzqheadimg: string;
  nickname: string;
  gid: string;
  exp_level: number;
  country: string;
}

export const attention = {
  'community/attention/do_attention': operation<null>()({ uid: text }),
  'community/attention/del_attention': operation<null>()({ uid: text }),
  'community/attention/get_attention': operation<{ list: FollowListItem[] }>()({ page, pageSize, uid: optionalText }),
};
