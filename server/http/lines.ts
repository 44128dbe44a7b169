import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import { isOfUser } from './senders.ts';

/** More than thousands of phones behind one address need. */
const mostOfOne = 5000;

/**
 * Lets no place in the network take all the lines that a program may hold. When it has its share, a new line takes the place
 * of the oldest on which nobody has signed in: whoever holds thousands keeps none of his neighbours out.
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
    if (own.size > most) oldestOfGuests(own)?.destroy();
  });
}

function oldestOfGuests(lines: Set<Socket>): Socket | undefined {
  for (const line of lines) if (!isOfUser(line)) return line;
  return undefined;
}
