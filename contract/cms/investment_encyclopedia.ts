import { id, operation } from '../define.ts';

/** What a word of the markets means. All texts. */
export interface EncyclopediaArticle {
  id: string;
  title: string;
  orderby: string;
  /** With which letter it begins when it is spoken. */
  initial: string;
  catgory_name: string;
  /** HTML. */
  content: string;
  /** Unix seconds. */
  page_time: string;
  lang: string;
  status: string;
}

export const investmentEncyclopedia = {
  /** All of them, by their letters. */
  'cms/investment_encyclopedia/get': operation<
    Pick<EncyclopediaArticle, 'id' | 'title' | 'initial' | 'catgory_name'>[]
  >()({}),
  'cms/investment_encyclopedia/info': operation<EncyclopediaArticle>()({ id }),
};
