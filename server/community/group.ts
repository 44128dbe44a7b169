import type { group } from '../../contract/community/group.ts';
import type { HandlersOf } from '../call.ts';

export const groupHandlers: HandlersOf<typeof group> = {};
