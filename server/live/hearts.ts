/*
 * Stores hearts in rows that each gather up to an hour of giving for one course, and offers the
 * SQL that adds them up per teacher.
 */
import { hour, week } from '../base/durations.ts';
import type { Database } from '../db/database.ts';

/** SQL for the hearts that the teacher "l.uid" got in the week before "?1". */
export const heartsOfWeek = `(SELECT COALESCE(SUM(h.hearts), 0) FROM live_courses o JOIN live_hearts h ON h.course_id = o.id
  WHERE o.uid = l.uid AND h.given_at > ?1 - ${week})`;

/**
 * Adds to the course's newest row if that began less than an hour ago, and otherwise starts one.
 * The time of a row doesn't move: begun at 10:00, it still takes hearts at 10:59, but those of
 * 11:00 open a new row.
 */
export function giveHearts(db: Database, now: number, course_id: number, hearts: number): void {
  const { changes } = db.run(
    `UPDATE live_hearts SET hearts = hearts + ? WHERE id =
       (SELECT id FROM live_hearts WHERE course_id = ? AND given_at > ? ORDER BY given_at DESC LIMIT 1)`,
    hearts,
    course_id,
    now - hour,
  );
  if (!changes) db.insert('live_hearts', { course_id, hearts, given_at: now });
}
