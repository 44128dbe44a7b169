import { z } from 'zod';
import { text } from '../define.ts';

/** How a rule compares: greater, at least, less, at most, equal, other, one of them, none of them. */
export const followOperators = ['g', 'gt', 'l', 'lt', 'e', 'ne', 'i', 'ni'] as const;
export type FollowOperator = (typeof followOperators)[number];

/** Which trades a subscription copies. */
export const followRule = z.object({
  category_code: text,
  operate: z.enum(followOperators),
  /** An option's id, a number, or for products a JSON array of their codes. */
  value: text,
});
export type FollowRule = z.output<typeof followRule>;
