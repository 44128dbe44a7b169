import { type Flag, id, operation, optionalText, text, texts } from '../define.ts';
import type { QaAnswererRate } from './answer_rate.ts';

/** What somebody offers as answerer. */
export interface QaAnswererConfig {
  id: string;
  uid: string;
  nickname: string;
  mzqheadimg: string;
  avatar_frame: string;
  level: number;
  /** About himself; may have line breaks. */
  content: string;
  tag: string[];
  /** "0": questions to him are free. */
  is_charge: Flag;
  /** Gold coins. Others get 0 while he doesn't charge. */
  dianquan: number;
  /** Average; 0 without ratings. */
  rate_score: number;
  /** The latest. */
  rate_data: QaAnswererRate[];
  consult_count: number;
  /** "1" takes paid questions. */
  status: Flag;
}

export const setConfig = {
  /** One's own. */
  'qa/set_config/get': operation<QaAnswererConfig>()({}),
  /** Nothing when there is no such person. */
  'qa/set_config/detail': operation<QaAnswererConfig>()({ answer_uid: id }),
  /** Changes one's own; the ids are not read. */
  'qa/set_config/edit': operation<null>()({
    id: optionalText,
    uid: optionalText,
    content: text,
    is_charge: text,
    dianquan: text,
    tag: texts,
  }),
};
