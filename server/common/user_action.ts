import type { userAction } from '../../contract/common/user_action.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const userActionHandlers: HandlersOf<typeof userAction> = {
  'common/user_action/do_like': soon,
  'common/user_action/del_like': soon,
  'common/user_action/do_comment': soon,
};
