import { operation, optionalText, text } from '../define.ts';

export interface QaRecommendedAnswerer {
  uid: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  exp_level: number;
  gid: string;
  /** Consultations so far. */
  consult_count: string;
  /** Stars. */
  rate_score: string;
}

export const question = {
  'qa/question/do_delete': operation<null>()({ id: text }),
  /** `status` 1 asks for another set. */
  'qa/question/recommend_answer_c': operation<QaRecommendedAnswerer[]>()({ status: optionalText }),
};
