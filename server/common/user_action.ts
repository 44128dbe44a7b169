import type { userAction } from '../../contract/common/user_action.ts';
import type { Call, HandlersOf } from '../call.ts';
import { postFor, refuseNonReaders, refuseOutsiders } from '../community/posts/rights.ts';
import { addComment, tellComment } from '../community/write-comment.ts';
import { userRow } from '../members/users.ts';

/** Where a kind of thing keeps its count beside the likes; other kinds have the likes alone. */
const counters: Record<string, string> = {
  community_article: 'UPDATE posts SET likes = likes + ? WHERE id = ?',
  community_reply: 'UPDATE comments SET likes = likes + ? WHERE id = ?',
  news_article_comment: 'UPDATE comments SET likes = likes + ? WHERE id = ?',
  qa_answer_comment: 'UPDATE comments SET likes = likes + ? WHERE id = ?',
  course_chapter_comment: 'UPDATE comments SET likes = likes + ? WHERE id = ?',
};

function count({ db }: Call, like_type: string, target_id: string, step: 1 | -1): void {
  const update = counters[like_type];
  if (update) db.run(update, step, Number(target_id));
}

/** The post that is liked, or under which a liked comment stands. */
function postOfLike({ db }: Call, like_type: string, target_id: string): string | undefined {
  if (like_type === 'community_article') return target_id;
  if (like_type !== 'community_reply') return undefined;
  const comment = db.get<{ target_id: number }>('SELECT target_id FROM comments WHERE id = ?', Number(target_id));
  return String(comment?.target_id ?? '');
}

export const userActionHandlers: HandlersOf<typeof userAction> = {
  'common/user_action/do_like': ({ target_id, like_type }, call) => {
    const uid = call.user();
    const post = postOfLike(call, like_type, target_id);
    if (post !== undefined) refuseOutsiders(postFor(call, post), call);
    call.db.transaction(() => {
      const { changes } = call.db.run(
        'INSERT OR IGNORE INTO likes VALUES (?, ?, ?, ?)',
        like_type,
        target_id,
        uid,
        call.now,
      );
      if (changes) count(call, like_type, target_id, 1);
    });
    return null;
  },

  'common/user_action/del_like': ({ target_id, like_type }, call) => {
    const uid = call.user();
    call.db.transaction(() => {
      const { changes } = call.db.run(
        'DELETE FROM likes WHERE like_type = ? AND target_id = ? AND uid = ?',
        like_type,
        target_id,
        uid,
      );
      if (changes) count(call, like_type, target_id, -1);
    });
    return null;
  },

  'common/user_action/do_comment': (body, call) => {
    const author = userRow(call.db, call.user());
    const { comment_type, content } = body;
    const post = comment_type === 'community_article' ? postFor(call, body.target_id) : undefined;
    if (post) refuseNonReaders(post, call);
    const id = call.db.transaction(() => {
      if (post) call.db.run('UPDATE posts SET replies = replies + 1 WHERE id = ?', post.id);
      return addComment(call, {
        comment_type,
        target_id: Number(body.target_id),
        floor_id: Number(body.floorid),
        reply_id: Number(body.reply_id),
        content,
      });
    });
    if (post && author) tellComment(call, post, id, author, content);
    return { id: String(id) };
  },
};
