import type { members } from '../../contract/members/members.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const membersHandlers: HandlersOf<typeof members> = {
  'members/members/get': soon,
  'members/members/recommend_u': soon,
};
