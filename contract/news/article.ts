import { keyword, operation, optionalText, page, pageSize } from '../define.ts';

export interface NewsArticle {
  id: string;
  title: string;
  image: string[];
  /** Unix seconds. */
  ptime: string;
  readtimes: string;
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
  }),
};
