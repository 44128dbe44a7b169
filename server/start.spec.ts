/*
 * Starts real servers and talks to them over HTTP, raw TCP and sockets, to see that odd input,
 * foreign origins, a taken port or failing writes do not bring them down. Most tests share one
 * server, opened before the first and closed after the last. Those about starting and about a full
 * disk run their own, since they would spoil it for the rest. Expected codes are those that the
 * API itself answers with, while HTTP statuses matter where a request is turned away earlier.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { type IncomingMessage, request, type RequestOptions } from 'node:http';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { io } from 'socket.io-client';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import type { ApiResponse } from '../contract/define.ts';
import { openSession } from './members/sign-in/sessions.ts';
import { type RunningServer, startServer } from './start.ts';
import { soon, testServer } from './test-world.ts';

let server: RunningServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.close());

/**
 * Gives only the errcode, which is the API's own verdict in the body and not the HTTP status.
 */
const ask = async (route: string, body: string) => {
  const answer = await fetch(`${server.url}/index.php?route=${route}`, { method: 'POST', body });
  return ((await answer.json()) as ApiResponse).errcode;
};

it('refuses an address that is none, and goes on', async () => {
  const visitor = connect(Number(new URL(server.url).port), '127.0.0.1');
  // "Connection: close" makes the server end the line; the reading below waits for that end.
  visitor.write('GET // HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n\r\n');
  expect(await text(visitor)).toMatch(/^HTTP\/1.1 400/);
  // An ordinary question afterwards shows that the server survived.
  expect(await ask('common/general/get_hot_words', '{}')).toBe('0');
});

it('takes null for nothing', async () => {
  expect(await ask('community/article/get_article', '{"page":1,"sort":null,"type":null,"group_id":null}')).toBe('0');
});

it('leaves the world alone in which a server already lives', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'vantorelle-start-'));
  const options = { port: 0, database: join(folder, 'world.db'), uploads: '', client: '', clock: 1_800_000_000 };
  const first = await startServer(options);
  const aliveAt = () => first.world.db.count('SELECT alive_at FROM world');
  const before = aliveAt();
  // The database is opened before the port is tried, so this start reaches the world of the first.
  // Its clock is 5000 s ahead, so that a time written by it would show.
  const second = startServer({ ...options, port: Number(new URL(first.url).port), clock: options.clock + 5000 });
  await expect(second).rejects.toThrow('EADDRINUSE');
  expect(aliveAt()).toBe(before);
  // Closing comes first, because the database file lies in the folder that is removed next.
  await first.close();
  rmSync(folder, { recursive: true });
});

it('lives on when the disk is full, and people go on reading', async () => {
  // Has to precede the start, so that the server's intervals are created under the test's control.
  // Other timers stay real, as the requests need them.
  vi.useFakeTimers({ toFake: ['setInterval'] });
  const full = await testServer();
  for (const table of ['world', 'posts', 'topics', 'sessions']) {
    // Only updates fail; new rows can still be inserted.
    full.world.db.execute(
      `CREATE TRIGGER full_${table} BEFORE UPDATE ON ${table} BEGIN SELECT RAISE(ABORT, 'disk full'); END`,
    );
  }
  // Runs the intervals that fall due within a minute against the failing tables.
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  const { token } = openSession(full.world.db, 1001, full.world.now());
  // The third value is a text from the content itself, so an error in place of the answer would
  // not pass.
  for (const [route, body, read] of [
    ['community/article/article_details', { aid: 1 }, 'readtimes'],
    ['community/topic/get', { title: '黄金' }, 'readtimes'],
    ['members/userinfo/get_userdata', { device_token: 'a' }, 'demo1'],
  ] as const) {
    const answer = await fetch(`${full.url}/index.php?route=${route}`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}` },
      body: JSON.stringify(body),
    });
    expect(await answer.text(), route).toContain(read);
  }
  await full.close();
});

// Every plain object inherits "toString", so a careless lookup would take it for an operation. The
// others are broken JSON, and JSON that is no object.
it.each([
  ['toString', '{}'],
  ['common/general/get_hot_words', '{"half'],
  ['common/general/get_hot_words', '["a list"]'],
  ['common/general/get_hot_words', '"a text"'],
])('does not understand %s with %s', async (route, body) => {
  expect(await ask(route, body)).toBe('98');
});

it('reads no more of a request than its operation needs', async () => {
  // The same body of some 300,000 characters goes to both routes. The first refuses its size; the
  // second reads it and complains only that "x" is no picture, so the limit depends on the
  // operation.
  const large = JSON.stringify({ keyword: 'x'.repeat(300_000), imgbase64: 'x' });
  expect(await ask('community/article/get_article', large)).toBe('01');
  const picture = await fetch(`${server.url}/index.php?route=common/general/upload_image_base64`, {
    method: 'POST',
    body: large,
  });
  expect(((await picture.json()) as ApiResponse).msg).toContain('PNG');
});

it.each<[who: string, status: number, headers: Record<string, string>, method?: string]>([
  ['the client itself', 200, {}],
  ['the client behind live reload', 200, { origin: 'http://localhost:4300' }],
  ['the app on an iPhone', 200, { origin: 'capacitor://localhost' }],
  ['the app on Android', 200, { origin: 'https://localhost' }],
  ['a web site', 403, { origin: 'https://example.com' }],
  ['a page without an origin', 403, { origin: 'null' }],
  ['a name that somebody let lead here', 403, { host: 'example.com', origin: 'http://example.com' }],
  ['an odd name', 403, { host: 'a b"' }],
  ['a picture in an article', 405, {}, 'GET'],
])('answers %s with %i, and its sockets alike', async (_who, expected, headers, method = 'POST') => {
  const { port } = new URL(server.url);
  const status = (path: string, options: RequestOptions) =>
    new Promise((answered, failed) => {
      // An accepted socket comes as the event "upgrade" and everything else as "response", so
      // whichever arrives first settles it.
      const asked = request({ host: '127.0.0.1', port, path, ...options });
      for (const event of ['response', 'upgrade']) {
        asked.once(event, (response: IncomingMessage) => {
          // An upgraded line would otherwise stay open.
          response.socket.destroy();
          answered(response.statusCode);
        });
      }
      asked.once('error', failed).end();
    });
  expect(await status('/index.php?route=common/general/get_hot_words', { method, headers })).toBe(expected);
  // A socket's handshake is itself a GET, so the case of the wrong method has no counterpart
  // there.
  if (method === 'GET') return;
  const upgrade = { Connection: 'Upgrade', Upgrade: 'websocket', 'Sec-WebSocket-Version': '13' };
  const key = { 'Sec-WebSocket-Key': 'dGhlIHNhbXBsZSBub25jZQ==' };
  const socket = await status('/socket.io/?EIO=4&transport=websocket', { headers: { ...headers, ...upgrade, ...key } });
  // Compares two yes-or-no answers: a socket opens exactly where the request got 200, whatever
  // status a refusal has.
  expect(socket === 101).toBe(expected === 200);
});

/**
 * Both members are numbers where functions belong, so String() or Number() of it throws. As a
 * secret key it is no string, which makes the phone a guest with 0 unread.
 */
const odd = { toString: 1, valueOf: 1 };
it.each([
  ['main', 'join_in', { secret_key: odd }, 'd', { action: 'wchat-chats-unread', unread: 0 }],
  ['news', 'get_news_flash', { page: odd, pageSize: 1 }, 'get_news_flash', [expect.anything()]],
])('takes odd values on the socket "%s"', async (name, question, members, answer, expected) => {
  const socket = io(`${server.url}/${name}`, { transports: ['websocket'] });
  // Listens before asking, so that the answer cannot be missed.
  const heard = new Promise((resolve) => socket.on(answer, resolve));
  socket.emit(question, members);
  expect(await heard).toEqual(expected);
  socket.close();
});

it('names its host in the addresses of files for a client that comes from elsewhere, and takes them back', async () => {
  const { token, secret_key } = openSession(server.world.db, 1001, server.world.now());
  const call = async (route: string, body: object, origin?: string) => {
    const headers = { authorization: `Bearer ${token}`, ...(origin && { origin }) };
    const address = `${server.url}/index.php?route=${route}`;
    const answer = await fetch(address, { method: 'POST', headers, body: JSON.stringify(body) });
    return JSON.stringify(await answer.json());
  };
  const app = 'https://localhost';
  const feed = (origin?: string) => call('community/article/get_article', { page: 1 }, origin);
  // The quotation mark before the path shows that no host precedes it.
  expect(await feed()).toContain('"/vantorelle/');
  const complete = await feed(app);
  expect(complete).toContain(`"${server.url}/vantorelle/`);
  expect(complete).not.toContain('"/vantorelle/');

  // Takes a full address from the feed, up to any question mark, to send it back as the app would.
  const [image = ''] = /http:[^"]*\/upload\/scenes\/[^"?]*/.exec(complete) ?? [];
  const post = { content: '从手机应用发出', images: [image], request_id: 'from an app' };
  expect(await call('community/article/add', post, app)).toContain('"errcode":"0"');
  const kept = server.world.db.get<{ images: string }>('SELECT images FROM posts ORDER BY id DESC LIMIT 1')?.images;
  expect(kept).toContain(`"${image.slice(server.url.length)}"`);

  const phone = io(`${server.url}/main`, { transports: ['websocket'], extraHeaders: { origin: app } });
  phone.emit('join_in', { secret_key });
  // Joining is itself answered with a "d" about unread chats, so only a message with a path in it
  // counts.
  const heard = new Promise((resolve) =>
    phone.on('d', (said) => JSON.stringify(said).includes('/vantorelle/') && resolve(said)),
  );
  // A message to a room reaches only those already in it, so sending has to wait until the phone
  // has joined.
  await soon(() => expect(server.world.sockets.of('main').adapter.rooms.has('user 1001')).toBe(true));
  server.world.sockets.send(1001, { action: 'user_prize_tips', image: '/vantorelle/prizes/points.svg' } as never);
  expect(await heard).toMatchObject({ image: `${server.url}/vantorelle/prizes/points.svg` });
  phone.close();
});
