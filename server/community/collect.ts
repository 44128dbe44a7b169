import type { collect } from '../../contract/community/collect.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const collectHandlers: HandlersOf<typeof collect> = {
  'community/collect/do_collect': soon,
  'community/collect/del_collect': soon,
};
