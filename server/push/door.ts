import { mkdirSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { dirname, relative } from 'node:path';
import { json } from 'node:stream/consumers';
import { fileURLToPath } from 'node:url';
import type { World } from '../base/call.ts';
import { push } from './push.ts';

export interface PushAnswer {
  said: string;
  isDone: boolean;
}

/** Where the server of a port listens for pushes. A relative path, because these must be short. */
export function doorOf(port: number): string {
  if (process.platform === 'win32') return `\\\\.\\pipe\\vantorelle-push-${port}`;
  const file = fileURLToPath(new URL(`../../.cache/data/push-${port}.sock`, import.meta.url));
  return relative(process.cwd(), file);
}

/**
 * Takes pushes from programs that this machine's own user runs. It is a file and no port: neither another machine nor a
 * page in a browser can knock here. Returns how to close it.
 */
export function openDoor(world: World, path: string, url = ''): () => void {
  const door = createServer({ allowHalfOpen: true }, (visitor) => {
    // Reading to the end would otherwise close the line before the answer.
    json(visitor.iterator({ destroyOnReturn: false }))
      .then((words): PushAnswer => ({ said: push(world, (words as unknown[]).map(String), url), isDone: true }))
      .catch(({ message }: Error): PushAnswer => ({ said: message, isDone: false }))
      .then((answer) => visitor.end(JSON.stringify(answer)))
      .catch(() => visitor.destroy());
    visitor.on('error', () => visitor.destroy());
  });
  door.on('error', (reason) => world.log(`npm run push won't work: ${reason.message}`));
  if (process.platform !== 'win32') {
    mkdirSync(dirname(path), { recursive: true });
    // Left behind when the last server ended without a word.
    rmSync(path, { force: true });
  }
  door.listen(path);
  return () => void door.close();
}
