import type { GroupPrices } from '../../../../../contract/community/group';

/** The periods that a fee-based circle can offer, in the order in which its owner finds them. */
export const feePeriods = [
  { name: 'payvalue', label: 'groupSetting.label.lifetime_fee', per: 'community.group.label.forever_fee_price' },
  { name: 'year_payvalue', label: 'groupSetting.label.annual_fees', per: 'community.group.label.year_fee_price' },
  {
    name: 'quarter_payvalue',
    label: 'groupSetting.label.quarterly_fees',
    per: 'community.group.label.quarter_fee_price',
  },
  {
    name: 'monthly_payvalue',
    label: 'groupSetting.label.monthly_fees',
    per: 'community.group.label.monthly_fee_price',
  },
] as const;

export type Fees = Pick<GroupPrices, (typeof feePeriods)[number]['name']>;
export const noFees: Fees = { payvalue: '', year_payvalue: '', quarter_payvalue: '', monthly_payvalue: '' };

const highest = 2000;

/** Key of what is wrong with a typed fee; "" when it can be sent. An empty one is. */
export function validateInput(fee: string): string {
  if (!fee) return '';
  if (!/^\d+$/.test(fee) || !/[1-9]/.test(fee)) return 'community.resMsg.effective_amount';
  return Number(fee) > highest ? 'community.resMsg.amount_lg_2000' : '';
}

/** Of all four, in their order. */
export const firstFaultOf = (fees: Fees): string =>
  feePeriods.map(({ name }) => validateInput(fees[name])).find(Boolean) ?? '';

interface Promotion {
  price: string;
  /** Unix seconds; NaN for none. */
  begin: number;
  end: number;
}

/** Key of the first thing that is wrong with a promotion. `typed` is the permanent price that is only now set. */
export function faultOfPromotion({ price, begin, end }: Promotion, typed: string, present: string): string {
  const [sale, fresh, known] = [price, typed, present].map(Number) as [number, number, number];
  if (!price) return 'community.resMsg.empty_promotion_price';
  if (sale > 0 && !fresh && !known) return 'community.resMsg.promotion_permanent_price';
  if ((fresh > 0 && sale > fresh) || (known > 0 && sale > known)) return 'community.resMsg.promotion_lg_original';
  if (!(sale >= 1) || !Number.isInteger(sale)) return 'community.resMsg.promotion_lg_one';
  if (Number.isNaN(begin)) return 'community.resMsg.empty_promotion_startdate';
  if (Number.isNaN(end)) return 'community.resMsg.empty_promotion_enddate';
  return end <= begin ? 'community.resMsg.startdate_lg_enddate' : '';
}
