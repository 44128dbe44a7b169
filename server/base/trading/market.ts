import type { Database } from '../../db/database.ts';
import { random } from '../../files/drawings/random.ts';
import { day } from '../durations.ts';

/** What is traded: its price when the world began, the usual step of a day, decimals, and how much one lot is. */
export const instruments = {
  XAUUSD: { name: '现货黄金', price: 4286.4, step: 24, digits: 2, lot: 100 },
  XAGUSD: { name: '现货白银', price: 52.3, step: 0.7, digits: 2, lot: 5000 },
  EURUSD: { name: '欧元兑美元', price: 1.1742, step: 0.0038, digits: 4, lot: 100_000 },
  GBPUSD: { name: '英镑兑美元', price: 1.3388, step: 0.0046, digits: 4, lot: 100_000 },
  USDJPY: { name: '美元兑日元', price: 152.62, step: 0.7, digits: 2, lot: 100_000 },
  USDX: { name: '美元指数', price: 98.4, step: 0.3, digits: 2, lot: 1000 },
  XTIUSD: { name: '美国原油', price: 61.8, step: 0.8, digits: 2, lot: 1000 },
} as const;
export type Symbol = keyof typeof instruments;
export type Quoted = Record<'price' | 'step' | 'digits', number>;

/** Seconds from one turn to the next: from a minute to six weeks. */
const waves = Array.from({ length: 9 }, (_, index) => 60 * 4 ** index);

/** How many steps of a day a market lies above its middle. */
function height(seed: number, age: number): number {
  // A chart asks for a hundred thousand of them: a plain sum takes half the time.
  let sum = 0;
  waves.forEach((length, wave) => {
    const turn = Math.floor(age / length);
    const part = age / length - turn;
    const own = seed + wave * 7919;
    const from = random(own + turn * 104_729)();
    const to = random(own + (turn + 1) * 104_729)();
    sum += (from + (to - from) * part * part * (3 - 2 * part) - 0.5) * Math.sqrt(length / day);
  });
  return 2 * sum;
}

/** What the waves of a name grow from, and how high they lay when the world began. */
const starts = new Map<string, [seed: number, start: number]>();

function startOf(name: string): [seed: number, start: number] {
  const known = starts.get(name);
  if (known) return known;
  const seed = [...name].reduce((sum, letter) => sum * 31 + letter.charCodeAt(0), 7) % 1_000_003;
  const start: [number, number] = [seed, height(seed, 0)];
  starts.set(name, start);
  return start;
}

export const rounded = (value: number, digits: number): number => Number(value.toFixed(digits));

/** Where a figure of this name has wandered so many seconds after the world began, or before. */
export function wander(name: string, { price, step, digits }: Quoted, age: number): number {
  const [seed, start] = startOf(name);
  return rounded(price + step * (height(seed, age) - start), digits);
}

/** What something costs then. The same for everybody who asks: orders, charts and texts agree without a table of prices. */
export const priceAtAge = (symbol: Symbol, age: number): number => wander(symbol, instruments[symbol], age);

/** The price at a time in unix seconds. */
export const priceAt = (db: Database, symbol: Symbol, time: number): number =>
  priceAtAge(symbol, time - db.count('SELECT planted_at FROM world'));

/** In dollars, of a position that was opened and closed at these prices. */
export function profitOf(symbol: Symbol, direction: number, lots: number, open: number, close: number): number {
  const gain = (direction ? open - close : close - open) * lots * instruments[symbol].lot;
  return rounded(symbol.startsWith('USD') && symbol !== 'USDX' ? gain / close : gain, 2);
}
