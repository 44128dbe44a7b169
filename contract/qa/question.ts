import { operation, optionalText, text } from '../define.ts';
import type { Person } from '../members/person.ts';

export interface QaRecommendedAnswerer extends Person {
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
