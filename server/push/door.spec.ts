/*
 * Knocks at a real door on a socket file and checks both the answer to the visitor and what the
 * world sent to its sockets. A row without an action must fail and send nothing.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { json } from 'node:stream/consumers';
import { expect, it } from 'vitest';
import { testWorld } from '../test-world.ts';
import { openDoor } from './door.ts';

const { world, said } = testWorld();
Object.assign(world.sockets, { sendUnreadChats: () => undefined });

it.each([
  [['prize', 'demo1', '30'], 'demo1 gets: prize 30', 'user_prize_tips'],
  [['chat', 'demo1', '<b>早</b>'], 'demo1 gets: chat <b>早</b>', 'wchat-new-message'],
  [['trade', 'demo3'], 'demo3 gets: trade', 'community-notice'],
  [['trade', 'demo5'], 'published no account', undefined],
  [['notice', 'demo1', 'nothing'], 'There is no notice "nothing".', undefined],
  [['prize', 'nobody'], 'Nobody here is called "nobody".', undefined],
  [['constructor', 'demo1'], 'There is no "constructor".', undefined],
])('answers %j with "%s"', async (words, answer, action) => {
  // The rows share one world, so messages of the row before must go, or said.at(-1) could find
  // them.
  said.length = 0;
  const folder = mkdtempSync(join(tmpdir(), 'door-'));
  const close = openDoor(world, join(folder, 'door'));
  const visitor = connect(join(folder, 'door'));
  // Ending the visitor's half tells the door that the JSON is complete; the answer comes back on
  // the other half.
  visitor.end(JSON.stringify(words));
  expect(await json(visitor)).toEqual({
    said: expect.stringContaining(answer) as string,
    isDone: action !== undefined,
  });
  expect(said.at(-1)?.action).toBe(action);
  // The answer repeats the typed words as they are, but what reaches a client must be escaped.
  expect(JSON.stringify(said)).not.toContain('<b>');
  close();
  rmSync(folder, { recursive: true });
});
