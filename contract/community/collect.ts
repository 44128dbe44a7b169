import { id, operation, optionalId, page, pageSize } from '../define.ts';
import type { CommunityArticle } from './article.ts';

export const collect = {
  'community/collect/do_collect': operation<null>()({ aid: id }),
  'community/collect/del_collect': operation<null>()({ aid: id }),
  /** Last collected first. Without `uid` it is the viewer's own list. */
  'community/collect/get': operation<{ list: CommunityArticle[] }>()({ page, pageSize, uid: optionalId }),
};
