import type { MyOrder } from '../../../../../contract/members/my_order';

const hour = 3_600_000;
/** How long after paying one can ask for the coins, and while the order is in which state. */
const refunds: Partial<Record<MyOrder['type'], { within: number; states: string }>> = {
  '4': { within: 48 * hour, states: '1' },
  '5': { within: 72 * hour, states: '12' },
};

type Order = Pick<MyOrder, 'type' | 'pay_status' | 'addtime' | 'end_time' | 'cate_id'>;

const isOver = (seconds: string | undefined, now: number) => !!seconds && Number(seconds) * 1000 < now;

export const overdue = ({ end_time }: Order, now = Date.now()): boolean => isOver(end_time, now);

/** Parcels always offer it: customer service decides. */
export function canRefund({ type, cate_id, addtime, pay_status }: Order, now = Date.now()): boolean {
  if (type === '8') return cate_id === '2';
  const refund = refunds[type];
  return !!refund && now - Number(addtime) * 1000 < refund.within && refund.states.includes(pay_status);
}

/** Goods that can still be used, or are on their way, stay in the list. */
export const canDel = (order: Order, now = Date.now()): boolean =>
  order.type !== '8' || order.pay_status === '1' || overdue(order, now);

export function canUse({ type, cate_id, end_time, pay_status }: Order, now = Date.now()): boolean {
  if (pay_status === '1') return false;
  if (!end_time) return cate_id === '1';
  return type === '8' && cate_id !== '2' && Number(end_time) * 1000 > now;
}

interface Status {
  label: string;
  look: '' | 'wait' | 'yes';
}

const ofGoods = { '1': 'used', '2': 'sent', '3': 'delivered' } as const;
const goodsLabels = {
  used: 'ucenter.my-order.used',
  sent: 'ucenter.my-order.sent',
  delivered: 'ucenter.my-order.delivered',
} as const;

/** What has become of an order; nothing while there is nothing to say. */
export function statusOf(order: Order, now = Date.now()): Status | undefined {
  const { type, pay_status, cate_id } = order;
  if (pay_status === '3') return { label: 'ucenter.my-order.returned', look: '' };
  if (type === '8') {
    if (cate_id === '2' && pay_status === '0') return { label: 'ucenter.my-order.preparing', look: 'wait' };
    if (pay_status === '1') return { label: goodsLabels[ofGoods[cate_id ?? '1']], look: cate_id === '1' ? '' : 'yes' };
    return pay_status === '0' && overdue(order, now) ? { label: 'ucenter.my-order.expired', look: '' } : undefined;
  }
  if (pay_status === '1') return { label: 'ucenter.my-order.paid', look: '' };
  if (pay_status !== '2') return undefined;
  if (type === '4') return { label: 'ucenter.my-order.answered', look: 'yes' };
  return type === '5' ? { label: 'ucenter.my-order.renewed', look: 'yes' } : undefined;
}
