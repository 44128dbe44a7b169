import type { World } from '../base/call.ts';
import type { CourseRow } from './records.ts';

/** Seconds. Free and paid sessions take turns, so both kinds run at any time, and the next one begins soon. */
const every = 540;
const lasts = 1800;
const plannedAhead = 60;

type Session = Pick<
  CourseRow,
  'id' | 'rid' | 'uid' | 'category' | 'title' | 'description' | 'image' | 'price' | 'live_type'
>;

/** Goes on with the day's programme. */
export function planSessions({ db, now }: Pick<World, 'db'> & { now: number }): void {
  const last = db.get<{ session_id: number; begin_at: number }>(
    'SELECT session_id, begin_at FROM live_courses WHERE session_id IS NOT NULL ORDER BY begin_at DESC LIMIT 1',
  );
  // Whoever comes back after a night finds what would run by now, not all that he has slept through.
  let begin_at = Math.max(last?.begin_at ?? 0, now - lasts - (now % 60));
  if (begin_at >= now + plannedAhead) return;
  const sessions = db.all<Session>(
    `SELECT s.*, r.uid FROM live_sessions s JOIN live_rooms r USING (rid) JOIN users u USING (uid)
     WHERE u.closed_at IS NULL ORDER BY s.id`,
  );
  let place = sessions.findIndex(({ id }) => id === last?.session_id);
  while (sessions.length && begin_at < now + plannedAhead) {
    begin_at += every;
    place = (place + 1) % sessions.length;
    const { id: session_id, ...course } = sessions[place] as Session;
    db.insert('live_courses', { ...course, session_id, begin_at, end_at: begin_at + lasts, added_at: now });
  }
}
