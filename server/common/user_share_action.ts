import type { userShareAction } from '../../contract/common/user_share_action.ts';
import type { HandlersOf } from '../call.ts';

export const userShareActionHandlers: HandlersOf<typeof userShareAction> = {};
