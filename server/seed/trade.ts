/*
 * Plants the brokers, the trading accounts and their orders. Three lists of accounts go through
 * one loop: each account gets a series of closed orders, oldest first, then three that are still
 * open, and at last a deposit that covers its worst loss. Prices and profits come from the market
 * functions, so orders agree with the charts' own source of prices. Draws are seeded by account
 * id, so a changed order of accounts or of draws changes the orders that follow.
 */
import { day, hour } from '../base/durations.ts';
import { instruments, priceAtAge, profitOf, rounded, type Symbol } from '../base/trading/market.ts';
import type { Database } from '../db/database.ts';
import { pick, random } from '../files/drawings/random.ts';
import { traders } from './people.ts';
import { seedBrokers } from './trade/brokers.ts';

/**
 * What goes into the account's row, besides symbols and lots, which only steer the drawing of its
 * orders. The flag for signals is the text '1', and the seeding of copies looks for exactly that.
 */
interface Account {
  uid: number;
  company_code: string;
  account: string;
  is_signal?: string;
  is_simulate_account?: string;
  is_practice?: 1;
  symbols: readonly Symbol[];
  lots: readonly number[];
}

/** Those of the trader among the accounts to sign in with, and of some who teach. */
const ownAccounts: readonly Account[] = [
  {
    uid: 1003,
    company_code: 'YUNFAN',
    account: '80216649',
    is_signal: '1',
    symbols: ['XAUUSD', 'XAUUSD', 'XAGUSD'],
    lots: [0.2, 0.3, 0.5],
  },
  {
    uid: 1003,
    company_code: 'BEICHEN',
    account: '3300571',
    is_simulate_account: '1',
    is_practice: 1,
    symbols: ['EURUSD', 'USDJPY', 'XTIUSD', 'GBPUSD'],
    lots: [0.1, 0.5, 1],
  },
  { uid: 1302, company_code: 'YUNFAN', account: '80233107', symbols: ['XAUUSD', 'EURUSD'], lots: [0.5, 1.2] },
  {
    uid: 1313,
    company_code: 'BEICHEN',
    account: '3304418',
    symbols: ['XAUUSD', 'XAGUSD'],
    lots: [0.1, 0.3],
  },
];

/**
 * Codes of the seeded brokers. Six of them run against five habits, so a pair of broker and habit
 * comes again only after thirty traders.
 */
const companies = ['LANSHI', 'YUNFAN', 'BEICHEN', 'QINGHE', 'SHANYUE', 'BEITING'] as const;
const habits: readonly (readonly Symbol[])[] = [
  ['XAUUSD'],
  ['XAUUSD', 'XAGUSD'],
  ['EURUSD', 'GBPUSD'],
  ['XAUUSD', 'EURUSD', 'USDJPY'],
  ['XTIUSD', 'XAUUSD'],
];

/** Every trader has one; whoever sends signals has it published. */
const accountsOfOthers = (): Account[] =>
  traders
    .filter(({ uid }) => uid !== 1003)
    .map(({ uid, is_signal }, index) => ({
      uid,
      company_code: companies[index % companies.length] ?? 'LANSHI',
      account: String(6_620_318 + index * 10_459),
      is_signal,
      symbols: habits[index % habits.length] ?? ['XAUUSD'],
      lots: index % 3 ? [0.1, 0.2, 0.3] : [0.5, 0.8, 1],
    }));

/** Of those who write more than they trade. */
const writersAccounts: readonly Account[] = [
  { uid: 1111, company_code: 'LANSHI', account: '6610027', symbols: ['XAUUSD'], lots: [0.1, 0.3] },
  { uid: 1116, company_code: 'QINGHE', account: '5120943', symbols: ['USDJPY', 'EURUSD'], lots: [0.1, 0.3] },
];

/**
 * Hours ago at which somebody closed his orders: one on each of the last days, with as many more as he is used to, and one
 * on most days of the months before.
 */
function closingsOf(draw: () => number): number[] {
  // Up to four. A day then has up to twice as many further closings: with 3 and a draw of 0.5 that
  // is three more.
  const usual = draw() * 4;
  const lately = Array.from({ length: 14 }, (_, ago) => [
    (ago + draw() * 0.3) * 24,
    ...Array.from({ length: Math.round(usual * 2 * draw()) }, () => (ago + draw()) * 24),
  ]);
  // Reaches from 14 to less than 183 days back, so even the earliest order falls after the opening
  // of the account, 200 days ago or more.
  const before = Array.from({ length: 130 }, (_, place) => (14 + place * 1.3 + draw()) * 24);
  // Most hours ago first, which is the order of time. Ticket numbers and the running balance
  // depend on it.
  return [...lately.flat(), ...before].sort((one, other) => other - one);
}

export function seedTrade(db: Database, now: number): void {
  seedBrokers(db);
  // The accounts to sign in with have the same password at their brokers.
  const password =
    db.get<{ password: string }>('SELECT password FROM users WHERE password IS NOT NULL')?.password ?? '';
  [...ownAccounts, ...accountsOfOthers(), ...writersAccounts].forEach(({ symbols, lots, ...account }, index) => {
    const opened_at = now - (200 + (index % 7) * 90) * day;
    const account_id = db.insert('trade_accounts', { ...account, password, deposit: 0, opened_at });
    const draw = random(account_id * 97);
    // Accounts lie a million apart. One has at most 259 orders, 37 numbers from each other, so
    // their ranges can't meet.
    const first = 88_214_007 + index * 1_000_000;
    const skill = 0.56 + draw() * 0.1;
    let balance = 0;
    // The deepest point of the summed profits, zero if they never fall below it. With -5,000 the
    // deposit becomes 4,000 + 8,000 = 12,000; without a loss it is 4,000.
    let lowest = 0;
    const trade = (ticket: number, open_at: number, close_at: number | null) => {
      const order = orderOf(draw, now, {
        symbol: pick(draw, symbols),
        lots: pick(draw, lots),
        open_at,
        close_at,
        skill,
      });
      db.insert('trade_orders', { account_id, ticket, ...order });
      balance += order.profit ?? 0;
      lowest = Math.min(lowest, balance);
    };
    // Draws of its own, so that the number of closings doesn't shift what is drawn for the orders.
    const closings = closingsOf(random(account_id * 31));
    closings.forEach((ago, place) => {
      const closed = now - Math.round(ago * hour);
      trade(first + place * 37, closed - Math.round((0.4 + draw() * 9) * hour), closed);
    });
    // Still open, so they have no profit and leave the balance as it is. Only the one of 29 hours
    // gets a swap, which takes more than ten hours: closed orders last 9.4 at most.
    [29, 7.5, 1.2].forEach((ago, place) => trade(first + (closings.length + place) * 37, now - ago * hour, null));
    // Nobody has lost more than he had.
    db.update('trade_accounts', account_id, { deposit: Math.ceil((4000 - lowest * 1.6) / 1000) * 1000 });
  });
}

interface Wish {
  symbol: Symbol;
  lots: number;
  open_at: number;
  close_at: number | null;
  skill: number;
}

/** Somebody who is right more often than not, and who always sets a stop. */
function orderOf(draw: () => number, now: number, { skill, ...wish }: Wish) {
  const { symbol, lots, open_at, close_at } = wish;
  const { step, digits } = instruments[symbol];
  // Ages are negative for the past. An open order is measured by the price of now, though its
  // close_price stays null.
  const [open_price, price] = [priceAtAge(symbol, open_at - now), priceAtAge(symbol, (close_at ?? now) - now)];
  // Chosen after the fact: 0 gains when the price rises, 1 when it falls. A rise with a lucky draw
  // gives 0, a fall with a lucky draw 1, and an unlucky draw turns both round.
  const direction = price > open_price === draw() < skill ? 0 : 1;
  // Positive steps lie on the winning side. From 100 with a step of 2, direction 0 has its take
  // profit at 106.4 and its stop at 94.8; direction 1 has them at 93.6 and 105.2.
  const level = (steps: number) => rounded(open_price + (direction ? -steps : steps) * step, digits);
  return {
    ...wish,
    direction,
    open_price,
    close_price: close_at === null ? null : price,
    profit: close_at === null ? null : profitOf(symbol, direction, lots, open_price, price),
    take_profit: draw() < 0.75 ? level(3.2) : 0,
    stop_loss: level(-2.6),
    swap: (close_at ?? now) - open_at > 10 * hour ? -rounded(1 + draw() * 6, 2) : 0,
    commission: draw() < 0.5 ? -rounded(1 + draw() * 3, 2) : 0,
  };
}
