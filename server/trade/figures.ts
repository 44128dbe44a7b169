import type { AccountFigure, AccountProfitStat, AccountSymbolStat } from '../../contract/trade/account_analysis.ts';
import type { Call } from '../base/call.ts';
import { dayAfter, dayIn, timeIn } from '../base/days.ts';
import { rounded } from '../base/trading/market.ts';

/** How far a chart of the balance reaches back when no year is named. */
const latestDays = 60;

interface Closed {
  symbol: string;
  direction: 0 | 1;
  lots: number;
  open_at: number;
  close_at: number;
  profit: number;
  /** With interest and commission. */
  net: number;
}

/** The closed orders of an account, the oldest first. */
const closedOrders = (call: Call, accountId: number): Closed[] =>
  call.db.all<Closed>(
    `SELECT *, profit + swap + commission AS net FROM trade_orders WHERE account_id = ? AND close_at IS NOT NULL
     ORDER BY close_at`,
    accountId,
  );

/** Sums by a name that each order gives, in the order in which the names come. */
function sumsBy<Item>(items: readonly Item[], nameOf: (item: Item) => string, valueOf: (item: Item) => number) {
  const sums = new Map<string, number>();
  for (const item of items) sums.set(nameOf(item), (sums.get(nameOf(item)) ?? 0) + valueOf(item));
  return sums;
}

const asFigures = (sums: Map<string, number>): AccountFigure[] =>
  [...sums].map(([time, value]) => ({ time, value: rounded(value, 2) }));

/** Whether a time lies in the year that a chart shows, or in the latest twelve months, of which this is the last. */
function isShown({ timeZone, now }: Call, year: string): (time: number) => boolean {
  const [thisYear, thisMonth] = dayIn(timeZone, now).split('-').map(Number) as [number, number];
  const first = new Date(Date.UTC(thisYear, thisMonth - 12)).toISOString().slice(0, 10);
  return (time) => (year ? dayIn(timeZone, time).startsWith(year) : dayIn(timeZone, time) >= first);
}

export function lotsBySymbol(call: Call, accountId: number, year: string): AccountSymbolStat[] {
  const isIn = isShown(call, year);
  const orders = closedOrders(call, accountId).filter(({ close_at }) => isIn(close_at));
  const [buys, sells] = [0, 1].map((direction) =>
    sumsBy(
      orders,
      ({ symbol }) => symbol,
      (order) => (order.direction === direction ? order.lots : 0),
    ),
  );
  return [...(buys ?? [])].map(([symbol, buy]) => ({
    symbol,
    buy: rounded(buy, 2),
    sell: rounded(sells?.get(symbol) ?? 0, 2),
  }));
}

/** Every day on which an order was closed. */
export function profitByDay(call: Call, accountId: number, from: string, to: string): AccountProfitStat[] {
  const dayOf = ({ close_at }: Closed) => dayIn(call.timeZone, close_at);
  const orders = closedOrders(call, accountId).filter((order) => dayOf(order) >= from && dayOf(order) <= to);
  const gains = sumsBy(orders, dayOf, ({ profit }) => Math.max(profit, 0));
  const losses = sumsBy(orders, dayOf, ({ profit }) => Math.max(-profit, 0));
  return [...gains].map(([date, profit]) => ({
    time_value: `${date} 00:00:00`,
    profit: rounded(profit, 2),
    loss: rounded(losses.get(date) ?? 0, 2),
  }));
}

/** The balance at the end of each day of a year, or of the latest days. */
export function balances(call: Call, accountId: number, year: string): AccountFigure[] {
  const { db, now, timeZone } = call;
  const account = db.get<{ deposit: number; opened_at: number }>(
    'SELECT deposit, opened_at FROM trade_accounts WHERE id = ?',
    accountId,
  );
  const orders = closedOrders(call, accountId);
  const today = dayIn(timeZone, now);
  const first = dayAfter(today, -latestDays);
  const days: AccountFigure[] = [];
  let balance = account?.deposit ?? 0;
  let next = 0;
  for (let date = dayIn(timeZone, account?.opened_at ?? now); date <= today; date = dayAfter(date, 1)) {
    for (let order = orders[next]; order && dayIn(timeZone, order.close_at) <= date; order = orders[++next])
      balance += order.net;
    if (year ? date.startsWith(year) : date >= first) days.push({ time: date, value: rounded(balance, 2) });
  }
  return days;
}

export function profitByMonth(call: Call, accountId: number, year: string): AccountFigure[] {
  const isIn = isShown(call, year);
  const orders = closedOrders(call, accountId).filter(({ close_at }) => isIn(close_at));
  return asFigures(
    sumsBy(
      orders,
      ({ close_at }) => dayIn(call.timeZone, close_at).slice(0, 7),
      ({ net }) => net,
    ),
  );
}

/** Of every hour, so that one sees when an account sleeps. */
export function ordersByHour(call: Call, accountId: number, year: string): AccountFigure[] {
  const isIn = isShown(call, year);
  const hours = closedOrders(call, accountId)
    .filter(({ open_at }) => isIn(open_at))
    .map(({ open_at }) => timeIn(call.timeZone, open_at).slice(11, 13));
  if (!hours.length) return [];
  return Array.from({ length: 24 }, (_, hour) => {
    const time = String(hour).padStart(2, '0');
    return { time, value: hours.filter((one) => one === time).length };
  });
}
