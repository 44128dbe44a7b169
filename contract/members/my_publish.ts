import { z } from 'zod';
import { type Flag, operation, optionalText, page, pageSize, text } from '../define.ts';

/** Figures of what the user has published. */
export interface CreatorAllData {
  my_data: {
    /** Of this day on the user's phone. */
    today_readnum: string;
    today_likenum: string;
  };
}

/** How far somebody has come as a creator, and what the next level still wants. */
export interface CreatorLevel {
  /** From "1" to "10". */
  level: string;
  good_article: string;
  good_article_zan: string;
  good_article_reply: string;
  good_article_cream: string;
}

/** "1" short posts, "2" articles, "3" videos, "5" questions, "6" courses, "7" answers, "8" bounties. */
export type PublishedKind = '1' | '2' | '3' | '5' | '6' | '7' | '8';

/** Something that the user has published. Times are unix seconds. */
export interface PublishedContentItem {
  id: string;
  /** "1" posts, "5" questions, "6" courses, "7" answers. */
  content_type: '1' | '5' | '6' | '7';
  title: string;
  /** The beginning. Of questions and answers it's HTML. */
  content: string;
  /** Of an answer, what was asked. */
  question_content: string;
  /** Of a question, and of what was answered: "1" was paid for by one person, and can't be deleted. */
  question_type: string;
  /** "0" without one. */
  image: string;
  /** Seconds of a film. */
  videolong: string;
  readtimes: string;
  share_times: string;
  like: string;
  reply: string;
  addtime: string;
  updatetime: string;
  status: Flag;
}

export const myPublish = {
  /** No data for guests. */
  'members/my_publish/my_all_data': operation<CreatorAllData>()({}),
  'members/my_publish/my_creative_level': operation<CreatorLevel>()({}),
  'members/my_publish/get': operation<PublishedContentItem[]>()({
    page,
    pageSize,
    type: text.pipe(z.enum(['1', '2', '3', '5', '6', '7', '8'] satisfies PublishedKind[])),
    keyword: optionalText,
    status: optionalText,
    btime: optionalText,
    etime: optionalText,
  }),
};
