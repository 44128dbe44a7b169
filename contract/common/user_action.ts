import type { CommentReply } from '../community/article.ts';
import { id, operation, optionalId, requestId, text, word } from '../define.ts';

export const userAction = {
  'common/user_action/do_like': operation<null>()({ target_id: id, like_type: word }),
  'common/user_action/del_like': operation<null>()({ target_id: id, like_type: word }),
  'common/user_action/do_dislike': operation<null>()({ target_id: id, hit_type: text }),
  /** With the words as `get_comment` delivers them: mentions stand apart there. */
  'common/user_action/do_comment': operation<{ id: string } & Partial<Pick<CommentReply, 'at' | 'content'>>>()({
    comment_type: text,
    target_id: id,
    /** The floor that is answered; "0" begins a new one. */
    floorid: optionalId,
    /** The reply that is answered; "0" for the floor itself. */
    reply_id: optionalId,
    content: text,
    request_id: requestId,
  }),
};
