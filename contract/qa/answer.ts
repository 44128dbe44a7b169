import {
  type Flag,
  id,
  operation,
  optionalId,
  optionalText,
  page,
  pageSize,
  requestId,
  text,
  textUpTo,
} from '../define.ts';

export interface QaAnswer {
  id: string;
  question_id: string;
  uid: string;
  /** HTML with face codes. In the list of a public question its pictures stand apart, in `img`. */
  content: string;
  img: string[];
  /** "1" is published; others don't see an answer before. */
  status: Flag;
  /** "1" when the answerer lets others pay to read it. */
  is_visit: Flag;
  /** "1" once its asker has rated it for good: it can't be changed any more. */
  is_final: Flag;
  /** HTML: what it said when the reader paid for it, where it says something else now. */
  paid_content?: string;
  like_count: number;
  reply_count: number;
  create_time: number;
  /** Under the answers of a public question; the same. */
  comment_time: number;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  /** The same person, as the answer's own page calls him. */
  answer_nickname: string;
  answer_mzqheadimg: string;
  answer_avatar_frame: string;
  answer_level: number;
  /** "1" when the reader follows him. */
  answer_attention: Flag;
  question: { content: string; pv: number; answer_count: number };
  /** The question and its asker, in the list of one's own answers. Without a name he is anonymous. */
  question_user: {
    question_content: string;
    question_type: Flag;
    mzqheadimg: string;
    avatar_frame: string;
    nickname: string;
  };
  /** Under which it is shared. */
  title: string;
  share_url: string;
}

export const answer = {
  'qa/answer/search': operation<QaAnswer[]>()({
    page,
    pageSize,
    /** "" for one's own answers to all questions. */
    question_id: optionalId,
    /** "0" most liked first, "2" newest first, "1" one's own. */
    type: optionalText,
  }),
  'qa/answer/detail': operation<QaAnswer>()({ id }),
  /** Answers a question, or changes one's answer to it: nobody has two. */
  'qa/answer/edit': operation<null>()({
    /** HTML. */
    content: textUpTo(100_000),
    question_id: id,
    is_visit: text,
    /** The answer that is changed. Without it an answer that stands there already, perhaps from another phone, stays. */
    id: optionalId,
    request_id: requestId,
  }),
  'qa/answer/do_delete': operation<null>()({ id: text }),
};
