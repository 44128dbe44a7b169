/*
 * Pays out bounties on posts: a share for each answer the author adopts, and the rest back to him
 * when time is up. The column bounty_left holds what is still to be paid; it falls with each
 * adoption and ends at 0 when the rest is returned. Payments carry a requestId built from the
 * answer or the post, so the same one can be recognised.
 */
import type { Call } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { notify } from '../base/notices.ts';
import type { PostRow } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { isOwn } from './posts/rights.ts';

/** Pays a share of the bounty, which the house keeps since the post was written, for one answer. */
export function adopt(call: Call, post: PostRow, floorId: number): void {
  const { db, now } = call;
  // Both amounts come from the row handed in, so the caller must have read it freshly.
  const [share, left] = [post.bounty_share ?? 0, post.bounty_left ?? 0];
  if (!isOwn(post, call) || !post.bounty) {
    throw new Refusal(['只有悬赏的作者可以采纳', '只有懸賞的作者可以採納', 'Only the author of a bounty can do this']);
  }
  // The end itself is already too late, which matches the query in endBounties: no moment belongs
  // to both.
  if ((post.bounty_end_at ?? 0) <= now) throw new Refusal(['悬赏已结束', '懸賞已結束', 'This bounty is over']);
  // Accepts direct answers to this very post; replies under a floor have another floor_id and
  // aren't found.
  const floor = db.get<{ uid: number; adopted_at: number | null }>(
    `SELECT uid, adopted_at FROM comments WHERE id = ? AND comment_type = 'community_article' AND target_id = ?
     AND floor_id = 0 AND deleted_at IS NULL`,
    floorId,
    post.id,
  );
  if (!floor) throw new Refusal(['评论不存在', '評論不存在', "This comment doesn't exist"]);
  if (floor.uid === post.uid) {
    throw new Refusal(['不能采纳自己的回答', '不能採納自己的回答', "You can't adopt your own answer"]);
  }
  // The answer to the first request may have got lost.
  if (floor.adopted_at) return;
  // The last share may be smaller: with a share of 30 and 100 in all, answers get 30, 30, 30 and
  // 10, and a fifth is refused.
  const coins = Math.min(share, left);
  if (!coins) throw new Refusal(['赏金已经发完', '賞金已經發完', 'This bounty has been paid out in full']);
  pay(db, now, { to: floor.uid, coins, reason: 'bounty', subject: post.id, requestId: `bounty answer ${floorId}` });
  db.run('UPDATE comments SET adopted_at = ? WHERE id = ?', now, floorId);
  db.run('UPDATE posts SET bounty_left = bounty_left - ? WHERE id = ?', coins, post.id);
  const about = { post_id: post.id, comment_id: floorId, coins };
  notify(call, { type: 'reward_select_my_reply', to: floor.uid, from: post.uid, ...about });
}

/** What is left of a bounty goes back to its author. */
export function returnBounty({ db, now }: Pick<Call, 'db' | 'now'>, postId: number): void {
  // Finds nothing once the rest is 0, so a second call pays nothing.
  const post = db.get<{ uid: number; left: number }>(
    'SELECT uid, bounty_left AS left FROM posts WHERE id = ? AND bounty_left > 0',
    postId,
  );
  if (!post) return;
  // Payment and reset belong together: if one failed alone, the rest would be paid twice or lost.
  db.transaction(() => {
    const payment = { to: post.uid, coins: post.left, reason: 'bounty_rest', subject: postId } as const;
    pay(db, now, { ...payment, requestId: `rest of bounty ${postId}` });
    db.run('UPDATE posts SET bounty_left = 0 WHERE id = ?', postId);
  });
}

/** The same for all bounties whose time is over. */
export function endBounties({ db, now }: Pick<Call, 'db' | 'now'>): void {
  const over = db.all<{ id: number }>('SELECT id FROM posts WHERE bounty_left > 0 AND bounty_end_at <= ?', now);
  // Each bounty has its own transaction, so an error in one doesn't undo those already returned.
  for (const { id } of over) returnBounty({ db, now }, id);
}
