import { operation, optionalText, text } from '../define.ts';

export const userAction = {
  'common/user_action/do_like': operation<null>()({ target_id: text, like_type: text }),
  'common/user_action/del_like': operation<null>()({ target_id: text, like_type: text }),
  'common/user_action/do_comment': operation<{ id: string }>()({
    comment_type: text,
    target_id: text,
    /** The floor that is answered; "0" begins a new one. */
    floorid: optionalText,
    /** The reply that is answered; "0" for the floor itself. */
    reply_id: optionalText,
    content: text,
    /** A repeated request with the same id is answered with what the first one created. */
    request_id: optionalText,
  }),
};
