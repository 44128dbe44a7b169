/*
 * Serves charts on the kline socket in two ways: a question for a stretch of bars is answered in
 * its turn through `answering`, and joined periods are told from a timer that belongs to the
 * connection. The bars come from the shared `Markets`, which also decides which symbols and
 * periods count.
 */
import type { World } from '../base/call.ts';
import type { SocketNamed } from '../base/sockets.ts';
import { answering } from './answering.ts';
import { hearing } from './hearing.ts';
import type { Market, Markets } from './markets.ts';

const second = 1000;
/** Of one connection: a chart joins each period that its reader looks at. */
const mostJoined = 20;

/** Answers with bars, and tells every second how the joined ones go on. */
export function answerKline(kline: SocketNamed<'kline'>, world: Pick<World, 'now' | 'log'>, markets: Markets): void {
  kline.on('connection', (socket) => {
    const [hear, answer] = [hearing(socket, world), answering(socket)];
    const joined = new Map<string, [Market, number]>();
    for (const name of ['open_price', 'connect_success', 'join_hq_symbol'] as const)
      hear(name, () => socket.emit(name));
    hear('get_kline', ({ symbol, periodType, begin_time, end_time }) => {
      // A missing or unreadable beginning becomes 0, a missing end the time of asking, not that of
      // the answer.
      const [begin, end] = [Number(begin_time) || 0, Number(end_time) || world.now()];
      return answer(() => {
        const data = markets.between(symbol, periodType, begin, end);
        socket.emit('get_kline', { symbol: String(symbol), periodType: Number(periodType), data });
      });
    });
    hear('join_kline', ({ symbol_periodType }) => {
      const [name, minutes] = String(symbol_periodType).split('_');
      const [market, period] = [markets.named(name), markets.period(minutes)];
      // 'llg_15' is kept as 'LLG 15', so joining again in other letters adds no second update.
      // Unknown markets or periods are passed over in silence.
      if (market && period && joined.size < mostJoined) joined.set(`${market} ${period}`, [market, period]);
    });
    const telling = setInterval(() => {
      for (const [symbol, periodType] of joined.values())
        socket.emit('update_kline', { symbol, periodType, data: markets.running(symbol, periodType) });
    }, second);
    telling.unref();
    socket.on('disconnect', () => clearInterval(telling));
  });
}
