/*
 * Fills the live rooms with people of the demo, who share live_visitors with real connections and
 * are told apart by the prefix of theirs. Each call of visitRooms first gives running rooms
 * without such people a crowd, then lets one thing happen in each room that somebody real watches.
 * What they do takes the same functions as real gifts, hearts and messages, so rankings and
 * listeners notice it.
 */
import type { World } from '../base/call.ts';
import { pick } from '../files/drawings/random.ts';
import { tellRoom, tellRoomOf } from './audience.ts';
import { give } from './gift.ts';
import { gifts } from './gifts.ts';
import { giveHearts } from './hearts.ts';
import { messageOf } from './message.ts';
import { isSilenced } from './mutes.ts';
import { nextAnswer, nextRemark } from './talk/talk.ts';

/** So many people of the demo are in a room at most, and about as many are there when a course runs. */
const crowd = 30;
const usual = 14;
/**
 * The queries below search for this prefix with LIKE 'played %', so both have to change together.
 */
const played = (uid: number) => `played ${uid}`;

/** People of the demo come into the rooms where somebody watches, talk, and give. */
export function visitRooms(world: World): void {
  const { db, now } = world;
  const empty = db.all<{ rid: number }>(
    `SELECT DISTINCT rid FROM live_courses WHERE begin_at <= ?1 AND end_at >= ?1
       AND rid NOT IN (SELECT rid FROM live_visitors WHERE connection LIKE 'played %')`,
    now(),
  );
  // The fraction decides the last round: 14.0 brings 14 people, 14.5 brings 15, and 19.9 brings
  // 20. Nobody is told, since they are meant to have been there already.
  for (const { rid } of empty)
    for (let count = usual + Math.random() * 6; count > 0; count--) {
      const user = somebody(world);
      if (user) db.insert('live_visitors', { connection: played(user.uid), rid, uid: user.uid });
    }
  const watched = db.all<{ rid: number }>(
    `SELECT DISTINCT rid FROM live_visitors WHERE connection NOT LIKE 'played %'`,
  );
  for (const { rid } of watched) act(world, rid);
}

function act(world: World, rid: number): void {
  const { db } = world;
  const visitor = db.get<{ uid: number }>(
    `SELECT uid FROM live_visitors WHERE rid = ? AND connection LIKE 'played %' ORDER BY RANDOM() LIMIT 1`,
    rid,
  );
  // One draw is split up: 35% come or go, 50% talk, 8% give and 7% send hearts. A room without
  // people of the demo always gets the first.
  const chance = Math.random();
  if (!visitor || chance < 0.35) comeOrGo(world, rid);
  else if (chance < 0.85) say(world, rid, visitor.uid);
  else if (chance < 0.93) giveSomething(world, rid, visitor.uid);
  else cheer(world, rid);
}

/**
 * Whoever is in any room is left out, so nobody sits in two at once. Guests have no uid, and a
 * single NULL in the inner list would make NOT IN match nobody, hence the condition there.
 */
const somebody = ({ db }: World) =>
  db.get<{ uid: number; nickname: string; avatar: string }>(
    `SELECT uid, nickname, avatar FROM users WHERE is_played AND gid = '1' AND uid NOT IN
       (SELECT uid FROM live_visitors WHERE uid IS NOT NULL) ORDER BY RANDOM() LIMIT 1`,
  );

function comeOrGo(world: World, rid: number): void {
  const { db } = world;
  const there = db.count(`SELECT COUNT(*) FROM live_visitors WHERE rid = ? AND connection LIKE 'played %'`, rid);
  // Below the limit somebody always enters, and somebody leaves only once it is reached.
  if (there >= crowd) {
    db.run(
      `DELETE FROM live_visitors WHERE connection =
         (SELECT connection FROM live_visitors WHERE rid = ? AND connection LIKE 'played %' ORDER BY RANDOM() LIMIT 1)`,
      rid,
    );
    return tellRoom(world, rid, { action: 'online-out' });
  }
  const user = somebody(world);
  if (!user) return;
  const { uid, nickname, avatar: mzqheadimg } = user;
  db.insert('live_visitors', { connection: played(uid), rid, uid });
  tellRoom(world, rid, { action: 'online-member-in', uid: String(uid), u: { mzqheadimg, nickname } });
}

function say(world: World, rid: number, uid: number): void {
  const { db, now } = world;
  // An answer brings its own speaker, so the silence of the visitor drawn by act doesn't hold it
  // back. His own remark does depend on it.
  const answer = isPlayed(db, rid) ? nextAnswer(db, rid, now()) : undefined;
  if (!answer && isSilenced(db, rid, uid, now())) return;
  const said = answer ?? { rid, uid, msg: nextRemark(db, rid, now()), sent_at: now() };
  const id = db.insert('live_messages', said);
  tellRoomOf(world, rid, said.uid, { action: 'live-new-message', ...messageOf(db, id) });
}

/** Whoever signs in as the teacher answers for himself. */
const isPlayed = (db: World['db'], rid: number) =>
  !!db.get('SELECT 1 FROM live_rooms JOIN users USING (uid) WHERE rid = ? AND is_played', rid);

/** As far as the purse goes. */
function giveSomething(world: World, rid: number, from: number): void {
  const { db, sockets, now } = world;
  const coins = db.count('SELECT coins FROM users WHERE uid = ?', from) / 100;
  // Six is the most that is given at once, so any number drawn below can be paid: a gift for 5
  // needs 30 coins.
  const affordable = gifts.filter(({ price }) => price * 6 <= coins);
  // Too poor for any gift, he talks instead.
  if (!affordable.length) return say(world, rid, from);
  const gift = pick(Math.random, affordable);
  // Half of the cheap gifts come singly; from a price of 10 on it is always one.
  const num = gift.price < 10 ? pick(Math.random, [1, 1, 2, 6]) : 1;
  const requestId = `live gift ${now()} ${from}`;
  give({ db, sockets, now: now(), language: 'zh_CN' }, rid, { from, gift, num, requestId });
}

function cheer({ db, now }: World, rid: number): void {
  const course = db.get<{ id: number }>(
    'SELECT id FROM live_courses WHERE rid = ?1 AND begin_at <= ?2 AND end_at >= ?2',
    rid,
    now(),
  );
  // Between 1 and 20 hearts, and none when no course runs.
  if (course) giveHearts(db, now(), course.id, 1 + Math.floor(Math.random() * 20));
}
