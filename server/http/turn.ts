import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { setImmediate } from 'node:timers/promises';
import { turnsOf } from '../files/turns.ts';

/** Bytes of answers that one place in the network may leave unread. */
const mostUnread = 128 * 1024 * 1024;
/** Things that may be asked for on one line before the first of them is there. HTTP allows it, and some phones do it. */
const mostAhead = 8;
const answers = new Map<string, Set<ServerResponse>>();
const inTurns = turnsOf(1);

/**
 * Waits until a request may be answered: one of each sender before the second one of anybody. False for whoever asks on and
 * on without reading what he gets, which would fill the memory. His line is cut.
 */
export async function hasTurn(
  { socket }: IncomingMessage,
  response: ServerResponse,
  most = mostUnread,
): Promise<boolean> {
  const own = answersTo(socket.remoteAddress ?? '', response);
  if ([...own].filter(({ req }) => req.socket === socket).length <= mostAhead) {
    await inTurns(setImmediate);
    const hoarders = hoardersAmong(own, most);
    for (const line of hoarders) line.destroy();
    return !hoarders.includes(socket);
  }
  socket.destroy();
  return false;
}

/** Those that a place in the network has yet to take, with this one. */
function answersTo(place: string, response: ServerResponse): Set<ServerResponse> {
  const own = answers.get(place) ?? new Set();
  answers.set(place, own.add(response));
  response.once('close', () => {
    own.delete(response);
    if (!own.size) answers.delete(place);
  });
  return own;
}

/** When a place leaves too much unread, those who leave the most of it, and none of their neighbours. */
function hoardersAmong(answersThere: Set<ServerResponse>, most: number): Socket[] {
  const unread = new Map<Socket, number>();
  for (const { req, writableLength } of answersThere)
    if (writableLength) unread.set(req.socket, (unread.get(req.socket) ?? 0) + writableLength);
  let inAll = [...unread.values()].reduce((sum, bytes) => sum + bytes, 0);
  const hoarders: Socket[] = [];
  for (const [line, bytes] of [...unread].sort(([, one], [, other]) => other - one)) {
    if (inAll < most) break;
    hoarders.push(line);
    inAll -= bytes;
  }
  return hoarders;
}
