import type { Call } from '../../call.ts';
import { Refusal } from '../../refusal.ts';
import { type PostRow, postRow, viewerOf } from './post-row.ts';

/** What a viewer may read of posts and do with them: the one place that decides it, for lists and actions alike. */
export const isOwn = (post: PostRow, call: Call): boolean => post.uid === call.viewer;

/** In a group of which the viewer is no member. */
export const isOutside = (post: PostRow, call: Call): boolean =>
  !isOwn(post, call) && post.in_groups === 1 && post.in_own_group === 0;

export const isUnpaid = (post: PostRow, call: Call): boolean =>
  !isOwn(post, call) && post.price > 0 && post.is_bought === 0;

/** He reads the beginning only, without pictures and what else hangs on the post. */
export const isLocked = (post: PostRow, call: Call): boolean =>
  isUnpaid(post, call) || (isOutside(post, call) && post.in_closed_group === 1);

export const noSuchPost = () => new Refusal(['帖子不存在或已删除', '貼文不存在或已刪除', 'This post is gone']);

export function postFor(call: Call, aid: string): PostRow {
  const post = postRow(call, Number(aid));
  if (!post) throw noSuchPost();
  return post;
}

/** Liking, sharing and the like want a member of the post's group. */
export function refuseOutsiders(post: PostRow, call: Call): void {
  if (!isOutside(post, call)) return;
  throw new Refusal(['加入圈子后才能操作', '加入圈子後才能操作', 'Join the group first']);
}

/** Commenting and voting want a reader of the whole post as well. */
export function refuseNonReaders(post: PostRow, call: Call): void {
  refuseOutsiders(post, call);
  if (!isUnpaid(post, call)) return;
  throw new Refusal(['未支付不能评论', '未支付不能評論', 'Only buyers of this post can take part']);
}

/** The posts of a group that costs something are for its members, but for those that the group shows to everybody. */
export function refuseClosedGroup(query: { group_id: string; group_preview: string }, call: Call): void {
  if (!query.group_id || query.group_preview === '1') return;
  const isClosed = call.db.get(
    `SELECT 1 FROM groups g WHERE id = ?1 AND price > 0
     AND NOT EXISTS (SELECT 1 FROM group_members m WHERE m.group_id = g.id AND m.uid = ?2)`,
    Number(query.group_id),
    viewerOf(call),
  );
  if (isClosed) throw new Refusal(['加入圈子后才能查看', '加入圈子後才能查看', 'Only members see this group'], '0122');
}
