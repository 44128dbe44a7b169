import { type Flag, keyword, operation, optionalId, optionalText, page, pageSize } from '../define.ts';

export interface NewsArticle {
  id: string;
  /** "0" when it has none. */
  title: string;
  /** Addresses; the first is the cover. Some servers leave the list out. */
  image?: string[];
  /** Unix seconds. */
  ptime: string;
  readtimes: string;
  /** "1" is recommended by the house. */
  excellent: Flag;

  // The rest comes with a single article only.
  /** HTML. */
  content?: string;
  /** What a post that quotes it shows. */
  images?: string[];
  group_list?: { id: string; name: string }[];
  /** Where people outside can read it. */
  share_url?: string;
  /** "1" takes comments. */
  canreply?: Flag;
  lcount?: string;
  rcount?: string;
  tcount?: string;
}

export const newsArticle = {
  'news/article/get': operation<NewsArticle[]>()({
    /** "new" or "hot". */
    order_by: optionalText,
    page,
    pageSize,
    keyword,
    column_id: optionalText,
    cat: optionalText,
    excellent: optionalText,
    /** One article, whole. */
    article_id: optionalId,
    specialtopic_id: optionalId,
    word: optionalText,
    origin: optionalText,
  }),
};
