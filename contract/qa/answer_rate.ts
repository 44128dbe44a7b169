import { id, operation, optionalText, text, textUpTo, whole } from '../define.ts';
import type { Person } from '../members/person.ts';

/** A rating as others see it; without a name its author asked anonymously. */
export interface QaAnswererRate {
  id: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  /** Missing for whoever asked anonymously. */
  user?: Person;
  /** 1 to 5. */
  score: number;
  create_time: number;
  comment: string;
}

export const answerRate = {
  /** From who paid for the answer. He can change it once, within a week. */
  'qa/answer_rate/add': operation<null>()({
    answer_id: id,
    is_satisfied: text,
    score: whole,
    comment: textUpTo(500),
    /** "0" is the first one: where there is one already, perhaps from another phone, that stays. */
    is_change: optionalText,
  }),
  /** All that an answerer has, the latest first. */
  'qa/answer_rate/get': operation<QaAnswererRate[]>()({ answer_uid: id }),
};
