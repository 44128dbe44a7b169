/*
 * Sets the four marks a post can carry inside one circle, and shows them to whoever manages its
 * content. Changing marks merges the request with the stored row, saves all four and tells the
 * writer about those newly given. For lists, refuseOtherManagers decides who may ask for the
 * managing view and markedHere adds the marks to the posts; both do nothing unless group_content
 * is '1'.
 */
import { type CircleEvent, circleEvents } from '../../../../contract/common/message.ts';
import type { CommunityArticle } from '../../../../contract/community/article.ts';
import type { groupManage, PostGroupFlags } from '../../../../contract/community/group_manage.ts';
import type { Call, HandlersOf } from '../../../base/call.ts';
import { notify } from '../../../base/notices.ts';
import { viewerOf } from '../../../base/post-row.ts';
import { Refusal } from '../../../base/refusal.ts';
import { memberOf } from '../membership.ts';
import { ledGroup } from './leading.ts';

/**
 * The satisfies clause makes a new flag in PostGroupFlags fail to compile until it has an event
 * here.
 */
const events = {
  group_top: circleEvents.post_pinned,
  group_cream: circleEvents.post_made_essence,
  group_notice: circleEvents.post_made_notice,
  group_preview: circleEvents.post_made_preview,
} satisfies Record<keyof PostGroupFlags, CircleEvent>;
/**
 * The order matters: the UPDATE below fills its columns by position from this list, so the two
 * must be changed together.
 */
const names = Object.keys(events) as (keyof PostGroupFlags)[];

export const contentHandlers = {
  'community/group/set_article_flags': ({ group_id, aid, ...touched }, call) => {
    const { db } = call;
    return db.transaction(() => {
      const circle = ledGroup(call, group_id);
      // The marks belong to the pair of post and circle. A post that isn't in this circle, or is
      // deleted, gives no row and is refused.
      const before = db.get<PostGroupFlags & { uid: number }>(
        `SELECT g.*, p.uid FROM post_groups g JOIN posts p ON p.id = post_id
         WHERE group_id = ? AND post_id = ? AND deleted_at IS NULL`,
        group_id,
        aid,
      );
      if (!before) throw new Refusal(['帖子不存在或已删除', '貼文不存在或已刪除', 'This post is no longer available']);
      // Marks the request leaves out keep their stored value, so a client can send just the one it
      // changes.
      const marks = Object.fromEntries(names.map((name) => [name, touched[name] ?? before[name]])) as PostGroupFlags;
      // A free circle has no preview that visitors could find.
      if (circle.pay_type !== '1') marks.group_preview = '0';
      db.run(
        `UPDATE post_groups SET group_top = ?, group_cream = ?, group_notice = ?, group_preview = ?
         WHERE group_id = ? AND post_id = ?`,
        ...names.map((name) => marks[name]),
        group_id,
        aid,
      );
      // Only a change from '0' to '1' is news for the writer; setting a mark again or removing it
      // is silent. This runs after the preview rule above, so a free circle sends no preview
      // notice.
      const fresh = names.filter((name) => marks[name] === '1' && before[name] !== '1');
      for (const name of fresh)
        notify(call, { type: '8', audit_type: events[name], to: before.uid, from: circle.uid, group_id });
      return marks;
    });
  },
} satisfies Partial<HandlersOf<typeof groupManage>>;

/** All posts of a circle, for who marks them. */
export function refuseOtherManagers({ group_content, group_id }: Managed, call: Call): void {
  // Ordinary lists pass without a check. The owner counts as an admin through the member row that
  // is added when the circle is created.
  if (group_content !== '1' || memberOf(call.db, Number(group_id), viewerOf(call))?.is_admin === '1') return;
  throw new Refusal(
    ['只有圈主和管理员可以管理内容', '只有圈主和管理員可以管理內容', 'Only the owner and admins can manage posts'],
    '0122',
  );
}

interface Managed {
  group_id: string;
  group_content: string;
}

/** Posts with their marks in this circle: they may lie in others, too. */
export function markedHere(posts: CommunityArticle[], { group_id, group_content }: Managed, { db }: Call) {
  if (group_content !== '1') return posts;
  const marks = db.all<PostGroupFlags & { post_id: number }>(
    'SELECT * FROM post_groups WHERE group_id = ?',
    Number(group_id),
  );
  // Posts carry their ids as strings, the table as numbers; without String no lookup would match.
  const byPost = new Map(marks.map((row) => [String(row.post_id), row]));
  return posts.map((post) => {
    const row = byPost.get(post.id);
    // Only the four marks are copied, so the row's other columns don't get into the answer.
    return row ? { ...post, ...Object.fromEntries(names.map((name) => [name, row[name]])) } : post;
  });
}
