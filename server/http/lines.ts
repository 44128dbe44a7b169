import type { Server } from 'node:http';

/** More than thousands of phones behind one address need. */
const mostOfOne = 5000;

/** Lets no place in the network take all the lines that a program may hold. */
export function shareLines(http: Server, most = mostOfOne): void {
  const held = new Map<string, number>();
  http.on('connection', (line) => {
    const place = line.remoteAddress ?? '';
    const own = held.get(place) ?? 0;
    if (own >= most) return void line.destroy();
    held.set(place, own + 1);
    line.once('close', () => {
      const left = (held.get(place) ?? 1) - 1;
      if (left) held.set(place, left);
      else held.delete(place);
    });
  });
}
