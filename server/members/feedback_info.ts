import type { feedbackInfo } from '../../contract/members/feedback_info.ts';
import type { HandlersOf } from '../call.ts';
import { Refusal } from '../refusal.ts';

export const feedbackInfoHandlers: HandlersOf<typeof feedbackInfo> = {
  'members/feedback_info/insert': ({ type, content, attachments, target_category, target, target_id }, call) => {
    const uid = call.user();
    if (!content.trim() && !target_category) {
      throw new Refusal(['请填写内容', '請填寫內容', 'Please write what it is about']);
    }
    call.db.insert('feedback', {
      uid,
      type,
      content: content.trim(),
      attachments: JSON.stringify(attachments),
      target_category,
      target,
      target_id,
      sent_at: call.now,
    });
    return null;
  },
};
