import type { feedbackInfo } from '../../contract/members/feedback_info.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const feedbackInfoHandlers: HandlersOf<typeof feedbackInfo> = {
  'members/feedback_info/insert': soon,
};
