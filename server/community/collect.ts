import type { collect } from '../../contract/community/collect.ts';
import type { HandlersOf } from '../call.ts';

export const collectHandlers: HandlersOf<typeof collect> = {};
