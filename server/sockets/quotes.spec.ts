/*
 * Talks to the quote server in its own packing, raw deflate in base64, and compares its bars with
 * those of the kline socket on the same HTTP server. `message` and `login` build what is said, and
 * `talk` collects the answers of one connection. A new server is started for each test, after the
 * password is set.
 */
import { deflateRawSync, inflateRawSync } from 'node:zlib';
import { io } from 'socket.io-client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { QuoteEnvelope } from '../../contract/trade/quotes.ts';
import type { RunningServer } from '../start.ts';
import { testServer, testTime } from '../test-world.ts';

let server: RunningServer;

beforeEach(async () => {
  // Without a password in the environment every login would be refused.
  vi.stubEnv('QUOTE_PASSWORD', 'ab123456');
  server = await testServer();
});
afterEach(() => server.close());

const message = (act: string, args: object | null) =>
  deflateRawSync(JSON.stringify({ grp: '', act, user: 1118, args, sign: '', time: 0, no: 7 })).toString('base64');
const login = (password: string) => message('login_pro', { user: 1118, pwd: Buffer.from(password).toString('base64') });

/** Says some messages, and gives the answers until there are as many, or the server has hung up. */
const talk = (...said: string[]) =>
  new Promise<QuoteEnvelope[]>((done) => {
    const answers: QuoteEnvelope[] = [];
    const line = new WebSocket(`${server.url.replace('http', 'ws')}/quotes`);
    line.on('open', () => said.forEach((one) => line.send(one)));
    line.on('message', (data: Buffer) => {
      answers.push(JSON.parse(inflateRawSync(Buffer.from(data.toString(), 'base64')).toString()) as QuoteEnvelope);
      if (answers.length === said.length) line.close();
    });
    // Closing ends the talk from either side, so a server that hangs up early gives a shorter list
    // and not a test that waits.
    line.on('close', () => done(answers));
  });

test('the quote server answers whoever knows the password, beside the other sockets', async () => {
  const history = message('download_quote_history', { symbol: 'LLG', type: 60, from: testTime, count: 3 });
  const [known, bars] = await talk(login('ab123456'), history);
  expect(known?.args).toEqual({ ok: true });
  expect(bars).toMatchObject({ no: 7, args: { symbol: 'LLG', type: 60, bars: [{}, {}, {}] } });

  const kline = io(`${server.url}/kline`, { transports: ['websocket'] });
  const answer = new Promise((done) => kline.on('get_kline', done));
  // Two hours with both ends counted hold three hourly bars, the same three as `count: 3`. The
  // symbol comes back in the letters of the question.
  kline.emit('get_kline', { symbol: 'llg', periodType: '60', begin_time: testTime - 7200, end_time: testTime });
  expect(await answer).toMatchObject({ symbol: 'llg', periodType: 60, data: (bars?.args as { bars: object }).bars });
  kline.disconnect();
});

test('others learn nothing, and nonsense ends their connection', async () => {
  // The question comes before a login, so the line is closed without an answer.
  expect(await talk(message('get_all_symbols_quote', null), '')).toEqual([]);
  // A wrong password is still answered; the question after it ends the connection.
  expect((await talk(login('guess'), message('get_all_symbols_quote', null))).map(({ args }) => args)).toEqual([
    { ok: false },
  ]);
  expect(await talk('nonsense')).toEqual([]);
});
