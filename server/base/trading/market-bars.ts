import type { KlineBar } from '../../../contract/trade/kline.ts';
import { day, hour, minute } from '../durations.ts';
import { instruments, priceAtAge, rounded, type Symbol } from './market.ts';

/** All longer bars are made of these, in minutes. */
export const shortest = 15;
/** Seconds by which midnight in Shanghai is ahead of that in London. */
const shanghai = 8 * hour;
/**
 * More than any chart shows, in bars and in seconds: nobody's question keeps the others waiting. The longest one is for 35 days
 * of quarter hours.
 */
const mostBars = 3500;
const furthest = 600 * day;

/**
 * The bars of one market, as the prices of `market.ts` have it. One that is over never changes: it's worked out once.
 * `age` turns unix seconds into seconds since the world began.
 */
export class MarketBars {
  private readonly over = new Map<number, KlineBar>();
  private readonly symbol: Symbol;
  private readonly age: (time: number) => number;

  constructor(symbol: Symbol, age: (time: number) => number) {
    this.symbol = symbol;
    this.age = age;
  }

  /** The bars of so many minutes that begin between two times, the newest first. */
  between(minutes: number, begin: number, end: number, now: number): KlineBar[] {
    const length = minutes * minute;
    const last = startOf(Math.min(end, now), length);
    const count = Math.min(mostBars, Math.floor((last - Math.max(begin, now - furthest)) / length) + 1);
    return Array.from({ length: Math.max(0, count) }, (_, index) => this.bar(minutes, last - index * length, now));
  }

  /** The one that runs now. */
  running = (minutes: number, now: number): KlineBar => this.bar(minutes, startOf(now, minutes * minute), now);

  private bar(minutes: number, time: number, now: number): KlineBar {
    if (minutes < shortest || minutes % shortest) return this.drawn(minutes, time, now);
    const parts = [];
    for (let at = time; at < time + minutes * minute && at <= now; at += shortest * minute)
      parts.push(this.part(at, now));
    const [first, last] = [parts[0] as KlineBar, parts.at(-1) as KlineBar];
    return {
      time,
      open: first.open,
      high: Math.max(...parts.map(({ high }) => high)),
      low: Math.min(...parts.map(({ low }) => low)),
      close: last.close,
      volume: parts.reduce((sum, { volume }) => sum + volume, 0),
    };
  }

  private part(time: number, now: number): KlineBar {
    const known = this.over.get(time);
    if (known) return known;
    const bar = this.drawn(shortest, time, now);
    if (time + shortest * minute <= now) this.over.set(time, bar);
    return bar;
  }

  /** From the price of each minute. */
  private drawn(minutes: number, time: number, now: number): KlineBar {
    const prices = [];
    for (let at = time; at < time + minutes * minute && at < now; at += minute) prices.push(this.price(at));
    prices.push(this.price(Math.min(time + minutes * minute, now)));
    const [high, low] = [Math.max(...prices), Math.min(...prices)];
    const moved = (high - low) / instruments[this.symbol].step;
    return {
      time,
      open: prices[0] as number,
      high,
      low,
      close: prices.at(-1) as number,
      volume: rounded(minutes * 20 * (1 + 8 * moved), 0),
    };
  }

  private readonly price = (time: number) => priceAtAge(this.symbol, this.age(time));
}

/** When the bar began that runs at this time. */
const startOf = (time: number, length: number) => Math.floor((time + shanghai) / length) * length - shanghai;
