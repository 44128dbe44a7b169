import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import { expect, it } from 'vitest';
import { shareLines } from './lines.ts';
import { belongsTo } from './senders.ts';

it('gives nobody more than his share of lines, and keeps those of users and of who has just come', async () => {
  const http = createServer((_request, response) => response.end('here'));
  shareLines(http, 2);
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const { port } = http.address() as AddressInfo;
  const call = async () => {
    const line = connect(port, '127.0.0.1');
    const [there] = (await once(http, 'connection')) as [Socket];
    line.on('error', () => undefined).write('GET / HTTP/1.1\r\nHost: localhost\r\n\r\n');
    await once(line, 'data');
    return there;
  };
  const user = await call();
  belongsTo(user, 1001);
  const lines = [user, await call(), await call(), await call()];
  expect(lines.map(({ destroyed }) => destroyed)).toEqual([false, true, true, false]);
  http.closeAllConnections();
  http.close();
});
