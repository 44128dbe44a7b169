import { operation, text } from '../define.ts';

export const collect = {
  'community/collect/do_collect': operation<null>()({ aid: text }),
  'community/collect/del_collect': operation<null>()({ aid: text }),
};
