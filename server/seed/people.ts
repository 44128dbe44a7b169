/*
 * Parses the tables of people into lists when the module loads; seedPeople then writes them to the
 * database. A uid is its table's first id plus the row's place, and purses and blocks name people
 * by that number. The people list feeds users, purses and follows, while accounts, which also
 * holds the two left out of it, feeds the passwords. seedSignIns is not part of seedPeople.
 */
import { pay } from '../base/coins/ledger.ts';
import { beginOf, dayAfter, dayIn } from '../base/days.ts';
import { day, hour } from '../base/durations.ts';
import { hashPassword } from '../base/sign-in/passwords.ts';
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';
import { accountTable, assistantTable, staffTable } from './people/accounts.ts';
import { seedFollows } from './people/follows.ts';
import { institutionNames, institutionTable } from './people/institutions.ts';
import { type Person, peopleFrom, registeredAt } from './people/person.ts';
import { readerTable } from './people/readers.ts';
import { teacherTable } from './people/teachers.ts';
import { traderTable } from './people/traders.ts';
import { writerTable } from './people/writers.ts';

/** The accounts that the README tells to sign in with: demo1 to demo6, phones 13800138001 to 13800138006. */
export const demoPassword = 'vant2027';
const accounts = peopleFrom(accountTable, 1001);
/**
 * Taken by place: the order of the table's rows decides who is who, and the cast vouches for six
 * rows.
 */
const [reader, writer, trader, institution, newcomer, service] = accounts as [
  Person,
  Person,
  Person,
  Person,
  Person,
  Person,
];

/** The house's assistant; its name is drawn green in comments. */
export const [assistant] = peopleFrom(assistantTable, 50) as [Person];

/** People by character, for whoever looks for an author. New ones go to the end of their table: the ids stay. */
export const writers: readonly Person[] = [writer, ...peopleFrom(writerTable, 1101)];
/**
 * First ids lie a hundred apart, so 100 rows fit here, 1201 to 1300, before they run into the
 * teachers.
 */
export const traders: readonly Person[] = [trader, ...peopleFrom(traderTable, 1201)];
export const teachers: readonly Person[] = peopleFrom(teacherTable, 1301);
export const institutions: readonly Person[] = [institution, ...peopleFrom(institutionTable, 1401)];
export const readers: readonly Person[] = [reader, ...peopleFrom(readerTable, 1501)];
export const staff: readonly Person[] = peopleFrom(staffTable, 1601);

/** All but the brand-new user and who answers customers: both publish nothing. */
export const people: readonly Person[] = [
  assistant,
  ...writers,
  ...traders,
  ...teachers,
  ...institutions,
  ...readers,
  ...staff,
];

export async function seedPeople(db: Database, now: number): Promise<void> {
  // Hashing starts here but is awaited only at the end, where the users it belongs to are already
  // inserted.
  const password = hashPassword(demoPassword, Buffer.from('a fixed demo one'));
  // List order matters: institution=2 in a person's row means the second name here.
  for (const [name, app_id] of institutionNames) {
    db.insert('institutions', { name, app_id, secret: `demo secret of ${app_id}` });
  }
  for (const person of people) db.insert('users', { ...person, registered_at: registeredAt(person, now) });
  // Overrides the usual date, which would put level 1 at least 280 days back.
  db.insert('users', { ...newcomer, had_nick: '0', registered_at: now - hour });
  db.insert('users', { ...service, registered_at: registeredAt(service, now) });
  fillPurses(db, now);
  seedFollows(db, people, now);
  // Needs the follows in place, since a block removes one.
  seedBlocks(db, now);
  openAccounts(db, await password);
}

/** Only the documented accounts have a password. */
function openAccounts(db: Database, password: string): void {
  accounts.forEach(({ uid }, index) => {
    const [username, phone] = [`demo${index + 1}`, `1380013800${index + 1}`];
    db.run('UPDATE users SET username = ?, phone = ?, password = ? WHERE uid = ?', username, phone, password, uid);
  });
}

const china = 'Asia/Shanghai';

const purses: Record<number, number> = { 1001: 2680, 1002: 12_500, 1003: 960, 1004: 50_000 };

function fillPurses(db: Database, now: number): void {
  for (const person of people) {
    const { uid, exp_level } = person;
    // Without a fixed sum, level 5 draws between 0 and 600 coins, the same on each run.
    const coins = purses[uid] ?? Math.round(random(uid + 7)() * 120 * exp_level);
    // Level 1 and up registered 280 days ago or earlier, so this recharge comes after it. A draw
    // rounded to 0 pays nothing.
    if (coins) pay(db, now - 200 * day, { to: uid, coins, reason: 'recharge', requestId: `first coins of ${uid}` });
  }
}

function seedBlocks(db: Database, now: number): void {
  const pairs = [
    [reader.uid, 1518],
    [reader.uid, 1564],
    [writer.uid, 1541],
    [trader.uid, 1530],
    [1231, trader.uid],
  ] as const;
  pairs.forEach(([uid, blocked_uid], index) => {
    // The first pair is 18 days old, the fifth 54.
    const blocked_at = now - (index + 2) * 9 * day;
    const { changes } = db.run('DELETE FROM follows WHERE uid = ? AND followed_uid = ?', uid, blocked_uid);
    // Only a follow that existed gets a closing step, which keeps the sum of steps in line with
    // follows.
    if (changes) db.insert('follow_history', { uid, followed_uid: blocked_uid, step: -1, done_at: blocked_at });
    db.insert('blocks', { uid, blocked_uid, blocked_at });
  });
}

/** Most days of the last two weeks, each in the morning; today is still to be done. */
export function seedSignIns(db: Database, now: number): void {
  const today = dayIn(china, now);
  for (const { uid } of [reader, writer, trader]) {
    const draw = random(uid);
    // Days 3 and 10 are missed, so the current run is two days long and the points come to 110.
    for (const ago of [1, 2, 4, 5, 6, 7, 8, 9, 11, 12, 13]) {
      const date = dayAfter(today, -ago);
      // Between 7:00 and 9:30 in Shanghai.
      const signed_at = beginOf(china, date) + Math.floor((7 + draw() * 2.5) * hour);
      db.insert('sign_ins', { uid, day: date, signed_at });
      db.insert('points', { uid, amount: 10, reason: 'sign_in', granted_at: signed_at });
    }
  }
}
