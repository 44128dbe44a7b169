import type { group } from '../../contract/community/group.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const groupHandlers: HandlersOf<typeof group> = {
  'community/group/get': soon,
  'community/group/recommend_group': soon,
};
