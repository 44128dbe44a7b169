import { instruments, priceAt, rounded, type Symbol } from '../base/market.ts';
import type { Database } from '../db/database.ts';
import { pick, random } from '../files/drawings/random.ts';

const hour = 3600;
const day = 24 * hour;

interface Account {
  uid: number;
  company: [code: string, name: string];
  account: string;
  is_signal?: string;
  is_simulate_account?: string;
  symbols: Symbol[];
  lots: number[];
}

/** Those of the trader among the accounts to sign in with, and of some who teach. */
const accounts: Account[] = [
  {
    uid: 1003,
    company: ['YUNFAN', '云帆外汇'],
    account: '80216649',
    is_signal: '1',
    symbols: ['XAUUSD', 'XAUUSD', 'XAGUSD'],
    lots: [0.2, 0.3, 0.5],
  },
  {
    uid: 1003,
    company: ['BEICHEN', '北辰资本市场'],
    account: '3300571',
    is_simulate_account: '1',
    symbols: ['EURUSD', 'USDJPY', 'XTIUSD', 'GBPUSD'],
    lots: [0.1, 0.5, 1],
  },
  { uid: 1302, company: ['YUNFAN', '云帆外汇'], account: '80233107', symbols: ['XAUUSD', 'EURUSD'], lots: [0.5, 1.2] },
  {
    uid: 1313,
    company: ['BEICHEN', '北辰资本市场'],
    account: '3304418',
    symbols: ['XAUUSD', 'XAGUSD'],
    lots: [0.1, 0.3],
  },
];

/** Hours ago at which orders were closed: some on each of the last days, the latest a few minutes ago. */
const closings = Array.from({ length: 14 }, (_, days) => [0.07, 5, 11].map((hours) => days * 24 + hours)).flat();

export function seedTrade(db: Database, now: number): void {
  accounts.forEach(({ company, symbols, lots, ...account }, index) => {
    const [company_code, company_name] = company;
    const account_id = db.insert('trade_accounts', {
      ...account,
      company_code,
      company_name,
      bound_at: now - (200 + index * 90) * day,
    });
    const draw = random(account_id * 97);
    const trade = (open_at: number, close_at: number | null, ticket: number) =>
      db.insert('trade_orders', {
        account_id,
        ticket,
        ...order(db, draw, pick(draw, symbols), open_at, close_at ?? now),
        lots: pick(draw, lots),
        open_at,
        close_at,
        ...(close_at === null && { close_price: null }),
      });
    const first = 88_214_007 + index * 1_000_000;
    closings.toReversed().forEach((ago, place) => {
      const closed = now - Math.round(ago * hour);
      trade(closed - Math.round((0.4 + draw() * 9) * hour), closed, first + place * 37);
    });
    [29, 7.5, 1.2].forEach((ago, place) => trade(now - ago * hour, null, first + (50 + place) * 37));
  });
}

/** Somebody who is right more often than not, and who always sets a stop. */
function order(db: Database, draw: () => number, symbol: Symbol, open: number, close: number) {
  const { step, digits } = instruments[symbol];
  const [open_price, close_price] = [priceAt(db, symbol, open), priceAt(db, symbol, close)];
  const rises = close_price > open_price;
  const direction = rises === draw() < 0.64 ? 0 : 1;
  const level = (steps: number) => rounded(open_price + (direction ? -steps : steps) * step, digits);
  return {
    symbol,
    direction,
    open_price,
    close_price,
    take_profit: draw() < 0.75 ? level(3.2) : 0,
    stop_loss: level(-2.6),
    swap: close - open > 10 * hour ? -rounded(1 + draw() * 6, 2) : 0,
    commission: draw() < 0.5 ? -rounded(1 + draw() * 3, 2) : 0,
  };
}
