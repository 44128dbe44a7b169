import type { TradeMessageType } from '../../../contract/common/message.ts';
import type { FollowOperator, FollowRule } from '../../../contract/trade/follow_order.ts';
import type { Opening } from './position.ts';

/** The option of the rule on the direction that lets both in; "1" copies only what buys, "2" only what sells. */
export const bothDirections = '0';

const compared: Partial<Record<FollowOperator, (lots: number, limit: number) => boolean>> = {
  g: (lots, limit) => lots > limit,
  gt: (lots, limit) => lots >= limit,
  l: (lots, limit) => lots < limit,
  lt: (lots, limit) => lots <= limit,
  e: (lots, limit) => lots === limit,
  ne: (lots, limit) => lots !== limit,
};

/** What each category of rules lets in. */
const lets: Record<string, (rule: FollowRule, order: Opening) => boolean> = {
  SYMBOL: ({ operate, value }, { symbol }) =>
    (JSON.parse(value || '[]') as string[]).includes(symbol) === (operate !== 'ni'),
  FTP: ({ value }, { direction }) => value === bothDirections || value === (direction ? '2' : '1'),
  UFL: ({ operate, value }, { lots }) => compared[operate]?.(lots, Number(value)) ?? true,
};

/** Which notice says that a rule keeps this trade out; undefined when all of them let it in. */
export function ruleAgainst(rules: readonly FollowRule[], order: Opening): TradeMessageType | undefined {
  const against = rules.find((rule) => lets[rule.category_code]?.(rule, order) === false)?.category_code;
  if (against === 'SYMBOL') return 'un_follow_SYMBOL';
  if (against === 'UFL') return 'un_follow_UFL';
  if (against === 'FTP') return order.direction ? 'un_follow_FTP_sell' : 'un_follow_FTP_buy';
  return undefined;
}
