import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { RtcJoinToken } from '../../contract/live/actions.ts';
import type { CoHost } from '../../contract/live/room.ts';
import type { World } from '../base/call.ts';
import { Refusal } from '../base/refusal.ts';
import type { Database } from '../db/database.ts';
import { phonesIn, tellRoom } from './audience.ts';
import type { CourseRow } from './records.ts';

/** A course in whose channel people speak. */
export type Spoken = Pick<CourseRow, 'id' | 'rid' | 'uid'>;
type Told = Pick<World, 'db' | 'sockets'>;

/** Everybody sends to everybody, so more would ask too much of a phone. */
const mostSpeakers = 5;
const tokenLasts = 300;
const app_id = 'vantorelle';

const channelOf = (course: number): string => `live-${course}`;
/** The connection of somebody in a channel, as a group of the socket. */
export const memberOf = (course: number, uid: number | string): string => `${channelOf(course)} user ${uid}`;

export const coHosts = (db: Database, { id, uid }: Spoken): CoHost[] =>
  db.all<CoHost>(
    `SELECT CAST(u.uid AS TEXT) AS uid, nickname, avatar AS mzqheadimg FROM live_speakers s JOIN users u USING (uid)
     WHERE course_id = ? AND u.uid <> ? AND state IN ('speaking', 'lost') ORDER BY accepted_at, u.uid`,
    id,
    uid,
  );

const tokenOf = (secret: string, values: readonly (string | number)[]): string =>
  createHmac('sha256', secret).update(values.join()).digest('hex');

/** Lets a user into the channel, for five minutes and until he is removed. Who doesn't come by then has no place there. */
export function acceptSpeaker({ db }: Told, course: Spoken, uid: number, now: number): RtcJoinToken {
  const others = db.count(
    `SELECT COUNT(*) FROM live_speakers WHERE course_id = ? AND uid NOT IN (?, ?)
       AND (state IN ('speaking', 'lost') OR state = 'accepted' AND accepted_at >= ?)`,
    course.id,
    course.uid,
    uid,
    now - tokenLasts,
  );
  if (others >= mostSpeakers && uid !== course.uid) {
    throw new Refusal(['连麦人数已满', '連麥人數已滿', 'There are five speakers already']);
  }
  // Whoever speaks already keeps his token: he needs it when his line breaks.
  const { secret, accepted_at: timestamp } = db.get<{ secret: string; accepted_at: number }>(
    `INSERT INTO live_speakers (course_id, uid, state, secret, accepted_at, applied_at) VALUES (?1, ?2, 'accepted', ?3, ?4, ?4)
     ON CONFLICT DO UPDATE SET state = IIF(state = 'speaking', state, 'accepted'),
       secret = IIF(state = 'speaking', secret, ?3), accepted_at = IIF(state = 'speaking', accepted_at, ?4)
     RETURNING secret, accepted_at`,
    course.id,
    uid,
    randomBytes(24).toString('hex'),
    now,
  ) as { secret: string; accepted_at: number };
  const [channel_id, nonce] = [channelOf(course.id), randomBytes(8).toString('hex')];
  return { app_id, channel_id, nonce, timestamp, token: tokenOf(secret, [channel_id, uid, nonce, timestamp]) };
}

interface Speaker extends Spoken {
  state: string;
  secret: string;
  accepted_at: number;
}

/** The course that somebody may speak in with this token. Who was there a moment ago may return with an old one. */
export function spokenWith(db: Database, uid: number, said: Partial<RtcJoinToken>, now: number): Spoken | undefined {
  const { channel_id = '', nonce = '', timestamp = 0, token = '' } = said;
  const speaker = db.get<Speaker>(
    `SELECT c.id, c.rid, c.uid, state, secret, accepted_at FROM live_speakers s JOIN live_courses c ON c.id = course_id
     WHERE s.uid = ? AND 'live-' || course_id = ? AND state <> 'applied'`,
    uid,
    String(channel_id),
  );
  if (!speaker || speaker.accepted_at !== Number(timestamp)) return undefined;
  if (speaker.state === 'accepted' && speaker.accepted_at < now - tokenLasts) return undefined;
  const right = Buffer.from(tokenOf(speaker.secret, [channel_id, uid, nonce, timestamp]));
  const given = Buffer.from(String(token));
  return right.length === given.length && timingSafeEqual(right, given) ? speaker : undefined;
}

/** Says whether he is new in the channel. */
export function takeMicrophone(db: Database, { id }: Spoken, uid: number, connection: string): boolean {
  const isHis = 'course_id = ? AND uid = ?';
  const isNew = !!db.get(`SELECT 1 FROM live_speakers WHERE ${isHis} AND state = 'accepted'`, id, uid);
  db.run(`UPDATE live_speakers SET state = 'speaking', connection = ? WHERE ${isHis}`, connection, id, uid);
  return isNew;
}

export function tellSpeakers(world: Told, course: Spoken, arrived?: number): void {
  const online_users = coHosts(world.db, course);
  const this_user = online_users.find(({ uid }) => uid === String(arrived));
  const message = { action: 'rtc-online-users', online_users, ...(this_user && { this_user }) } as const;
  tellRoom(world, course.rid, message);
}

type WayOut = 'teacher-out-rtc' | 'admin-out-rtc' | 'user-out-rtc' | 'live-out-microphone';

/** Takes somebody off the microphone, and his token with it. The room hears how he left. */
export function removeSpeaker(world: Told, course: Spoken, uid: number, way: WayOut): void {
  const { db, sockets } = world;
  const known = db.get<{ state: string }>(
    'DELETE FROM live_speakers WHERE course_id = ? AND uid = ? RETURNING state',
    course.id,
    uid,
  );
  if (!known) return;
  sockets.of('rtc').in(memberOf(course.id, uid)).disconnectSockets();
  if (uid === course.uid) return;
  const { nickname = '' } = db.get<{ nickname: string }>('SELECT nickname FROM users WHERE uid = ?', uid) ?? {};
  if (way === 'live-out-microphone') {
    sockets.of('tserver').to(phonesIn(course.rid, uid)).emit('d', { action: way });
  } else {
    tellRoom(world, course.rid, { action: way, remove_users: { uid: String(uid), nickname } });
  }
  tellSpeakers(world, course);
}
