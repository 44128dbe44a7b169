/*
 * Checks how a category from the server becomes a rule row and how a change makes the next one.
 * `category` supplies a range category without ends, and each test overrides just the members it
 * is about.
 */
import type { FollowCategory } from '../../../../contract/trade/follow_category';
import { changedRule, positionOf, ruleRow, valueAt } from './subscription';

const category = (changes: Partial<FollowCategory>): FollowCategory => ({
  code: 'UFL',
  name: '手数',
  show_type: 'SCP',
  data_source: '',
  operations: '["gt","lt"]',
  options: [],
  ...changes,
});
const end = (type: 'MIN' | 'MAX', option_value: number) => ({ id: type, option_name: '', option_value, type });

// Both ends are needed for a range: with MIN alone the value stays empty. The 29 guards the
// rounding in `positionOf`, as 0.29 * 100 is slightly less than 29 in floating point.
it('begins a range at its least value, and reports what the handle stands for', () => {
  const row = ruleRow(category({ options: [end('MIN', 0.01), end('MAX', 10)] }), []);
  expect(row).toMatchObject({ value: '0.01', operate: 'gt', scp: { min: 1, max: 1000 } });
  expect([valueAt(150), positionOf('1.5'), positionOf('0.29')]).toEqual(['1.5', 150, 29]);
  expect(ruleRow(category({ options: [end('MIN', 1)] }), [])).toMatchObject({ value: '' });
});

// The first text makes `JSON.parse` throw, the second parses but is no array; both must end as an
// empty list.
it('takes what the server says of operators as it comes', () => {
  expect(ruleRow(category({ operations: 'nonsense' }), []).operations).toEqual([]);
  expect(ruleRow(category({ operations: '{}' }), []).operate).toBe('');
});

it('keeps the chosen product as a list of one, and changes no other rule', () => {
  const gold = [{ code: 'XAUUSD', name: '黄金' }];
  const symbol = ruleRow(category({ code: 'SYMBOL', show_type: 'SEL', data_source: 'PRODUCTS' }), gold);
  const change = { code: 'SYMBOL', type: 'value', val: 'XAUUSD' } as const;
  expect(changedRule(symbol, change)).toMatchObject({ value: '["XAUUSD"]', showVal: 'XAUUSD', symbols: gold });
  const lots = ruleRow(category({}), []);
  // `toBe` asks for the same object, not an equal one: a row with another code is handed back
  // untouched.
  expect(changedRule(lots, change)).toBe(lots);
});
