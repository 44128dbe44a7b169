import { z } from 'zod';
import { id, operation, optionalId } from '../define.ts';

/** A card that makes room for more members in a circle. */
export interface ExpansionCard {
  id: string;
  image: string;
  /** How many. */
  expansion_num: string;
}

export const userGoods = {
  /** Those that the user hasn't used yet. */
  'achievement/user_goods/get': operation<ExpansionCard[]>()({ type: z.literal('expansion') }),
  /** A card for more members is used for a circle. */
  'achievement/user_goods/do_use_goods': operation<null>()({ user_goods_id: id, group_id: optionalId }),
};
