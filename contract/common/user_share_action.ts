import { id, operation, optionalText, text } from '../define.ts';

export const userShareAction = {
  'common/user_share_action/user_share_log': operation<null>()({
    moulde: text,
    group_id: optionalText,
    content_type: optionalText,
    type: text,
    target_id: id,
  }),
};
