import { operation, optionalText, page, pageSize } from '../define.ts';

/** An activity that a post can take part in. */
export interface Proposal {
  id: string;
  title: string;
}

export const proposal = {
  /** `cate_code` "publish_article": those that articles can join now. */
  'cms/proposal/get_proposal': operation<Proposal[]>()({ page, pageSize, cate_code: optionalText }),
};
