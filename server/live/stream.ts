import type { World } from '../base/call.ts';
import type { Database } from '../db/database.ts';
import { everybodyIn, phonesIn, tellRoom } from './audience.ts';
import { type CourseRow, stateOf } from './records.ts';

type Streamed = Pick<CourseRow, 'id' | 'rid' | 'uid' | 'price' | 'begin_at' | 'end_at' | 'is_off' | 'stream_key'>;

/** Below it lies a folder for each course, named by its secret key. */
export const streamPath = '/vantorelle/live/';

/** Every running course is streamed, unless its teacher has switched that off. */
export const isOnAir = (course: Pick<CourseRow, 'begin_at' | 'end_at' | 'is_off'>, now: number): boolean =>
  !course.is_off && stateOf(course, now) === 'running';

/** Where those who may watch find what is being streamed; "" for nothing. */
export const streamAddress = (course: Streamed, now: number): string =>
  isOnAir(course, now) ? `${streamPath}${course.stream_key}/stream.m3u8` : '';

export const courseOfStream = ({ db }: Pick<World, 'db'>, key: string): Streamed | undefined =>
  db.get<Streamed>('SELECT * FROM live_courses WHERE stream_key = ?', key);

/** Groups of the socket with those in the room who may watch this course. */
export function viewersOf(db: Database, { id, rid, uid, price }: Streamed): string[] {
  if (!price) return [everybodyIn(rid)];
  const buyers = db.all<{ uid: number }>('SELECT uid FROM live_purchases WHERE course_id = ?', id);
  return [uid, ...buyers.map((buyer) => buyer.uid)].map((viewer) => phonesIn(rid, viewer));
}

/** Those in the room hear that the stream has begun or ended. */
export function tellStream(world: Pick<World, 'db' | 'sockets'>, course: Streamed, now: number): void {
  const liveposter = streamAddress(course, now);
  if (!liveposter) return tellRoom(world, course.rid, { action: 'live-video-done' });
  world.sockets.of('tserver').to(viewersOf(world.db, course)).emit('d', { action: 'live-video-push', liveposter });
}
