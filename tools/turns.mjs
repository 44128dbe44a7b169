import { createHash } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

const folder = join(dirname(dirname(fileURLToPath(import.meta.url))), '.cache', 'turns');

function doorOf(work) {
  const path = join(folder, work);
  if (process.platform === 'win32') {
    return `\\\\.\\pipe\\vantorelle-${createHash('sha256').update(path).digest('hex')}`;
  }
  mkdirSync(folder, { recursive: true });
  // A relative path, because these must be short.
  return relative(process.cwd(), path);
}

/** How to end the turn, or nothing while another program has it. Where no doors can be made, there are no turns. */
const begin = (door) =>
  new Promise((resolve) => {
    const waiting = [];
    const server = createServer((visitor) => waiting.push(visitor.on('error', () => undefined)));
    const end = () => {
      server.close();
      for (const visitor of waiting) visitor.destroy();
    };
    server.once('error', ({ code }) => resolve(code === 'EADDRINUSE' ? undefined : () => undefined));
    server.listen(door, () => resolve(end)).unref();
  });

/** The line lasts as long as the other's turn. Whoever was killed has left a door with nobody behind it. */
const waitAt = (door) =>
  new Promise((resolve) => {
    const line = connect(door, () => console.log('Another command does the same at this moment: waiting …'));
    line.on('error', ({ code }) => !['ECONNRESET', 'ENOENT'].includes(code) && rmSync(door, { force: true }));
    line.on('close', resolve);
  });

/**
 * For work that two programs in this folder must not do at once: the second one waits. The system ends a turn with its
 * program, however that ends. Returns how to end it before.
 */
export async function takeTurn(work) {
  const door = doorOf(work);
  for (;;) {
    const end = await begin(door);
    if (end) return end;
    await waitAt(door);
  }
}
