import type { userAction } from '../../contract/common/user_action.ts';
import type { HandlersOf } from '../call.ts';

export const userActionHandlers: HandlersOf<typeof userAction> = {};
