import type { attention } from '../../contract/community/attention.ts';
import type { HandlersOf } from '../call.ts';

export const attentionHandlers: HandlersOf<typeof attention> = {};
