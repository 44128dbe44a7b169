import { attempt } from '../../attempt.ts';
import type { Call } from '../../call.ts';

const day = 86_400;

/** One more reading of a post, also in the count of this day. */
export function countReading({ world, db, now }: Call, postId: number): void {
  const count = () => {
    db.run('UPDATE posts SET readings = readings + 1 WHERE id = ?', postId);
    const { changes } = db.run(
      'UPDATE post_readings SET readings = readings + 1 WHERE post_id = ? AND day_at > ?',
      postId,
      now - day,
    );
    if (!changes) db.insert('post_readings', { post_id: postId, day_at: now, readings: 1 });
  };
  void attempt(world, 'readings', () => db.transaction(count));
}
