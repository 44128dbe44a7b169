import type { FollowOrderRule } from '../../../../../contract/trade/follow_order';
import { diff, ruleText } from './rule-text';

const option = { id: '1', option_name: '只跟买入', option_value: 1, type: '' } as const;
const rule: FollowOrderRule = {
  code: 'SYMBOL',
  name: '',
  show_type: 'SEL',
  operate: 'i',
  value: '',
  options: [option],
};

it.each<[Partial<FollowOrderRule>, string]>([
  [{ value: '["XAUUSD","XAGUSD"]' }, 'XAUUSD、XAGUSD'],
  [{ value: '' }, ''],
  [{ value: 'gold' }, ''],
  [{ code: 'OTHER', value: 'gold' }, 'gold'],
  [{ code: 'FTP', show_type: 'RDO', value: '1' }, '只跟买入'],
  [{ code: 'FTP', show_type: 'RDO', value: '7' }, '--'],
  [{ code: 'UFL', show_type: 'SCP', value: '0.3' }, '0.3'],
])('says %j as "%s"', (changes, text) => {
  expect(ruleText({ ...rule, ...changes })).toBe(text);
});

it('counts calendar days, and none from a time that is none', () => {
  const evening = new Date(2027, 0, 1, 23, 59).getTime() / 1000;
  expect([diff(evening, evening + 120), diff(evening, evening + 30), diff(evening + 120, evening)]).toEqual([1, 0, -1]);
  expect(diff('', 'soon')).toBeUndefined();
});
