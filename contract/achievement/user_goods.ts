import { z } from 'zod';
import { id, operation, optionalId } from '../define.ts';

/** A card that makes room for more members in a circle. */
export interface ExpansionCard {
  id: string;
  image: string;
  /** How many. */
  expansion_num: string;
}

/** A card that multiplies the experience of a day. */
export interface BoostCard {
  id: string;
  name: string;
  image: string;
  /** Days that are left to use it; "" for good. */
  expiration_days: string;
  multiple: string;
}

export const userGoods = {
  /** Those that the user hasn't used yet, and where the shop has more. */
  'achievement/user_goods/get': operation<(ExpansionCard & BoostCard)[], { goods_id: string }>()({
    type: z.enum(['expansion', 'boost']),
  }),
  /** A card for more members is used for a circle. */
  'achievement/user_goods/do_use_goods': operation<null>()({ user_goods_id: id, group_id: optionalId }),
};
