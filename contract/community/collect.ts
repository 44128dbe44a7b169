import { id, operation } from '../define.ts';

export const collect = {
  'community/collect/do_collect': operation<null>()({ aid: id }),
  'community/collect/del_collect': operation<null>()({ aid: id }),
};
