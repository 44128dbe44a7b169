import { random } from '../../files/drawings/random.ts';

/** name | now | usual step of a day | digits. */
const quotes = {
  XAUUSD: [4286.4, 24, 2],
  XAGUSD: [52.3, 0.7, 2],
  EURUSD: [1.1742, 0.0038, 4],
  GBPUSD: [1.3388, 0.0046, 4],
  USDJPY: [152.62, 0.7, 2],
  USDX: [98.4, 0.3, 2],
  XTIUSD: [61.8, 0.8, 2],
} as const;

export type Symbol = keyof typeof quotes;

const history = new Map<Symbol, number[]>();

function closes(symbol: Symbol): number[] {
  const known = history.get(symbol);
  if (known) return known;
  const [today, step] = quotes[symbol];
  const draw = random(symbol.length * 1000 + symbol.charCodeAt(0) * 7 + symbol.charCodeAt(3));
  const days: number[] = [today];
  for (let day = 1; day < 200; day++) days.push((days[day - 1] as number) - (draw() - 0.47) * 2 * step);
  history.set(symbol, days);
  return days;
}

/** What something cost so many days ago, away from it by some of its usual steps. */
export function price(symbol: Symbol, daysAgo: number, steps = 0): string {
  const [, step, digits] = quotes[symbol];
  return ((closes(symbol)[Math.floor(daysAgo)] as number) + steps * step).toFixed(digits);
}
