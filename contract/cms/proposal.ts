import { type Flag, operation, optionalId, optionalText, page, pageSize } from '../define.ts';

/** An activity that a post can take part in. Times are unix seconds. */
export interface Proposal {
  id: string;
  title: string;
  image: string;
  btime: string;
  etime: string;
  /** In between one can sign up. */
  join_btime: string;
  join_etime: string;
}

/** An activity with what its own page and its contest say of it. */
export interface ProposalDetails extends Proposal {
  code: string;
  /** "1" when its participants trade. */
  is_contest: Flag;
  /** Of the caller, as the status of `ContestEnlistRow`; "" when he hasn't signed up. */
  join_status: string;
  /** "1": he has signed up, and has an account to trade with. */
  has_account: Flag;
  /** The names that he has guessed for the first three places; "" for a place that he left out. Empty without a guess. */
  guess: string[];
  /** HTML, as are the rules. */
  info: string;
  rules: string;
}

export const proposal = {
  /** `cate_code` "publish_article": those that articles can join now; without it all of them. */
  'cms/proposal/get_proposal': operation<Proposal[]>()({ page, pageSize, cate_code: optionalText }),
  /** One of them, by its code or by its id. */
  'cms/proposal/get_proposal_details': operation<ProposalDetails[]>()({
    code: optionalText,
    id: optionalId,
    is_login: optionalText,
  }),
};
