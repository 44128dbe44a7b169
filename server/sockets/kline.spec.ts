/*
 * Asks the kline socket of one shared test server, first through the usual client for a long
 * stretch of bars, then through a bare WebSocket that writes Socket.IO packets by hand. The bare
 * line can stop reading, which shows how the server treats a slow reader and one who asks without
 * end.
 */
import { io } from 'socket.io-client';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import type { KlineHistoryReply } from '../../contract/trade/kline.ts';
import { day } from '../base/durations.ts';
import type { RunningServer } from '../start.ts';
import { soon, testServer, testTime } from '../test-world.ts';

let server: RunningServer;
beforeAll(async () => {
  server = await testServer();
});
afterAll(() => server.close());

test('the longest question of a chart gets all its bars', async () => {
  const kline = io(`${server.url}/kline`, { transports: ['websocket'] });
  const answer = new Promise<KlineHistoryReply>((done) => kline.on('get_kline', done));
  const begin_time = testTime - 35 * day;
  kline.emit('get_kline', { symbol: 'LLG', periodType: '15', begin_time, end_time: testTime });
  const { data } = await answer;
  // Bars come newest first, so the last one must be the oldest, at the very beginning of the 35
  // days.
  expect(data.at(-1)?.time).toBe(begin_time);
  kline.disconnect();
});

/** Asks so often without reading a word, and reads what has come of it once all was heard, or he was cut off. */
async function answersTo(questions: number): Promise<{ answers: number; isCut: boolean }> {
  const line = new WebSocket(`${server.url.replace('http', 'ws')}/socket.io/?EIO=4&transport=websocket`);
  const told = (beginning: string) =>
    new Promise<void>((done) =>
      line.on('message', (said: Buffer) => void (said.toString().startsWith(beginning) && done())),
    );
  await told('0');
  line.send('40/kline,');
  await told('40/kline');
  // From here the answers pile up on the server's side, while the questions still go out.
  line.pause();
  const phone = [...server.world.sockets.of('kline').sockets.values()].at(-1);
  let heard = 0;
  phone?.onAny(() => heard++);
  for (let asked = 0; asked < questions; asked++) line.send('42/kline,["get_kline",{"symbol":"LLG","periodType":15}]');
  await soon(() => expect(heard === questions || !phone?.connected).toBe(true));
  return new Promise((done) => {
    let answers = 0;
    // 3000 is the test's own code for having everything; another code means that the server hung
    // up. 40 questions stay below the 50 that may wait, 1000 do not.
    line.on('message', () => ++answers === questions && line.close(3000));
    line.on('close', (code) => done({ answers, isCut: code !== 3000 }));
    line.resume();
  });
}

test('whoever takes his answers late gets all of them, and whoever only asks is cut off', async () => {
  expect(await answersTo(40)).toEqual({ answers: 40, isCut: false });
  expect(await answersTo(1000)).toMatchObject({ isCut: true });
});
