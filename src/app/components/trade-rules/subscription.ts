import type { Flag } from '../../../../contract/define';
import type { FollowCategory, SignalSymbol } from '../../../../contract/trade/follow_category';
import type { FollowOperator } from '../../../../contract/trade/follow_order';

/** The texts of the operators. */
export const operatorLabels: Record<FollowOperator, string> = {
  g: 'ucenter.label.operate_g',
  gt: 'ucenter.label.operate_gt',
  l: 'ucenter.label.operate_l',
  lt: 'ucenter.label.operate_lt',
  e: 'ucenter.label.operate_e',
  ne: 'ucenter.label.operate_ne',
  i: 'ucenter.label.operate_i',
  ni: 'ucenter.label.operate_ni',
};

/** What a rule says: "at most 0.3", "only XAUUSD", and plainly "Both" where nothing is compared. */
export const ruleWords = (operate: FollowOperator, value: string, textOf: (key: string) => string): string =>
  operate === 'e' ? value : `${textOf(operatorLabels[operate])} ${value}`;

/** A rule as it goes to the server, with the words for it. */
export interface ShownRule {
  category_code: string;
  operate: FollowOperator;
  value: string;
  /** Of the category. */
  name: string;
  /** Of the value, where it has some. */
  showVal: string;
}

/** A rule while somebody sets it. */
export interface FollowRuleRow extends Omit<FollowCategory, 'operations'>, ShownRule {
  operations: FollowOperator[];
  /** What the reader can choose from, where that is no option of the category. */
  symbols: readonly SignalSymbol[];
  /** Ends of a range, a hundred times the values. */
  scp?: { min: number; max: number };
}

/** A rule's row tells that one of its values is another one now. */
export interface RuleChange {
  code: string;
  type: 'value';
  val: string;
  option_name?: string;
}

/** Whose trades go where, and for how many days. */
export interface SubscribeData {
  trade_account: string;
  trade_id: string;
  trade_userId: string;
  followed_account: string;
  followed_id: string;
  followed_userId: string;
  /** "1": the followed account is one for practice. */
  is_simulate_account: Flag;
  subscribeDate: string;
  symbol_code: string;
}

const hundredfold = 100;

function operationsOf(text: string): FollowOperator[] {
  try {
    const operations: unknown = JSON.parse(text);
    return Array.isArray(operations) ? (operations as FollowOperator[]) : [];
  } catch {
    return [];
  }
}

/** A rule as it begins. */
export function ruleRow(category: FollowCategory, symbols: readonly SignalSymbol[]): FollowRuleRow {
  const operations = operationsOf(category.operations);
  const { code, show_type, options, data_source } = category;
  const [min, max] = ['MIN', 'MAX'].map((type) => options.find((option) => option.type === type)?.option_value);
  const isRange = show_type === 'SCP' && min !== undefined && max !== undefined;
  const first = show_type === 'RDO' ? options[0] : undefined;
  return {
    ...category,
    category_code: code,
    operations,
    operate: operations[0] ?? ('' as FollowOperator),
    value: isRange ? String(min) : (first?.id ?? ''),
    showVal: first?.option_name ?? '',
    symbols: data_source === 'PRODUCTS' ? symbols : [],
    ...(isRange && { scp: { min: min * hundredfold, max: max * hundredfold } }),
  };
}

/** The rule after a change: products are a list, of which one is chosen here. */
export function changedRule(row: FollowRuleRow, { code, type, val, option_name = '' }: RuleChange): FollowRuleRow {
  if (row.code !== code) return row;
  return code === 'SYMBOL'
    ? { ...row, [type]: JSON.stringify([val]), showVal: val }
    : { ...row, [type]: val, showVal: option_name };
}

/** The place of a range's handle, and the value it stands for. */
export const positionOf = (value: string): number => Math.round(Number(value) * hundredfold);
export const valueAt = (position: number): string => String(position / hundredfold);
