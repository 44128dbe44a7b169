import type { Call } from '../../base/call.ts';
import { isClosedGroup, type PostRow, postRow, viewerOf } from '../../base/post-row.ts';
import { Refusal } from '../../base/refusal.ts';

/** What a viewer may do with the posts that are there for him: the one place that decides it, for lists and actions. */
export const isOwn = (post: PostRow, call: Call): boolean => post.uid === call.viewer;

/** In a group of which the viewer is no member. */
export const isOutside = (post: PostRow, call: Call): boolean =>
  !isOwn(post, call) && post.in_groups === 1 && post.in_own_group === 0;

/** He reads the beginning only, without pictures and what else hangs on the post. */
export const isUnpaid = (post: PostRow, call: Call): boolean =>
  !isOwn(post, call) && post.price > 0 && post.is_bought === 0;

export const noSuchPost = () =>
  new Refusal(['帖子不存在或已删除', '貼文不存在或已刪除', 'This post is no longer available']);

/** For reading. Who has bought a post reads it also after its author has deleted it. */
export function postToRead(call: Call, aid: number): PostRow {
  const post = postRow(call, aid);
  if (!post) throw membersOnly(call, aid) ?? noSuchPost();
  return post;
}

/** Who follows a friend's link to a post of a closed group learns whom to join. */
function membersOnly({ db, now }: Call, aid: number): Refusal | undefined {
  const group = db.get<{ name: string }>(
    `SELECT c.name FROM posts p JOIN post_groups g ON g.post_id = p.id JOIN groups c ON c.id = g.group_id
     WHERE p.id = ? AND p.deleted_at IS NULL AND p.published_at <= ? AND p.private = '' AND ${isClosedGroup}`,
    aid,
    now,
  );
  if (!group) return undefined;
  const { name } = group;
  return new Refusal([
    `只有圈子“${name}”的成员能看这条帖子`,
    `只有圈子「${name}」的成員能看這則貼文`,
    `Only members of the group “${name}” can read this post`,
  ]);
}

/** For whatever is done with a post. */
export function postFor(call: Call, aid: number): PostRow {
  const post = postToRead(call, aid);
  if (post.deleted_at) throw noSuchPost();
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
  throw new Refusal(['未支付不能评论', '未支付不能評論', 'Buy this post to comment']);
}

/** The list of a closed group is for its members, but for the posts that the group shows to everybody. */
export function refuseClosedGroup(query: { group_id: string; group_preview: string }, call: Call): void {
  if (!query.group_id || query.group_preview === '1') return;
  const isClosed = call.db.get(
    `SELECT 1 FROM groups c WHERE id = ?1 AND ${isClosedGroup}
     AND NOT EXISTS (SELECT 1 FROM group_members m WHERE m.group_id = c.id AND m.uid = ?2)`,
    Number(query.group_id),
    viewerOf(call),
  );
  if (isClosed) throw new Refusal(['加入圈子后才能查看', '加入圈子後才能查看', 'Join the group to see this'], '0122');
}
