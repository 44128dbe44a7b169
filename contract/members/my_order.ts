import { z } from 'zod';
import type { ArticleQuote } from '../community/article.ts';
import { operation, page, pageSize, text, whole } from '../define.ts';

/** "1" all, "2" tips, "3" paid articles, "4" questions, "5" circles, "6" courses, "7" bounties, "8" goods. */
export type OrderKind = '2' | '3' | '4' | '5' | '6' | '7' | '8';

/** Something that the user has paid for. */
export interface MyOrder {
  /** Of a card also the id to use it with. */
  id: string;
  type: OrderKind;
  title: string;
  /** "0" a card not used or a parcel not sent yet, "1" paid, "2" answered or renewed, "3" given back. */
  pay_status: '0' | '1' | '2' | '3';
  addtime: string;
  /** Gold coins. */
  pay_value: string;
  /** Of a circle. */
  association_id?: string;
  /** What was paid for, such as a course, where one can open it. */
  quote?: ArticleQuote;

  /** Only goods have these. */
  score?: string;
  /** "" without an end. */
  end_time?: string;
  cate_id?: '1' | '2' | '3';
  code?: string;
  /** How many members a card makes room for; "" for all others. */
  expansion_num?: string;
  /** Where a parcel goes. */
  address?: string;
  logistics_company?: string;
  logistics?: string;
  illustration?: string;
}

export const myOrder = {
  'members/my_order/get_order': operation<MyOrder[]>()({
    page,
    pageSize,
    type: text.pipe(z.enum(['1', '2', '3', '4', '5', '6', '7', '8'])),
  }),
  /** Takes the line out of the list: what was bought stays open. */
  'members/my_order/delete_order': operation<null>()({ id: whole, type: text }),
};
