import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { seed } from '../seed/seed.ts';
import { Database } from './database.ts';

const schemaFolder = new URL('./schema/', import.meta.url);
const seedFolder = new URL('../seed/', import.meta.url);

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

/**
 * Opens the stored world, or makes a new one when there is none or when it was made from other tables or demo data.
 * `now` is in unix seconds.
 */
export async function openDatabase(path: string, now: number): Promise<Database> {
  if (path !== ':memory:') mkdirSync(dirname(path), { recursive: true });
  let db = new Database(path);
  if (db.count('PRAGMA user_version') === version()) {
    moveTimes(db, now);
    return db;
  }
  db.close();
  if (path !== ':memory:') for (const end of ['', '-wal', '-shm']) rmSync(path + end, { force: true });
  db = new Database(path);
  for (const name of readdirSync(schemaFolder).sort(membersFirst)) {
    db.execute(readFileSync(new URL(name, schemaFolder), 'utf8'));
  }
  db.execute('BEGIN');
  db.insert('world', { alive_at: now });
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
  const rested = now - db.count('SELECT alive_at FROM world');
  if (rested <= 0) return;
  const columns = db.all<{ tab: string; col: string }>(
    `SELECT m.name AS tab, c.name AS col FROM sqlite_master m JOIN pragma_table_info(m.name) c
     WHERE m.type = 'table' AND c.name LIKE '%\\_at' ESCAPE '\\'`,
  );
  db.transaction(() => {
    for (const { tab, col } of columns) db.run(`UPDATE ${tab} SET ${col} = ${col} + ?`, rested);
  });
}

/** The server says now and then that it is there. */
export const stillAlive = (db: Database, now: number): void => void db.run('UPDATE world SET alive_at = ?', now);
