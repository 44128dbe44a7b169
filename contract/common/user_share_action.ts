import { id, operation, word } from '../define.ts';

export const userShareAction = {
  'common/user_share_action/user_share_log': operation<null>()({
    moulde: word,
    group_id: word.default(''),
    content_type: word.default(''),
    type: word,
    target_id: id,
  }),
};
