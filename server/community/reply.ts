/*
 * Lists the comments that the caller has written, newest first, each with a glimpse of what it
 * stands under. The handler collects the ids, pageOf picks those of the asked page, and recordsOf
 * loads only these and turns them into records.
 */
import type { reply, SentComment } from '../../contract/community/reply.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import { beginning, escaped, plainText } from '../base/texts.ts';
import { summariesOf } from './posts/summaries.ts';

/** The kinds whose comments are listed, by the names that they have there. */
const shownTypes: Record<string, SentComment['comment_type']> = {
  community_article: 'community_article',
  community_group_rate: 'community_group_rate',
  qa_answer: 'qa',
};

interface CommentRow extends PersonRow {
  id: number;
  comment_type: string;
  target_id: number;
  content: string;
  added_at: number;
  /** Of a rating or of an answer. */
  target_text: string | null;
  /**
   * Comes from the rating, so it is null for comments on posts and answers and goes out as an
   * empty string.
   */
  group_id: number | null;
}

/**
 * Applied to the text of a rating or answer before it is escaped, so the cut can't fall inside an
 * escape sequence.
 */
const longest = 120;

function recordsOf(call: Call, ids: readonly number[]): SentComment[] {
  // The joins to ratings and answers are left joins, so a comment stays in the list when its
  // answer has been deleted; its target_text is then empty.
  const rows = call.db.all<CommentRow>(
    `SELECT c.id, c.comment_type, c.target_id, c.content, c.added_at, ${personColumns},
       COALESCE(r.comment, a.content) AS target_text, r.group_id
     FROM comments c JOIN users u USING (uid)
       LEFT JOIN group_ratings r ON c.comment_type = 'community_group_rate' AND r.id = c.target_id
       LEFT JOIN answers a ON c.comment_type = 'qa_answer' AND a.id = c.target_id AND a.deleted_at IS NULL
     WHERE c.id IN (SELECT value FROM json_each(?))`,
    JSON.stringify(ids),
  );
  // Asks for the summaries of all posts on the page in one go; null stands for a comment that
  // isn't on a post.
  const postOf = summariesOf(
    call,
    rows.map((row) => (row.comment_type === 'community_article' ? row.target_id : null)),
  );
  // The query has no order of its own, so the rows are put back into that of the ids.
  return inOrder(ids, rows, ({ id }) => id).map((row) => {
    const isOnPost = row.comment_type === 'community_article';
    const post = postOf(isOnPost ? row.target_id : null);
    return {
      ...personOf(row),
      id: String(row.id),
      reply_id: String(row.id),
      comment_type: shownTypes[row.comment_type] ?? 'community_article',
      target_id: String(row.target_id),
      target_pic: post.image,
      target_text: isOnPost ? post.text : escaped(beginning(plainText('2', row.target_text ?? ''), longest)),
      group_id: String(row.group_id ?? ''),
      content: escaped(row.content),
      addtime: String(row.added_at),
      read: '1',
    };
  });
}

export const replyHandlers: HandlersOf<typeof reply> = {
  'community/reply/get_my_reply_comment': (query, call) => {
    const uid = call.user();
    // Takes just the kinds in shownTypes, so a kind added there is listed too. The id settles the
    // order of comments from the same second.
    const idsNow = () =>
      call.db
        .all<{ id: number }>(
          `SELECT id FROM comments WHERE uid = ? AND deleted_at IS NULL AND comment_type IN (SELECT value FROM json_each(?))
           ORDER BY added_at DESC, id DESC`,
          uid,
          JSON.stringify(Object.keys(shownTypes)),
        )
        .map(({ id }) => id);
    return recordsOf(call, pageOf(call, 'sent comments', query, idsNow));
  },
};
