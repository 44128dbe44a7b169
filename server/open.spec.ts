/*
 * Opens worlds from database files in one temporary folder and checks what a restart, a kill, a
 * second server and damage do to them. The times are unix seconds passed to openDatabase, so a
 * rest of days takes no waiting. The tests share the folder but not their file names, or one would
 * open the world that another left.
 */
import { globSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { DamagedWorld, openDatabase, stillAlive, WorldInUse } from './open.ts';

const folder = mkdtempSync(join(tmpdir(), 'vantorelle-world-'));
afterAll(() => rmSync(folder, { recursive: true, force: true }));

test('what people did stays, as long ago as it was when the server stopped', async () => {
  const path = join(folder, 'world.db');
  // The world stops at 600 seconds and starts again at 900,000, so everything moves by 899,400.
  // The block, made at 0, then lies at 899,400, which is 600 before the new start.
  const [start, stop, again] = [1_800_000_000, 1_800_000_600, 1_800_900_000];
  const first = await openDatabase(path, start);
  first.run('INSERT OR REPLACE INTO blocks VALUES (1001, 1002, ?)', start);
  // Marks the end of the first run. Without it the world would count as stopped about when it
  // started, and the 600 seconds would be lost.
  stillAlive(first, stop);
  first.close();

  const second = await openDatabase(path, again);
  const blockedAt = second.count('SELECT blocked_at FROM blocks WHERE uid = 1001 AND blocked_uid = 1002');
  expect(again - blockedAt).toBe(stop - start);
  second.close();
});

test('what a killed server wrote last does not lie in the future', async () => {
  const path = join(folder, 'killed.db');
  const [start, last, again] = [1_800_000_000, 1_800_000_009, 1_800_900_000];
  const killed = await openDatabase(path, start);
  // Nine seconds after the last alive_at, so within aliveEvery. It counts as the last sign of
  // life, and the shift is 899,991. Measured from alive_at it would be 900,000, and the block
  // would lie nine seconds ahead.
  killed.run('INSERT OR REPLACE INTO blocks VALUES (1001, 1002, ?)', last);
  killed.close();
  const db = await openDatabase(path, again);
  expect(db.count('SELECT blocked_at FROM blocks WHERE uid = 1001 AND blocked_uid = 1002')).toBe(again);
  db.close();
});

test('a server of another version takes no world in which one lives', async () => {
  const path = join(folder, 'shared.db');
  const first = await openDatabase(path, 1_800_000_000);
  const aliveAt = () => first.count('SELECT alive_at FROM world');
  // Joins a world that is in use. Not being the first, it leaves the times and alive_at alone.
  const neighbour = await openDatabase(path, 1_800_005_000);
  expect(aliveAt()).toBe(1_800_000_000);
  neighbour.close();
  first.execute('PRAGMA user_version = 1');
  await expect(openDatabase(path, 1_800_005_000)).rejects.toThrow(WorldInUse);
  expect(aliveAt()).toBe(1_800_000_000);
  // With nobody left inside, the unfitting world may be replaced, so alive_at is that of a newly
  // planted one.
  first.close();
  const next = await openDatabase(path, 1_800_005_000);
  expect(next.count('SELECT alive_at FROM world')).toBe(1_800_005_000);
  next.close();
});

test.each(['damaged.db', 'damaged.db.lock'])(
  'says of a damaged %s what to delete, and then begins anew',
  async (file) => {
    const path = join(folder, 'damaged.db');
    (await openDatabase(path, 1_800_000_000)).close();
    writeFileSync(join(folder, file), 'no database, but long enough to be taken for one: '.repeat(99));
    await expect(openDatabase(path, 1_800_005_000)).rejects.toThrow(DamagedWorld);
    // Follows the advice of the error message: the path and whatever begins with it, the lock
    // included.
    for (const part of globSync(`${path}*`)) rmSync(part);
    (await openDatabase(path, 1_800_005_000)).close();
  },
);
