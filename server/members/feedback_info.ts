import type { feedbackInfo } from '../../contract/members/feedback_info.ts';
import type { HandlersOf } from '../base/call.ts';
import { refuseUnseen } from '../base/kinds.ts';
import { once } from '../base/once.ts';
import { Refusal } from '../base/refusal.ts';

export const feedbackInfoHandlers: HandlersOf<typeof feedbackInfo> = {
  'members/feedback_info/insert': (body, call) => {
    const uid = call.user();
    const { type, content, attachments, target_category, target, target_id } = body;
    if (!content.trim() && !target_category) {
      throw new Refusal(['请填写内容', '請填寫內容', 'Please write something']);
    }
    const feedback = { uid, type, content: content.trim(), attachments: JSON.stringify(attachments) };
    const row = { ...feedback, target_category, target, target_id, sent_at: call.now };
    const make = () => {
      refuseUnseen(call, target, Number(target_id));
      return call.db.insert('feedback', row);
    };
    once(call, 'feedback', body.request_id, make, {
      words: feedback,
      change: (known) => call.db.update('feedback', known, row),
    });
    return null;
  },
};
