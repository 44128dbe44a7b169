import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { setImmediate } from 'node:timers/promises';
import { turnsOf } from '../files/turns.ts';

/** Bytes of answers that one place in the network may leave unread. */
const mostUnread = 128 * 1024 * 1024;
const answers = new Map<string, Set<ServerResponse>>();
const lastOn = new WeakMap<Socket, ServerResponse>();
const inTurns = turnsOf(1);

/**
 * Waits until a request may be answered: one of each sender before the second one of anybody. False for whoever asks on and
 * on without reading what he gets, which would fill the memory. His line is cut.
 */
export async function hasTurn({ socket }: IncomingMessage, response: ServerResponse): Promise<boolean> {
  // No browser asks for the next thing on a line before it has the last one.
  const isTooEarly = lastOn.get(socket)?.writableFinished === false;
  lastOn.set(socket, response);
  if (!isTooEarly) {
    const own = answersTo(socket.remoteAddress ?? '', response);
    await inTurns(setImmediate);
    if ([...own].reduce((bytes, { writableLength }) => bytes + writableLength, 0) < mostUnread) return true;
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
