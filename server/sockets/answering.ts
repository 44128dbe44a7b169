import type { Socket } from 'socket.io';
import { oneByOne } from '../files/turns.ts';
import { senderOn } from '../http/senders.ts';

/** Questions of one phone that wait. Our own asks the next one when it has its answer. */
const mostWaiting = 50;
const inTurn = oneByOne();

/** The answers that a phone has yet to take. */
type Line = { writeBuffer: unknown[] };

/**
 * For questions whose answers weigh something:
 *   const answer = answering(socket);
 *   hear('get_kline', (asked) => answer(() => socket.emit('get_kline', …)));
 * They are given one by one, in their order, as fast as the phone takes them, and others are answered in between. Whoever
 * asks on and on is cut off.
 */
export function answering(socket: Socket): (answer: () => unknown) => Promise<unknown> {
  const { conn } = socket;
  let last: Promise<unknown> = Promise.resolve();
  let waiting = 0;
  const taken = async () => {
    while ((conn as unknown as Line).writeBuffer.length) await new Promise((resolve) => conn.once('drain', resolve));
  };
  const given = async (answer: () => unknown) => {
    await taken();
    await inTurn(senderOn(socket), answer);
  };
  return (answer) => {
    if (waiting >= mostWaiting) return Promise.resolve(conn.close(true));
    waiting++;
    const next = last.then(() => given(answer)).finally(() => waiting--);
    last = next.catch(() => undefined);
    return next;
  };
}
