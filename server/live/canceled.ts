import type { World } from '../base/call.ts';
import { giveBackForClosed } from '../base/coins/giving-back.ts';

/**
 * Courses that somebody hasn't taught to their end when he closes his account are over, and what was paid for them goes
 * back. One that hadn't begun has no length then, and no list shows it.
 */
export function cancelCourses(world: Pick<World, 'db' | 'sockets'> & { now: number }): void {
  world.db.transaction(() => {
    const canceled = world.db.all<{ id: number; title: string }>(
      `UPDATE live_courses SET begin_at = MIN(begin_at, ?1 - 1), end_at = ?1 - 1, is_told = 1
       WHERE end_at >= ?1 AND uid IN (SELECT uid FROM users WHERE closed_at IS NOT NULL) RETURNING id, title`,
      world.now,
    );
    for (const { id, title } of canceled) giveBackForClosed(world, { reason: 'live_course', subject: id, title });
  });
}
