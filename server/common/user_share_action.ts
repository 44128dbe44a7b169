import type { userShareAction } from '../../contract/common/user_share_action.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const userShareActionHandlers: HandlersOf<typeof userShareAction> = {
  'common/user_share_action/user_share_log': soon,
};
