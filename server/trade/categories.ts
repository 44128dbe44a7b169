/*
 * Defines the kinds of rules that a subscription can have, and checks the rules that a phone sends
 * against them. The phone's form and the check both use categoriesIn, so what is offered and what
 * is accepted stay the same. How a value is read depends on show_type: RDO takes the id of an
 * option, SCP a number between two ends, and SEL a list of products, which come from the orders of
 * the copied account.
 */
import type {
  FollowCategory,
  followCategory,
  FollowCategoryOption,
  SignalSymbol,
} from '../../contract/trade/follow_category.ts';
import type { FollowRule } from '../../contract/trade/follow_order.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { type Language, Refusal, textIn } from '../base/refusal.ts';
import { instruments, type Symbol } from '../base/trading/market.ts';
import { bothDirections } from '../base/trading/rules.ts';
import { signalNamed } from './records.ts';

/**
 * The id is what a rule sends back as its value, and has to be a number in text: "2" also becomes
 * the option_value 2.
 */
const option = (id: string, option_name: string): FollowCategoryOption => ({
  id,
  option_name,
  option_value: Number(id),
  type: '',
});
/**
 * The range check reads the ends by position, so MIN has to stand before MAX.
 */
const end = (type: 'MIN' | 'MAX', option_value: number): FollowCategoryOption => ({
  id: type,
  option_name: String(option_value),
  option_value,
  type,
});

/** The rules that a subscription may have. Left as they begin they let in every trade of the chosen product. */
export const categoriesIn = (language: Language): FollowCategory[] => [
  {
    code: 'SYMBOL',
    name: textIn(language, ['交易品种', '交易品種', 'Symbol']),
    show_type: 'SEL',
    data_source: 'PRODUCTS',
    operations: '["i","ni"]',
    options: [],
  },
  {
    code: 'FTP',
    name: textIn(language, ['交易方向', '交易方向', 'Direction']),
    show_type: 'RDO',
    data_source: '',
    operations: '["e"]',
    options: [
      option(bothDirections, textIn(language, ['都跟', '都跟', 'Both'])),
      option('1', textIn(language, ['只跟买入', '只跟買入', 'Only buys'])),
      option('2', textIn(language, ['只跟卖出', '只跟賣出', 'Only sells'])),
    ],
  },
  {
    code: 'UFL',
    name: textIn(language, ['手数', '手數', 'Lots']),
    show_type: 'SCP',
    data_source: '',
    operations: '["gt","lt","g","l","e"]',
    options: [end('MIN', 0.01), end('MAX', 5)],
  },
];

/** What the account trades; whoever has just begun may trade anything. */
function symbolsOf({ db, language }: Call, accountId: number): SignalSymbol[] {
  // Open and closed orders both count.
  const traded = db.all<{ symbol: Symbol }>('SELECT DISTINCT symbol FROM trade_orders WHERE account_id = ?', accountId);
  const codes = traded.length ? traded.map(({ symbol }) => symbol) : (Object.keys(instruments) as Symbol[]);
  return codes.map((code) => ({ code, name: language === 'en_US' ? code : `${instruments[code].name} ${code}` }));
}

/**
 * Tells whether a value is one that its category allows. Anything malformed gives false and
 * doesn't throw.
 */
function isWithin(category: FollowCategory, value: string, symbols: readonly SignalSymbol[]): boolean {
  // Of use to SCP only; a SEL category has no options, which leaves both undefined.
  const [least, most] = category.options.map(({ option_value }) => option_value) as [number, number];
  if (category.show_type === 'RDO') return category.options.some(({ id }) => id === value);
  // Both ends belong to the range: "5" fits and "150" doesn't. Text that is no number fails both
  // comparisons.
  if (category.show_type === 'SCP') return Number(value) >= least && Number(value) <= most;
  try {
    const codes: unknown = JSON.parse(value);
    // An empty list is refused, and a single product that the account doesn't offer spoils the
    // whole list.
    return Array.isArray(codes) && codes.length > 0 && codes.every((one) => symbols.some(({ code }) => code === one));
  } catch {
    return false;
  }
}

/** Rules come from the phone: each has to fit its category. */
export function refuseUnfittingRules(call: Call, rules: readonly FollowRule[], signalId: number): void {
  const categories = categoriesIn(call.language);
  const symbols = symbolsOf(call, signalId);
  for (const { category_code, operate, value } of rules) {
    const category = categories.find(({ code }) => code === category_code);
    // The operations are JSON kept as text, so the operator is looked up with its quotes; without
    // them "g" would also be found inside "gt". An unknown category ends up undefined here and is
    // refused as well.
    const isFitting = category?.operations.includes(`"${operate}"`) && isWithin(category, value, symbols);
    if (isFitting) continue;
    // An unknown category has no name to show, so its code stands in.
    const name = category?.name ?? category_code;
    throw new Refusal([`请检查${name}`, `請檢查${name}`, `Please check: ${name}`]);
  }
}

export const followCategoryHandlers: HandlersOf<typeof followCategory> = {
  'trade/follow_category/search': (_body, { language }) => ({ list: categoriesIn(language) }),

  'trade/account_symbol/get_signal_symbols': ({ signal_account_id }, call) =>
    signalNamed(call, signal_account_id) ? symbolsOf(call, signal_account_id) : null,
};
