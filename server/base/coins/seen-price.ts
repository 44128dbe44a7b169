import { Refusal } from '../refusal.ts';

/** Whoever agreed to another price pays nothing. Callers that name none take the present one. */
export function refuseOtherPrice(seen: string, price: number): void {
  if (!seen.trim() || Math.abs(Number(seen) - price) < 0.005) return;
  throw new Refusal([
    '价格有变动，没有扣费。请返回查看新价格',
    '價格有變動，沒有扣費。請返回查看新價格',
    'The price has changed, and you have paid nothing. Go back to see the new one',
  ]);
}
