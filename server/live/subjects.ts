import { instruments, priceAt, type Symbol } from '../base/trading/market.ts';
import type { Database } from '../db/database.ts';

/** What a category of courses is about, where it isn't gold. */
const markets: Record<string, Symbol> = { forex: 'EURUSD', macro: 'USDX', commodities: 'XTIUSD' };

/** The market that a course of this category talks about, and its prices as people write them. */
export function marketOf(category: string) {
  const symbol = markets[category] ?? 'XAUUSD';
  const { name, digits } = instruments[symbol];
  const priceThen = (db: Database, time: number) => priceAt(db, symbol, time);
  return { name, priceThen, written: (price: number) => price.toFixed(digits) };
}
