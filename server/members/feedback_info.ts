import type { feedbackInfo } from '../../contract/members/feedback_info.ts';
import type { HandlersOf } from '../call.ts';

export const feedbackInfoHandlers: HandlersOf<typeof feedbackInfo> = {};
