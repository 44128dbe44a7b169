/*
 * Stores likes, dislikes and comments on targets of various kinds and keeps the counters beside
 * them in step. The kind, looked up by its type name, supplies the hooks that run before anything
 * is written. A counter moves just when a row was really added or removed, so repeated requests
 * change nothing. Likes and comments are also reported as deeds.
 */
import type { userAction } from '../../contract/common/user_action.ts';
import type { HandlersOf } from '../base/call.ts';
import { standsThere } from '../base/corrections.ts';
import { commentedKind, count, kindOf } from '../base/kinds.ts';
import { once } from '../base/once.ts';
import { Refusal } from '../base/refusal.ts';
import { did } from '../base/rewards/deeds.ts';
import { commentRecords } from '../community/comments.ts';
import { addComment, changeComment } from '../community/write-comment.ts';

export const userActionHandlers: HandlersOf<typeof userAction> = {
  'common/user_action/do_like': ({ target_id, like_type }, call) => {
    const uid = call.user();
    const kind = kindOf(call, like_type);
    // Uses the kind's own hook for likes, or else the one for seeing. It runs before the
    // transaction, so if it throws, no like is stored.
    (kind?.like ?? kind?.see)?.(call, target_id);
    call.db.transaction(() => {
      const { changes } = call.db.run(
        'INSERT OR IGNORE INTO likes VALUES (?, ?, ?, ?)',
        like_type,
        target_id,
        uid,
        call.now,
      );
      // A second like from the same user is ignored by the insert and changes 0 rows; going on
      // would count and report it twice.
      if (!changes) return;
      count(call, kind, 'like', target_id);
      did(call, 'like', `${like_type} ${target_id}`);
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
      // Taking back a like that isn't there must not lower the counter.
      if (changes) count(call, kindOf(call, like_type), 'like', target_id, -1);
    });
    return null;
  },

  'common/user_action/do_dislike': ({ target_id, hit_type }, call) => {
    const uid = call.user();
    const kind = kindOf(call, hit_type);
    // A kind without a counter for dislikes can't be disliked.
    if (!kind?.counts.dislike) throw new Refusal(['这里不能踩', '這裡不能踩', "You can't dislike this"]);
    (kind.dislike ?? kind.see)(call, target_id);
    call.db.transaction(() => {
      const { changes } = call.db.run(
        'INSERT OR IGNORE INTO dislikes VALUES (?, ?, ?, ?)',
        hit_type,
        target_id,
        uid,
        call.now,
      );
      if (changes) count(call, kind, 'dislike', target_id);
    });
    return null;
  },

  'common/user_action/do_comment': (body, call) => {
    const { comment_type, target_id, floorid: floor_id, reply_id, content } = body;
    call.user();
    const kind = commentedKind(call, comment_type);
    // Handed to once rather than called here, so that a repeated request needn't write a second
    // comment.
    const make = () => {
      kind.comment(call, target_id);
      count(call, kind, 'comment', target_id);
      return addComment(call, { comment_type, target_id, floor_id, reply_id, content });
    };
    // A request_id that comes again with other words for the same place gives back the known id,
    // and changeComment puts in the new words.
    const { id, isNew } = once(call, 'comment', body.request_id, make, {
      terms: [comment_type, target_id, floor_id, reply_id],
      words: content,
      change: (known) => changeComment(call, known, content),
      isThere: (known) => standsThere(call.db, 'comments', known, content),
    });
    // The author of a resent or corrected comment has had these effects already.
    if (isNew) {
      kind.commented?.(call, target_id, id);
      did(call, 'comment', id);
    }
    // Reads the comment back, so the answer holds its text and mentions as they are delivered; if
    // no record is found, the id goes out alone.
    const [comment] = commentRecords(call, [id]);
    return { id: String(id), ...(comment && { at: comment.at, content: comment.content }) };
  },
};
