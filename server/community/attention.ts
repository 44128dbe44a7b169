import type { attention } from '../../contract/community/attention.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const attentionHandlers: HandlersOf<typeof attention> = {
  'community/attention/do_attention': soon,
  'community/attention/del_attention': soon,
  'community/attention/get_attention': soon,
};
