import { pick } from '../files/drawings/random.ts';

/** Symbols with the usual gain or loss of one lot in a short trade. */
const symbols = [
  ['XAUUSD', 620],
  ['XAUUSD', 840],
  ['EURUSD', 210],
  ['GBPUSD', 260],
  ['USDJPY', 230],
  ['XTIUSD', 380],
  ['XAGUSD', 540],
] as const;

/** An order such as the contest's traders make. */
export function contestOrder(draw: () => number) {
  const [symbol, swing] = pick(draw, symbols);
  const lots = pick(draw, ['0.10', '0.20', '0.30', '0.50', '0.80', '1.00']);
  const profit = Math.round((draw() - 0.42) * 2 * swing * Number(lots) * 100) / 100;
  return { symbol, direction: draw() < 0.55 ? 'buy' : 'sell', lots, profit };
}
