/*
 * Checks the prices of a circle and of a temporary offer, and turns typed text into numbers for
 * storing. In fees 0 stands for a period that isn't offered, so an explicitly typed zero is
 * refused rather than taken as a price. Bad input ends in a refusal with words for the user.
 */
import type { Call } from '../../../base/call.ts';
import type { GroupRow } from '../records.ts';
import { refusal } from './leading.ts';

/**
 * These names are both the typed fields and the columns of the circle's row.
 */
const periods = ['payvalue', 'year_payvalue', 'quarter_payvalue', 'monthly_payvalue'] as const;
type Period = (typeof periods)[number];
export type Fees = Record<Period, number>;
const highest = 2000;

/** The typed prices as numbers; 0 where nothing was typed. */
export function feesOf(typed: Record<Period, string>): Fees {
  return Object.fromEntries(periods.map((period) => [period, feeOf(typed[period].trim())])) as Fees;
}

function feeOf(typed: string): number {
  // Blank gives 0 and "007" gives 7, while "0", "12.5", "-3" and "2001" are refused.
  const fee = Number(typed || 0);
  const isWhole = /^\d*$/.test(typed) && fee <= highest && (fee > 0 || !typed);
  if (isWhole) return fee;
  throw refusal(
    `价格须为 1 到 ${highest} 的整数`,
    `價格須為 1 到 ${highest} 的整數`,
    `Prices must be whole numbers from 1 to ${highest}`,
  );
}

/** A price that was set once stays. */
export function mergedFees(circle: GroupRow, typed: Fees): Fees {
  return Object.fromEntries(
    periods.map((period) => {
      // With 30 stored, typing 30 or nothing keeps 30 and typing 40 is refused; with 0 stored, 40
      // is taken.
      if (circle[period] && typed[period] && typed[period] !== circle[period]) {
        throw refusal('已设定的价格不能修改', '已設定的價格不能修改', "A price can't be changed once it's set");
      }
      return [period, circle[period] || typed[period]];
    }),
  ) as Fees;
}

interface Promotion {
  sales_payvalue: number;
  sales_begin_at: number | null;
  sales_end_at: number | null;
}

export const noPromotion: Promotion = { sales_payvalue: 0, sales_begin_at: null, sales_end_at: null };

export function promotionOf(
  { now }: Call,
  price: string,
  permanent: number,
  [begin, end]: readonly (number | undefined)[],
): Promotion {
  // If permanent is 0, no offer passes, as the price must be at least 1.
  if (!/^\d+$/.test(price) || Number(price) < 1 || Number(price) > permanent) {
    throw refusal(
      '活动价须为整数，且不高于永久价格',
      '活動價須為整數，且不高於永久價格',
      'The offer price must be a whole number, no higher than the lifetime price',
    );
  }
  // The start may lie in the past, as long as the end is still ahead.
  if (begin === undefined || end === undefined || end <= begin || end <= now) {
    throw refusal(
      '活动结束时间须晚于开始时间和现在',
      '活動結束時間須晚於開始時間和現在',
      'The offer must end after it starts, and in the future',
    );
  }
  return { sales_payvalue: Number(price), sales_begin_at: begin, sales_end_at: end };
}
