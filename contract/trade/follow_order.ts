import { z } from 'zod';
import { type Flag, id, operation, optionalText, page, pageSize, requestId, text } from '../define.ts';
import type { Person } from '../members/person.ts';
import type { FollowCategory, FollowCategoryOption } from './follow_category.ts';

/** How a rule compares: greater, at least, less, at most, equal, other, one of them, none of them. */
const followOperators = ['g', 'gt', 'l', 'lt', 'e', 'ne', 'i', 'ni'] as const;
export type FollowOperator = (typeof followOperators)[number];

/** Which trades a subscription copies. */
const followRule = z.object({
  category_code: text,
  operate: z.enum(followOperators),
  /** An option's id, a number, or for products a JSON array of their codes. */
  value: text,
});
export type FollowRule = z.output<typeof followRule>;

/** A rule as its owner reads it later. */
export interface FollowOrderRule extends Pick<FollowCategory, 'code' | 'name' | 'show_type'> {
  operate: FollowOperator;
  value: string;
  options: FollowCategoryOption[];
}

/** A subscription: "1" runs, "2" is over, "3" was cancelled. */
export interface FollowOrder {
  id: string;
  /** The number in its notices. */
  order_number: string;
  status: string;
  followed_uid: string;
  followed_nickname: string;
  followed_mzqheadimg: string;
  followed_account: string;
  /** Its id in the home of its owner. */
  followed_account_id?: string;
  /** "1": the followed account trades with play money. */
  is_simulate_account?: Flag;
  /** The account that copies. */
  trade_account: string;
  /** Unix seconds. */
  btime: string;
  etime: string;
  /** Of its copies, in all: what is still open counts at today's price. */
  lots: string;
  profit: string;
  /** How many of them are still open. */
  open_orders?: string;
  rules: FollowOrderRule[];
}

/** All that somebody has copied, also what is still open. */
export type FollowSummary = Record<'follow_order_count' | 'follow_lots' | 'follow_profit', string>;

/** Somebody who copies a trader. */
export interface Subscriber extends Pick<Person, 'nickname' | 'mzqheadimg' | 'avatar_frame' | 'gid' | 'exp_level'> {
  fansid: string;
}

export const followOrder = {
  'trade/follow_order/insert': operation<{ id: string }>()({
    request_id: requestId,
    trade_account_id: id,
    followed_user_id: id,
    followed_trade_account_id: id,
    econtract: optionalText,
    agree_with_private_rules: optionalText,
    private_rules: optionalText,
    remark: optionalText,
    /** For how many days. */
    dates: text,
    currency: optionalText,
    price: optionalText,
    rules: z.array(followRule).max(20),
  }),
  'trade/follow_order/search_my_order': operation<{ list: FollowOrder[] }>()({ page, pageSize, status: text }),
  'trade/follow_order/count_follow': operation<FollowSummary>()({}),
  'trade/follow_order/close': operation<null>()({ id }),
  /** For those who send signals themselves. */
  'trade/follow_order/search_subscriber_by_uid': operation<{ list: Subscriber[] }>()({ uid: id }),
};
