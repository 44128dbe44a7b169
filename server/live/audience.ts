/*
 * Sends messages to the people in a live room and tells who is there. Messages travel as the event
 * "d" in the namespace "tserver", to groups whose names are built here; whoever joins a socket to
 * a room has to use the same names. Counts and lists come from the table live_visitors instead,
 * where a guest has no uid and is known by his nickname.
 */
import type { LiveActions } from '../../contract/live/actions.ts';
import type { LiveOnlineUser } from '../../contract/live/room.ts';
import type { MessageOf } from '../../contract/sockets/sockets.ts';
import type { World } from '../base/call.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import type { Database } from '../db/database.ts';

type Message = MessageOf<LiveActions>;
type Teller = Pick<World, 'sockets'>;

/** Names of the socket's groups. */
export const everybodyIn = (rid: number): string => `room ${rid}`;
/**
 * All phones of one user share this group: phonesIn(7, 1001) is "room 7 user 1001".
 */
export const phonesIn = (rid: number, uid: number): string => `room ${rid} user ${uid}`;

export const tellRoom = ({ sockets }: Teller, rid: number, message: Message): void =>
  void sockets.of('tserver').to(everybodyIn(rid)).emit('d', message);

/** What somebody says or does there: those who have blocked him don't hear of it. */
export function tellRoomOf({ db, sockets }: Pick<World, 'db' | 'sockets'>, rid: number, uid: number, message: Message) {
  // Read anew for each message, so a block works from the next one on.
  const deaf = db.all<{ uid: number }>('SELECT uid FROM blocks WHERE blocked_uid = ?', uid);
  const phones = deaf.map((reader) => phonesIn(rid, reader.uid));
  // The phones left out are in the room's group as well, and except takes them out again. With an
  // empty list everybody hears it.
  sockets.of('tserver').to(everybodyIn(rid)).except(phones).emit('d', message);
}

export const tellVisitor = ({ sockets }: Teller, rid: number, uid: number, message: Message): void =>
  void sockets.of('tserver').to(phonesIn(rid, uid)).emit('d', message);

/** Each person once, however many phones he has there. */
const distinct = `COALESCE('user ' || uid, 'guest ' || nickname)`;

/** Those there, with the viewer, who may be on his way. */
export const onlineAmount = (db: Database, rid: number, viewer: number | undefined, guest: string): number =>
  1 +
  db.count(
    `SELECT COUNT(DISTINCT ${distinct}) FROM live_visitors WHERE rid = ?1 AND uid IS NOT ?2
       AND (uid IS NOT NULL OR ?2 IS NOT NULL OR nickname <> ?3)`,
    rid,
    viewer ?? null,
    guest,
  );

/**
 * IS also matches NULL with NULL, which = never does. With a uid the nickname is ignored; without
 * one it decides.
 */
export const isThere = (db: Database, rid: number, { uid, nickname }: { uid: number | null; nickname: string }) =>
  !!db.get(
    'SELECT 1 FROM live_visitors WHERE rid = ?1 AND uid IS ?2 AND (?2 IS NOT NULL OR nickname = ?3)',
    rid,
    uid,
    nickname,
  );

const nobody = '0';

export function visitorsOf(db: Database, rid: number): LiveOnlineUser[] {
  // IN gives a person once even with several rows there, and the NULLs of guests match nobody. The
  // uid settles the order among equal levels.
  const people = db.all<PersonRow>(
    `SELECT ${personColumns} FROM users u WHERE uid IN (SELECT uid FROM live_visitors WHERE rid = ?)
     ORDER BY exp_level DESC, uid`,
    rid,
  );
  // Guests who share a nickname appear as one, just as onlineAmount counts them.
  const guests = db.all<{ nickname: string }>(
    'SELECT DISTINCT nickname FROM live_visitors WHERE rid = ? AND uid IS NULL ORDER BY nickname',
    rid,
  );
  // Guests come after all users and carry no uid at all.
  return [
    ...people.map(personOf).map(({ uid, mzqheadimg, nickname, gid, exp_level }) => ({
      uid,
      u: { mzqheadimg, nickname, gid, exp_level: Number(exp_level) },
    })),
    ...guests.map(({ nickname }) => ({ u: { mzqheadimg: nobody, nickname, gid: '' } })),
  ];
}
