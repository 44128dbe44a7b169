import { attempt } from '../../base/attempt.ts';
import type { Call } from '../../base/call.ts';
import { hour } from '../../base/durations.ts';
import { isNewReading } from '../../base/readings.ts';
import { did } from '../../base/rewards/deeds.ts';

/** One more reading of a post, also in the count of this hour and in the row that is answered. */
export function countReading(call: Call, post: { id: number; uid: number; readings: number }): void {
  const { world, db, now } = call;
  const postId = post.id;
  const hour_at = now - (now % hour);
  const count = () => {
    did(call, 'read', postId);
    if (!isNewReading(call, 'post', postId, post.uid)) return;
    db.run('UPDATE posts SET readings = readings + 1 WHERE id = ?', postId);
    const { changes } = db.run(
      'UPDATE post_readings SET readings = readings + 1 WHERE post_id = ? AND hour_at = ?',
      postId,
      hour_at,
    );
    if (!changes) db.insert('post_readings', { post_id: postId, hour_at, readings: 1 });
    post.readings++;
  };
  void attempt(world, 'readings', () => db.transaction(count));
}
