import type { members } from '../../contract/members/members.ts';
import type { HandlersOf } from '../call.ts';

export const membersHandlers: HandlersOf<typeof members> = {};
