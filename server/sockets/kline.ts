import type { World } from '../base/call.ts';
import type { Symbol } from '../base/market.ts';
import { MarketBars } from '../base/market-bars.ts';
import type { SocketNamed } from '../base/sockets.ts';
import { hearing } from './hearing.ts';

/** What the kline server calls them. */
const markets = { LLG: 'XAUUSD', LLS: 'XAGUSD' } as const satisfies Record<string, Symbol>;
type Market = keyof typeof markets;

const second = 1000;
const longestPeriod = 7 * 1440;
/** Of one connection: a chart joins each period that its reader looks at. */
const mostJoined = 20;

const marketOf = (symbol: unknown): Market | undefined => {
  const name = String(symbol).toUpperCase();
  return Object.hasOwn(markets, name) ? (name as Market) : undefined;
};
const periodOf = (minutes: unknown): number | undefined => {
  const period = typeof minutes === 'object' ? NaN : Number(minutes);
  return Number.isInteger(period) && period > 0 && period <= longestPeriod ? period : undefined;
};

/** Answers with bars, and tells every second how the joined ones go on. */
export function answerKline(kline: SocketNamed<'kline'>, world: Pick<World, 'db' | 'now' | 'log'>): void {
  const plantedAt = world.db.count('SELECT planted_at FROM world');
  const age = (time: number) => time - plantedAt;
  const bars = { LLG: new MarketBars(markets.LLG, age), LLS: new MarketBars(markets.LLS, age) };

  kline.on('connection', (socket) => {
    const hear = hearing(socket, world);
    const joined = new Map<string, [Market, number]>();
    for (const name of ['open_price', 'connect_success', 'join_hq_symbol'] as const)
      hear(name, () => socket.emit(name));
    hear('get_kline', (asked) => {
      const [symbol, periodType] = [marketOf(asked['symbol']), periodOf(asked['periodType'])];
      const [begin, end] = [Number(asked['begin_time']) || 0, Number(asked['end_time']) || world.now()];
      const data = symbol && periodType ? bars[symbol].between(periodType, begin, end, world.now()) : [];
      socket.emit('get_kline', { symbol: String(asked['symbol']), periodType: Number(asked['periodType']), data });
    });
    hear('join_kline', ({ symbol_periodType }) => {
      const [name, minutes] = String(symbol_periodType).split('_');
      const [symbol, periodType] = [marketOf(name), periodOf(minutes)];
      if (symbol && periodType && joined.size < mostJoined) joined.set(`${symbol} ${periodType}`, [symbol, periodType]);
    });
    const telling = setInterval(() => {
      for (const [symbol, periodType] of joined.values())
        socket.emit('update_kline', { symbol, periodType, data: bars[symbol].running(periodType, world.now()) });
    }, second);
    telling.unref();
    socket.on('disconnect', () => clearInterval(telling));
  });
}
