import type { userTitle } from '../../contract/achievement/user_title.ts';
import type { HandlersOf } from '../call.ts';

export const userTitleHandlers: HandlersOf<typeof userTitle> = {};
