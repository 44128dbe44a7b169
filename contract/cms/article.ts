/*
 * Declares the lookup of a single article: every filter is optional text, and the answer's fields
 * are all strings.
 */
import { operation, optionalText } from '../define.ts';

export interface CmsArticle {
  id: string;
  title: string;
  /** HTML. */
  content: string;
  /** Unix seconds. */
  page_time: string;
}

export const cmsArticle = {
  'cms/article/one': operation<CmsArticle>()({
    title: optionalText,
    column_code: optionalText,
    contain_sub_cols: optionalText,
    summary: optionalText,
    content: optionalText,
  }),
};
