import type { topic } from '../../contract/community/topic.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const topicHandlers: HandlersOf<typeof topic> = {
  'community/topic/get': soon,
  'community/topic/my_topics': soon,
  'community/topic/vote': soon,
};
