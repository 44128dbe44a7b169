import { day } from '../../base/durations.ts';
import { instruments, priceAtAge, type Symbol } from '../../base/trading/market.ts';
import { livedAge } from '../times.ts';

export type { Symbol };

/** What something cost so many days ago, away from it by some of its usual steps. */
export function price(symbol: Symbol, daysAgo: number, steps = 0): string {
  const { step, digits } = instruments[symbol];
  return (priceAtAge(symbol, -livedAge(daysAgo * day)) + steps * step).toFixed(digits);
}
