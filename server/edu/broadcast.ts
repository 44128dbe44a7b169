import type { broadcast } from '../../contract/edu/broadcast.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const broadcastHandlers: HandlersOf<typeof broadcast> = {
  'edu/broadcast/getColumn': soon,
};
