import { type Flag, id, operation, optionalText, page, pageSize, text } from '../define.ts';

/** A paid question whose answer others may pay to read. Names are empty for who asked anonymously. */
export interface QaSitItem {
  /** The question, both. */
  id: string;
  question_id: string;
  question_nickname: string;
  /** The question: as HTML for the square, as typed for all other lists. */
  content: string;
  question_content: string;
  answer_uid: string;
  answer_nickname: string;
  answer_mzqheadimg: string;
  answer_avatar_frame: string;
  answer_level: number;
  answer_time: number;
  /** Who paid to read it, by the names of the two kinds of lists. */
  visit_count: number;
  question_visit_count: number;
  like_count: number;
  question_like_count: number;
  tread_count: number;
  question_tread_count: number;
  /** Gold coins that it costs, both. */
  dianquan: number;
  visit_dianquan: number;
  /** What the reader has paid; 0 before. */
  actual_dianquan: number;
  /** "1" when the reader may read the answer: he has asked, answered or paid. */
  is_open: Flag;
}

export interface QaSitQuestion {
  question_id: string;
  question_content: string;
  question_description: string;
  question_nickname: string;
  question_mzqheadimg: string;
  question_avatar_frame: string;
  question_time: number;
  question_dianquan: number;
  visit_dianquan: number;
  question_visit: number;
  question_like: number;
  question_tread: number;
  like_status: Flag;
  hit_status: Flag;
  answer_uid: string;
  /** Known before one pays. */
  answer_nickname: string;
  /** Only for who may read it. */
  answer?: {
    content: string;
    /** HTML: what it said when the reader paid, where it says something else now. */
    paid_content?: string;
    create_time: number;
    nickname: string;
    mzqheadimg: string;
    avatar_frame: string;
    /** All three "1": one can pay him for a question. */
    is_charge: Flag;
    status: Flag;
    permission_status: Flag;
    dianquan: number;
  };
}

export const visit = {
  /** Pays to read an answer. `dianquan` is the price that the reader has seen. */
  'qa/visit/add': operation<null>()({ question_id: id, password: text, dianquan: optionalText }),
  /** Nothing when the answer isn't open to the reader, and not for sale. */
  'qa/visit/detail': operation<QaSitQuestion>()({ question_id: id }),
  'qa/visit/search': operation<QaSitItem[]>()({ page, pageSize }),
  /** Those that the reader has paid for. */
  'qa/visit/search_buy': operation<QaSitItem[]>()({ page, pageSize }),
  /** Those of one answerer. */
  'qa/visit/answer_visit': operation<QaSitItem[]>()({ answer_uid: id, page, pageSize }),
};
