import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import { userOn } from './senders.ts';

/** More than thousands of phones behind one address need. */
const mostOfOne = 5000;

/**
 * Lets no place in the network take all the lines that a program may hold. When it has its share, a new line takes the place
 * of the oldest on which nobody has signed in, or else of one of the user who has the most: whoever holds thousands keeps none
 * of his neighbours out.
 */
export function shareLines(http: Server, most = mostOfOne): void {
  const held = new Map<string, Set<Socket>>();
  http.on('connection', (line) => {
    const place = line.remoteAddress ?? '';
    const own = held.get(place) ?? new Set();
    held.set(place, own.add(line));
    line.once('close', () => {
      own.delete(line);
      if (!own.size) held.delete(place);
    });
    if (own.size > most) surplusAmong(own, line)?.destroy();
  });
}

function surplusAmong(lines: Set<Socket>, latest: Socket): Socket | undefined {
  const countOf = new Map<number, number>();
  for (const line of lines) {
    const uid = userOn(line);
    if (uid !== undefined) countOf.set(uid, (countOf.get(uid) ?? 0) + 1);
    else if (line !== latest) return line;
  }
  const [most] = [...countOf].sort(([, one], [, other]) => other - one);
  return [...lines].find((line) => userOn(line) === most?.[0]);
}
