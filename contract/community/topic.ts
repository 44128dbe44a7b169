import { id, keyword, operation, optionalText, page, pageSize } from '../define.ts';
import type { VoteOption } from './article.ts';

export interface Topic {
  id: string;
  /** With its # signs. */
  title: string;
  /** The same name, as the rows of one's own topics call it. */
  topic_title: string;
  cover: string;
  content: string;
  readtimes: string;
  article_count: string;
  /** Beginnings of its newest posts; only in the community's bundle. */
  article?: { mzqheadimg: string; nickname: string; article_content: string }[];
  /** Only when one topic is asked for. */
  voteoption?: { voteoption: VoteOption[]; voted: string; vote_endtime?: number };
  new_article?: { ptime: string; title: string }[];
  /** `code` names the contest that runs. */
  proposal?: { id: string; image: string; title: string; btime: string; etime: string; code: string }[];
}

export const topic = {
  'community/topic/get': operation<Topic[]>()({
    /** "new" or "hot". */
    order_by: optionalText,
    /** One topic, with or without its # signs. */
    title: optionalText,
    keyword,
    page,
    pageSize,
  }),
  'community/topic/my_topics': operation<Topic[]>()({ page, pageSize }),
  'community/topic/vote': operation<{ voted: string; voteoption: VoteOption[] }>()({ topic_id: id, option_id: id }),
};
