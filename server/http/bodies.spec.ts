import { once } from 'node:events';
import { createServer, request } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { RunningServer } from '../start.ts';
import { soon, testServer } from '../test-world.ts';
import { withBody } from './bodies.ts';

let server: RunningServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.close());

const api = (route: string) => `/index.php?route=${route}`;
const megabyte = 1024 * 1024;

/** Says how much is to come, and sends no more than its beginning. */
const begin = (path: string, length: number) =>
  new Promise<string>((done, failed) => {
    const options = { method: 'POST', headers: { 'Content-Length': length } };
    const asked = request(server.url + path, options, (answer) => {
      void text(answer)
        .then(done, failed)
        .finally(() => asked.destroy());
    });
    asked.on('error', () => undefined).write('x'.repeat(30_000));
  });

it.each([
  ['a picture that is too large', api('common/general/upload_image_base64'), 23 * megabyte, '太长'],
  ['words that are too long', api('community/article/get_article'), megabyte, '太长'],
  ["a guest's article", api('community/article/add'), megabyte, '00098'],
  ['a form without an end', '/face-check/x', 480 * megabyte, '人脸核验'],
  ['another one', '/vantorelle/web-chat/x', 480 * megabyte, '在线客服'],
])('answers %s before all of it has come', async (_what, path, length, answer) => {
  expect(await begin(path, length)).toContain(answer);
});

it.each([
  ['thousands of members', `{${Array.from({ length: 3000 }, (_, at) => `"${at}":1`).join()}}`, '98'],
  ['thousands of lists', `{"a":${'['.repeat(3000)}${']'.repeat(3000)}}`, '98'],
  ['thousands of blanks', `${' '.repeat(9000)}{}`, '98'],
  ['a text with the same marks', JSON.stringify({ keyword: '",[{\\'.repeat(900) }), '0'],
])('reads a body with %s', async (_what, body, errcode) => {
  const answer = await fetch(server.url + api('community/article/get_article'), { method: 'POST', body });
  expect(await answer.json()).toMatchObject({ errcode });
});

it.each([
  ['answers a phone that asks for some things ahead', 4, 4],
  ['cuts the line of whoever asks on and on without reading an answer', 100, 0],
])('%s', async (_what, asked, answered) => {
  const line = connect(Number(new URL(server.url).port), 'localhost');
  const ask = (connection: string) =>
    `GET /pro-hosts.json HTTP/1.1\r\nHost: localhost\r\nConnection: ${connection}\r\n\r\n`;
  line.write(ask('keep-alive').repeat(asked - 1) + ask('close'));
  const said = await text(line).catch(() => '');
  expect(said.split('HTTP/1.1 200').length - 1).toBe(answered);
});

it('understands what comes byte by byte', async () => {
  const line = connect(Number(new URL(server.url).port), 'localhost');
  const body = Buffer.from(JSON.stringify({ keyword: '黄金'.repeat(50) }));
  line.write(`POST ${api('community/article/get_article')} HTTP/1.1\r\nHost: localhost\r\nConnection: close\r\n`);
  line.write('Transfer-Encoding: chunked\r\n\r\n');
  for (const byte of body) line.write(Buffer.concat([Buffer.from('1\r\n'), Buffer.of(byte), Buffer.from('\r\n')]));
  line.write('0\r\n\r\n');
  expect(await text(line)).toContain('"errcode":"0"');
});

it('takes the words of somebody whose neighbours never end their uploads', async () => {
  const http = createServer((sent, answer) => {
    const body = withBody(sent, { most: megabyte, sender: 'a place', inAll: 50_000 }, ({ length }) =>
      Promise.resolve(String(length)),
    );
    void body.catch(() => 'refused').then((said) => answer.end(said));
  });
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const address = `http://127.0.0.1:${(http.address() as AddressInfo).port}`;
  const upload = request(address, { method: 'POST', headers: { 'Content-Length': megabyte } });
  upload.on('error', () => undefined).write('x'.repeat(49_990));
  const send = async (length: number) => (await fetch(address, { method: 'POST', body: 'x'.repeat(length) })).text();
  await soon(async () => expect(await send(20_000)).toBe('refused'));
  expect(await send(200)).toBe('200');
  upload.destroy();
  http.close();
});
