import type { MyOrder } from '../../../../../contract/members/my_order';
import { canDel, canRefund, canUse, statusOf } from './order-rules';

const now = 1_800_000_000_000;
const hoursAgo = (hours: number) => String(now / 1000 - hours * 3600);
const order = (change: Partial<MyOrder>) =>
  ({ type: '8', pay_status: '0', addtime: hoursAgo(1), ...change }) as MyOrder;

it.each([
  [{ type: '4', pay_status: '1', addtime: hoursAgo(47) }, true],
  [{ type: '4', pay_status: '1', addtime: hoursAgo(48) }, false],
  [{ type: '4', pay_status: '2', addtime: hoursAgo(1) }, false],
  [{ type: '5', pay_status: '2', addtime: hoursAgo(71) }, true],
  [{ type: '5', pay_status: '1', addtime: hoursAgo(72) }, false],
  [{ cate_id: '2', addtime: hoursAgo(9000) }, true],
  [{ cate_id: '1' }, false],
  [{ type: '2', pay_status: '1' }, false],
] as [Partial<MyOrder>, boolean][])('%j can be asked back: %s', (change, expected) => {
  expect(canRefund(order(change), now)).toBe(expected);
});

it.each([
  ['a valid card', { cate_id: '1', end_time: hoursAgo(-1) }, 'use', undefined],
  ['an expired card', { cate_id: '1', end_time: hoursAgo(1) }, 'delete', 'expired'],
  ['a card without an end', { cate_id: '1', end_time: '' }, 'use', undefined],
  ['a used card', { cate_id: '1', end_time: '', pay_status: '1' }, 'delete', 'used'],
  ['a parcel that is yet to be sent', { cate_id: '2', end_time: '' }, '', 'preparing'],
  ['a picture', { cate_id: '3', pay_status: '1' }, 'delete', 'delivered'],
  ['a tip', { type: '2', pay_status: '1' }, 'delete', 'paid'],
] as [string, Partial<MyOrder>, string, string | undefined][])('%s', (_case, change, offers, label) => {
  const one = order(change);
  expect([canUse(one, now) && 'use', canDel(one, now) && 'delete'].filter(Boolean).join()).toBe(offers);
  expect(statusOf(one, now)?.label.split('.').pop()).toBe(label);
});
