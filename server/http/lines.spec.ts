/*
 * Runs a real HTTP server on a free local port and connects to it again and again, with a limit of
 * three lines for the one place that they all come from. The test looks at the server's own ends
 * of the connections, in order of arrival, to see which were destroyed.
 */
import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import { expect, it } from 'vitest';
import { shareLines } from './lines.ts';
import { belongsTo } from './senders.ts';

it('gives nobody more than his share of lines, and keeps those of users and of who has just come', async () => {
  const http = createServer((_request, response) => response.end('here'));
  shareLines(http, 3);
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const { port } = http.address() as AddressInfo;
  const call = async () => {
    const line = connect(port, '127.0.0.1');
    const [there] = (await once(http, 'connection')) as [Socket];
    line.on('error', () => undefined).write('GET / HTTP/1.1\r\nHost: localhost\r\n\r\n');
    await once(line, 'data');
    return there;
  };
  const callAs = async (uid: number) => {
    const line = await call();
    belongsTo(line, uid);
    return line;
  };
  const isCut = (lines: Socket[]) => lines.map(({ destroyed }) => destroyed);
  const lines = [await callAs(1001), await call(), await call(), await call()];
  expect(isCut(lines)).toEqual([false, true, false, false]);
  // Nor does somebody who has signed in and wants them all keep the others out.
  lines.push(await callAs(1002), await callAs(1002), await callAs(1002));
  // The first call of 1002 costs the line at index 2, the second the one at index 3. At the third
  // no older line is unsigned, so 1002, with two against one, loses his oldest, index 4.
  expect(isCut(lines)).toEqual([false, true, true, true, true, false, false]);
  http.closeAllConnections();
  http.close();
});
