import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname, relative } from 'node:path';
import { Database, Inhabitants } from './db/database.ts';
import { seed } from './seed/seed.ts';

/** Seconds. */
export const aliveEvery = 10;

const schemaFolder = new URL('./db/schema/', import.meta.url);
const seedFolder = new URL('./seed/', import.meta.url);

const textsOf = (folder: URL): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.(sql|ts|json)$/.test(name))
    .sort()
    .map((name) => readFileSync(new URL(name, folder), 'utf8'));

/** A number that changes with the tables and with the demo data. */
const version = () =>
  createHash('sha256')
    .update(textsOf(schemaFolder).concat(textsOf(seedFolder)).join('\0'))
    .digest()
    .readUInt32BE() >>> 1;

export class WorldInUse extends Error {
  constructor() {
    super('Another version of this server is running with the same data. End it first.');
  }
}

export class DamagedWorld extends Error {
  constructor(path: string) {
    super(`The stored world is damaged. Delete ${relative(process.cwd(), path)}* to begin a new one.`);
  }
}

/** What SQLite calls malformed, and what it doesn't take for a database at all. */
const damages = [11, 26];

/**
 * Opens the stored world, or makes a new one when there is none or when it was made from other tables or demo data.
 * `now` is in unix seconds.
 */
export async function openDatabase(path: string, now: number): Promise<Database> {
  if (path === ':memory:') return plant(new Database(path), now);
  mkdirSync(dirname(path), { recursive: true });
  const inhabitants = new Inhabitants(path);
  try {
    return await moveIn(inhabitants, path, now);
  } catch (reason) {
    inhabitants.moveOut();
    throw damages.includes((reason as { errcode: number }).errcode) ? new DamagedWorld(path) : reason;
  }
}

async function moveIn(inhabitants: Inhabitants, path: string, now: number): Promise<Database> {
  const isFirst = inhabitants.comesFirst();
  if (!isFirst) inhabitants.moveIn();
  const isFitting = versionOf(path) === version();
  if (!isFitting && !isFirst) throw new WorldInUse();
  if (!isFitting) for (const end of ['', '-wal', '-shm']) rmSync(path + end, { force: true });
  const db = new Database(path, () => inhabitants.moveOut());
  if (!isFitting) await plant(db, now);
  else if (isFirst) moveTimes(db, now);
  if (isFirst) inhabitants.moveIn();
  return db;
}

function versionOf(path: string): number {
  const db = new Database(path);
  const stored = db.count('PRAGMA user_version');
  db.close();
  return stored;
}

async function plant(db: Database, now: number): Promise<Database> {
  for (const name of readdirSync(schemaFolder).sort(membersFirst)) {
    db.execute(readFileSync(new URL(name, schemaFolder), 'utf8'));
  }
  db.execute('BEGIN');
  db.insert('world', { alive_at: now, planted_at: now });
  await seed(db, now);
  db.execute(`COMMIT; PRAGMA user_version = ${version()}`);
  return db;
}

/** The other tables point to the users. */
const membersFirst = (one: string, other: string) =>
  Number(other === 'members.sql') - Number(one === 'members.sql') || one.localeCompare(other);

/**
 * While the server rests, its world rests with it: at the next start everything lies as long ago as it did, so "5
 * minutes ago" is still that.
 */
function moveTimes(db: Database, now: number): void {
  const columns = db.timeColumns();
  const aliveAt = db.count('SELECT alive_at FROM world');
  // A killed server has written on after it last said that it was there.
  const lastWrites = columns.map(({ tab, col }) =>
    db.count(`SELECT MAX(${col}) FROM ${tab} WHERE ${col} <= ?`, aliveAt + aliveEvery),
  );
  const rested = now - Math.max(aliveAt, ...lastWrites);
  if (rested <= 0) return;
  db.transaction(() => {
    for (const { tab, col } of columns) db.run(`UPDATE ${tab} SET ${col} = ${col} + ?`, rested);
  });
}

/** The server says now and then that it is there. */
export const stillAlive = (db: Database, now: number): void => void db.run('UPDATE world SET alive_at = ?', now);
