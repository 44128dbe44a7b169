/*
 * Sends 200 unfinished pieces of a message to the Socket.IO path and to the quote path, above the
 * 128 that `fewPieces` allows, and expects both connections to close with 1008.
 */
import { expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { testServer } from '../test-world.ts';

it('cuts off whoever sends a message in crumbs', async () => {
  const server = await testServer();
  const closed = ['/socket.io/?EIO=4&transport=websocket', '/quotes'].map((path) => {
    const line = new WebSocket(server.url.replace('http', 'ws') + path);
    line.on('open', () => {
      for (let crumb = 0; crumb < 200; crumb++) line.send('4', { fin: false });
    });
    return new Promise((code) => line.on('close', code));
  });
  expect(await Promise.all(closed)).toEqual([1008, 1008]);
  await server.close();
});
