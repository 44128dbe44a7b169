import { mkdtempSync, rmSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { io } from 'socket.io-client';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { ApiResponse } from '../contract/define.ts';
import { type RunningServer, startServer } from './start.ts';
import { testServer } from './test-world.ts';

let server: RunningServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.close());

const ask = async (route: string, body: string) => {
  const answer = await fetch(`${server.url}/index.php?route=${route}`, { method: 'POST', body });
  return ((await answer.json()) as ApiResponse).errcode;
};

it('refuses an address that is none, and goes on', async () => {
  const visitor = connect(Number(new URL(server.url).port), '127.0.0.1');
  visitor.write('GET // HTTP/1.1\r\nHost: local\r\nConnection: close\r\n\r\n');
  expect(await text(visitor)).toMatch(/^HTTP\/1.1 400/);
  expect(await ask('common/general/get_hot_words', '{}')).toBe('0');
});

it('leaves the world alone in which a server already lives', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorelle-start-'));
  const options = { port: 0, database: join(folder, 'world.db'), uploads: '', client: '', clock: 1_800_000_000 };
  const first = await startServer(options);
  const aliveAt = () => first.world.db.count('SELECT alive_at FROM world');
  const before = aliveAt();
  const second = startServer({ ...options, port: Number(new URL(first.url).port), clock: options.clock + 5000 });
  await expect(second).rejects.toThrow('EADDRINUSE');
  expect(aliveAt()).toBe(before);
  await first.close();
  rmSync(folder, { recursive: true });
});

it.each([
  ['toString', '{}'],
  ['common/general/get_hot_words', '{"half'],
])('does not understand %s with %s', async (route, body) => {
  expect(await ask(route, body)).toBe('98');
});

const odd = { toString: 1, valueOf: 1 };
it.each([
  ['main', 'join_in', { secret_key: odd }, 'd', { action: 'wchat-chats-unread', unread: 0 }],
  ['news', 'get_news_flash', { page: odd, pageSize: 1 }, 'get_news_flash', [expect.anything()]],
])('takes odd values on the socket "%s"', async (name, question, members, answer, expected) => {
  const socket = io(`${server.url}/${name}`, { transports: ['websocket'] });
  const heard = new Promise((resolve) => socket.on(answer, resolve));
  socket.emit(question, members);
  expect(await heard).toEqual(expected);
  socket.close();
});
