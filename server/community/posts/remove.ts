import type { Call } from '../../base/call.ts';
import { returnBounty } from '../bounties.ts';

/** Takes a post away from everybody but those who have bought it. */
export function removePost(call: Call, id: number): void {
  const { db, now } = call;
  returnBounty(call, id);
  // Of a post that was still to come.
  db.run('DELETE FROM notices WHERE post_id = ? AND sent_at > ?', id, now);
  db.run('UPDATE posts SET deleted_at = ? WHERE id = ?', now, id);
}
