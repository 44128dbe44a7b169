import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, it } from 'vitest';
import { shareLines } from './lines.ts';

it('gives nobody more than his share of lines, and another one for each that ends', async () => {
  const http = createServer((_request, response) => response.end('here'));
  shareLines(http, 2);
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const { port } = http.address() as AddressInfo;
  const call = async () => {
    const line = connect(port, '127.0.0.1');
    line.on('error', () => undefined).write('GET / HTTP/1.1\r\nHost: localhost\r\n\r\n');
    const isAnswered = await Promise.race([once(line, 'data').then(() => true), once(line, 'close').then(() => false)]);
    return { line, isAnswered };
  };
  const first = await call();
  await call();
  expect((await call()).isAnswered).toBe(false);
  first.line.end();
  await once(first.line, 'close');
  expect((await call()).isAnswered).toBe(true);
  http.closeAllConnections();
  http.close();
});
