import type { World } from '../base/call.ts';
import { giveBackForClosed } from '../base/coins/giving-back.ts';

/** Nobody answers any more what was asked of somebody who has closed his account: what was paid for it goes back. */
export function returnUnanswered(world: Pick<World, 'db' | 'sockets'> & { now: number }): void {
  world.db.transaction(() => {
    const lost = world.db.all<{ id: number; title: string }>(
      `UPDATE questions AS q SET price = 0
       WHERE price > 0 AND to_uid IN (SELECT uid FROM users WHERE closed_at IS NOT NULL)
         AND NOT EXISTS (SELECT 1 FROM answers WHERE question_id = q.id AND deleted_at IS NULL)
       RETURNING id, title`,
    );
    for (const { id, title } of lost) giveBackForClosed(world, { reason: 'question', subject: id, title });
  });
}
