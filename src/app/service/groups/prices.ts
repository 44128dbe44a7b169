import type { Group, GroupPrices, GroupSubscriptionType } from '../../../../contract/community/group';

/** A period that can be bought. */
export interface GroupPayOption {
  /** Key of its name. */
  type: string;
  /** Gold coins. */
  pay_number: number;
  subscription_type: GroupSubscriptionType;
}

/** No place is left for another member. */
export const isFull = ({ group_size, join_number }: Pick<Group, 'group_size' | 'join_number'>): boolean =>
  Number(group_size) > 0 && Number(join_number) >= Number(group_size);

export const isFeeBased = (circle?: Pick<Group, 'pay_type'>): boolean => circle?.pay_type === '1';

/** The promotion counts strictly between its two times. `now` is in milliseconds. */
export const isOnSale = ({ sales_payvalue, btime, etime }: GroupPrices, now = Date.now()): boolean =>
  Number(sales_payvalue) > 0 && Number(btime) > 0 && Number(btime) * 1000 < now && now < Number(etime) * 1000;

/** What a circle offers now, the longest first. */
export function payOptions(prices: GroupPrices, now = Date.now()): GroupPayOption[] {
  const option = (type: string, price: string, subscription_type: GroupSubscriptionType): GroupPayOption => ({
    type,
    pay_number: Number(price) || 0,
    subscription_type,
  });
  return [
    option('groupSetting.label.permanent', isOnSale(prices, now) ? prices.sales_payvalue : prices.payvalue, 1),
    option('groupSetting.label.year', prices.year_payvalue, 4),
    option('groupSetting.label.quarter', prices.quarter_payvalue, 3),
    option('groupSetting.label.monthly', prices.monthly_payvalue, 2),
  ].filter(({ pay_number }) => pay_number > 0);
}

/** Undefined when nothing is offered. */
export const lowestPrice = (prices: GroupPrices, now = Date.now()): number | undefined =>
  payOptions(prices, now)
    .map(({ pay_number }) => pay_number)
    .sort((one, other) => one - other)[0];
