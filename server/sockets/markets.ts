import type { KlineBar } from '../../contract/trade/kline.ts';
import type { World } from '../base/call.ts';
import { minute } from '../base/durations.ts';
import { MarketBars, shortest as storedBar } from '../base/trading/market-bars.ts';
import type { Symbol } from '../base/trading/market.ts';

/** What the sockets with prices call their markets. */
const names = { LLG: 'XAUUSD', LLS: 'XAGUSD' } as const satisfies Record<string, Symbol>;
export type Market = keyof typeof names;

const longestPeriod = 7 * 1440;

/** The bars of gold and silver, for all who ask on a socket: what is over is worked out once. */
export class Markets {
  private readonly bars: Record<Market, MarketBars>;
  private readonly now: () => number;

  constructor({ db, now }: Pick<World, 'db' | 'now'>) {
    const plantedAt = db.count('SELECT planted_at FROM world');
    const age = (time: number) => time - plantedAt;
    this.now = now;
    this.bars = { LLG: new MarketBars(names.LLG, age), LLS: new MarketBars(names.LLS, age) };
  }

  /** By its name in any letters; undefined for others. */
  named(symbol: unknown): Market | undefined {
    const name = String(symbol).toUpperCase();
    return Object.hasOwn(names, name) ? (name as Market) : undefined;
  }

  /** Minutes, as text or number. Longer bars are put together from stored ones: others would keep everybody waiting. */
  period(minutes: unknown): number | undefined {
    const period = typeof minutes === 'object' ? NaN : Number(minutes);
    const isStored = period < storedBar || period % storedBar === 0;
    return Number.isInteger(period) && period > 0 && period <= longestPeriod && isStored ? period : undefined;
  }

  between(symbol: unknown, minutes: unknown, begin: number, end: number): KlineBar[] {
    const [market, period] = [this.named(symbol), this.period(minutes)];
    return market && period ? this.bars[market].between(period, begin, end, this.now()) : [];
  }

  latest(symbol: unknown, minutes: unknown, count: number): KlineBar[] {
    const now = this.now();
    return this.between(symbol, minutes, now - count * (this.period(minutes) ?? 0) * minute, now).slice(0, count);
  }

  running(market: Market, period: number): KlineBar {
    return this.bars[market].running(period, this.now());
  }

  prices(): Record<Market, number> {
    return { LLG: this.running('LLG', 1).close, LLS: this.running('LLS', 1).close };
  }
}
