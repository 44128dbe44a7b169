import type { topic } from '../../contract/community/topic.ts';
import type { HandlersOf } from '../call.ts';

export const topicHandlers: HandlersOf<typeof topic> = {};
