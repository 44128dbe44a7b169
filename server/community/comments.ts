/*
 * Turns stored comments into the records that clients get. The finders for a page and for adopted
 * answers first collect ids alone, leaving out deleted comments and those of people the viewer has
 * blocked, and hand them to `commentRecords`. That reads the full rows in a single query, and
 * `recordOf` shapes each of them. `commentRecords` itself checks neither deletion nor blocks, so
 * whoever passes ids to it has to choose them first.
 */
import type { CommentFloor } from '../../contract/community/article.ts';
import type { Call } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { escaped, mentionsApart } from '../base/texts.ts';

interface CommentRow extends PersonRow {
  id: number;
  target_id: number;
  floor_id: number;
  reply_id: number;
  content: string;
  likes: number;
  readable_replies: number;
  adopted_at: number | null;
  added_at: number;
  mentioned: string;
  /**
   * NULL for a comment with `reply_id` 0, as NULLIF then leaves nothing to match. The subquery
   * does not look at `deleted_at`.
   */
  answered: string | null;
  /**
   * NULL on anything but a community article, so `is_author` is '0' there.
   */
  author: number | null;
}

/** Replies of people whom the viewer has blocked do not count: he would ask for more in vain. */
const columns = `c.*, ${personColumns},
  (SELECT json_group_array(json_object('uid', CAST(m.uid AS TEXT), 'nickname', m.nickname))
   FROM mentions m WHERE m.kind = 'comment' AND m.target_id = c.id) AS mentioned,
  (SELECT json_object('uid', CAST(a.uid AS TEXT), 'nickname', w.nickname)
   FROM comments a JOIN users w USING (uid) WHERE a.id = NULLIF(c.reply_id, 0)) AS answered,
  c.replies - (SELECT COUNT(*) FROM blocks b JOIN comments r ON r.uid = b.blocked_uid AND r.floor_id = c.id
   WHERE b.uid = ?2 AND r.comment_type = c.comment_type AND r.target_id = c.target_id) AS readable_replies,
  (SELECT p.uid FROM posts p WHERE c.comment_type = 'community_article' AND p.id = c.target_id) AS author`;

/** Comments by their ids, in the order of the ids. */
export function commentRecords(call: Call, ids: readonly number[]): CommentFloor[] {
  // The ids go in as one JSON array, so the SQL stays the same for any number of them. The viewer
  // has to be second: `columns` reads him as ?2.
  const rows = call.db.all<CommentRow>(
    `SELECT ${columns} FROM comments c JOIN users u USING (uid) WHERE c.id IN (SELECT value FROM json_each(?1))`,
    JSON.stringify(ids),
    viewerOf(call),
  );
  return inOrder(ids, rows, ({ id }) => id).map(recordOf);
}

/**
 * `mentionsApart` gets the raw content, and the text that it gives back is escaped afterwards.
 * `reply_to` is absent, not null, where no comment was answered.
 */
function recordOf(row: CommentRow): CommentFloor {
  const { at, text, named } = mentionsApart(row.content, JSON.parse(row.mentioned) as CommentFloor['at']);
  return {
    id: String(row.id),
    aid: String(row.target_id),
    ...personOf(row),
    content: escaped(text),
    addtime: String(row.added_at),
    like: String(row.likes),
    lcount: String(row.likes),
    count_floor: String(row.readable_replies),
    at,
    named,
    accept: row.adopted_at ? '1' : '0',
    is_author: row.uid === row.author ? '1' : '0',
    ...(row.answered && { reply_to: JSON.parse(row.answered) as NonNullable<CommentFloor['reply_to']> }),
  };
}

interface CommentQuery {
  comment_type: string;
  target_id: number;
  floorid: number;
  page: number;
  pageSize: number;
}

/** The next value is the viewer. */
const isToSee = isUnblocked('c.uid', '?');

/** A page of floors, or of the replies under one floor; the newest first. */
export function commentPage(call: Call, query: CommentQuery): CommentFloor[] {
  // Values are bound by position, so the viewer stays last, where `isToSee` has its mark. Replies
  // keep the id of their floor in `floor_id`: `floorid` 7 finds those under comment 7.
  const idsNow = () =>
    call.db
      .all<{ id: number }>(
        `SELECT id FROM comments c WHERE comment_type = ? AND target_id = ? AND floor_id = ? AND deleted_at IS NULL
         AND ${isToSee} ORDER BY added_at DESC, id DESC`,
        query.comment_type,
        query.target_id,
        query.floorid,
        viewerOf(call),
      )
      .map(({ id }) => id);
  return commentRecords(call, pageOf(call, 'comments', query, idsNow));
}

/** The answers that a bounty's author has adopted, the first one first. */
export const adoptedAnswers = (call: Call, postId: number): CommentFloor[] =>
  commentRecords(
    call,
    call.db
      .all<{ id: number }>(
        `SELECT id FROM comments c WHERE comment_type = 'community_article' AND target_id = ? AND adopted_at > 0
         AND deleted_at IS NULL AND ${isToSee} ORDER BY adopted_at, id`,
        postId,
        viewerOf(call),
      )
      .map(({ id }) => id),
  );
