/*
 * Serves one buffer of 40 MB in two ways, through sendMedia and with a single end(), to clients
 * that stop reading after the first bytes. hasTurn gets a limit of 4 MB here, and unread lets the
 * test see how much of an answer the server is still holding.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { mediaOf, sendMedia } from '../files/media.ts';
import { hasTurn } from './turn.ts';

const megabyte = 1024 * 1024;
const content = Buffer.alloc(40 * megabyte);
/** What the server still holds of each answer, by its address. */
const unread: Record<string, () => number> = {};
const http = createServer(async (request, response) => {
  const path = request.url ?? '';
  unread[path] = () => response.writableLength;
  if (!(await hasTurn(request, response, 4 * megabyte))) return;
  if (path.startsWith('/film')) sendMedia(request, response, mediaOf(content, 'video/mp4'));
  else response.end(path === '/all' ? content : 'words');
});
beforeAll(() => once(http.listen(0, '127.0.0.1'), 'listening'));
afterAll(() => http.close());

/** Asks for something and reads no more than its beginning. */
async function begin(path: string) {
  const line = connect((http.address() as AddressInfo).port, '127.0.0.1');
  line.on('error', () => undefined).write(`GET ${path} HTTP/1.1\r\nHost: localhost\r\n\r\n`);
  await once(line, 'data');
  line.pause();
  return line;
}

it('cuts off who leaves the most unread, and nobody who watches a film slowly or asks for something else', async () => {
  const lines = [await begin('/film'), await begin('/all')];
  // sendMedia hands on a little at a time, while end() with the whole buffer leaves most of it
  // waiting.
  expect(unread['/film']?.()).toBeLessThan(megabyte);
  expect(unread['/all']?.()).toBeGreaterThan(4 * megabyte);
  // Unread bytes are counted only when a request comes in, so this one sets off the cut. "/all"
  // holds the most and goes first; what remains is under the limit, so "/film" stays.
  lines.push(await begin('/words'));
  expect(unread['/all']?.()).toBe(0);
  const [film, all, words] = lines;
  // A paused client doesn't notice that its line is gone until it reads on.
  all?.resume();
  await once(all!, 'close');
  expect([film, words].map((line) => line?.destroyed)).toEqual([false, false]);
  for (const line of lines) line.destroy();
});
