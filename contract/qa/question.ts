import {
  type Flag,
  id,
  keyword,
  operation,
  optionalId,
  optionalText,
  page,
  pageSize,
  requestId,
  text,
  textUpTo,
} from '../define.ts';
import type { Person } from '../members/person.ts';

/** What the asker says of the answer that he paid for. */
export interface QaAnswerRate {
  is_satisfied: Flag;
  /** 1 to 5. */
  score: number;
  comment: string;
  /** "1" can't be changed any more. */
  status: Flag;
}

/** Others learn nothing of who asked anonymously: every member that would name him is empty then. */
export interface QaQuestion {
  id: string;
  uid: string;
  /** The question itself, as typed, with face codes. */
  content: string;
  /** HTML: more text, then pictures. */
  description: string;
  /** "1" is a paid question to one person. */
  type: Flag;
  /** "1" is published. */
  status: Flag;
  is_anonymous: Flag;
  /** "1" when the reader has answered. */
  is_answer: Flag;
  /** That answer; "0" for none. */
  answer_id: string;
  /** Gold coins that its answer earns. */
  dianquan: string;
  pv: number;
  answer_count: number;
  create_time: number;
  ask_nickname: string;
  ask_mzqheadimg: string;
  /** Both the same. */
  question_avatar_frame: string;
  ask_avatar_frame: string;
  /** Empty without a rating. */
  answer_rate: QaAnswerRate[];
  /** Missing for who asked anonymously. */
  user_info?: {
    nickname: string;
    mzqheadimg: string;
    avatar_frame: string;
    level: number;
    user_title: { id: string; name: string; image: string }[];
  };
  /** To whom a paid question goes; "" for a public one. */
  invited_uid: string;
  /** He has closed his account, and won't answer any more. */
  is_expert_gone?: '1';
}

export interface QaRecommendedAnswerer extends Person {
  /** Consultations so far. */
  consult_count: string;
  /** Stars; "0" without a rating. */
  rate_score: string;
}

/** As the square shows him, and as a question to him needs it. */
export interface QaOfferingAnswerer extends QaRecommendedAnswerer {
  /** About himself. */
  content: string;
  tag: string[];
  /** Gold coins for a question; 0 is free. */
  dianquan: number;
}

const list = { page, pageSize, keywords: keyword };

export const question = {
  'qa/question/add': operation<{ id: string }>()({
    content: text,
    description: textUpTo(20_000),
    /** 1 is a paid question to one person. */
    type: text,
    is_anonymous: text,
    /** 1 lets others pay to read the answer. */
    is_visit: text,
    request_id: requestId,

    /** Paid questions only. `dianquan` is the price that the asker has seen. */
    invited_uid: optionalId,
    password: optionalText,
    dianquan: optionalText,
  }),
  /** Nothing where the reader has no business. */
  'qa/question/info': operation<QaQuestion>()({ id }),
  'qa/question/do_delete': operation<null>()({ id: text }),
  /** Public ones of everybody. */
  'qa/question/search_all': operation<QaQuestion[]>()(list),
  /** One's own, of both kinds. */
  'qa/question/search': operation<QaQuestion[]>()(list),
  /** Paid ones to the reader. */
  'qa/question/get_invited': operation<QaQuestion[]>()({ ...list, count: optionalText }),
  /** Who takes paid questions. A price, a number of consultations and a rating go by bands, see `answerers.ts`. */
  'qa/question/recommend_answer': operation<QaOfferingAnswerer[]>()({
    ...list,
    price_range: optionalText,
    tag: optionalText,
    consult_range: optionalText,
    rate_score: optionalText,
  }),
  /** `status` 1 asks for another set. */
  'qa/question/recommend_answer_c': operation<QaRecommendedAnswerer[]>()({ status: optionalText }),
};
