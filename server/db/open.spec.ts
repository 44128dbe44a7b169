/*
 * Checks on a real file that a world closed and opened again keeps what people did, and moves its
 * times by the length of the rest.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test } from 'vitest';
import { openDatabase, stillAlive } from './open.ts';

const folder = mkdtempSync(join(tmpdir(), 'vantorelle-world-'));
afterEach(() => rmSync(folder, { recursive: true, force: true }));

test('what people did stays, as long ago as it was when the server stopped', async () => {
  const path = join(folder, 'world.db');
  const [start, stop, again] = [1_800_000_000, 1_800_000_600, 1_800_900_000];
  const first = await openDatabase(path, start);
  first.run('INSERT OR REPLACE INTO blocks VALUES (1001, 1002, ?)', start);
  stillAlive(first, stop);
  first.close();

  const second = await openDatabase(path, again);
  const blockedAt = second.count('SELECT blocked_at FROM blocks WHERE uid = 1001 AND blocked_uid = 1002');
  // The block was 600 seconds old at the stop. The rest of 899,400 seconds is added to its time,
  // so it is 600 seconds old again.
  expect(again - blockedAt).toBe(stop - start);
  second.close();
});
