import type { broadcast } from '../../contract/edu/broadcast.ts';
import type { HandlersOf } from '../call.ts';

export const broadcastHandlers: HandlersOf<typeof broadcast> = {};
