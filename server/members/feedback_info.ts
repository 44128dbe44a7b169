/*
 * Checks a user's feedback and stores it as one row, handing the insert to `once` under the
 * request id so that a repeated request can be told from a new one.
 */
import type { feedbackInfo } from '../../contract/members/feedback_info.ts';
import type { HandlersOf } from '../base/call.ts';
import { refuseUnseen } from '../base/kinds.ts';
import { once } from '../base/once.ts';
import { Refusal } from '../base/refusal.ts';

export const feedbackInfoHandlers: HandlersOf<typeof feedbackInfo> = {
  'members/feedback_info/insert': (body, call) => {
    const uid = call.user();
    const { type, content, attachments, target_category, target, target_id } = body;
    // Text of nothing but spaces counts as empty, and passes only with a target_category.
    if (!content.trim() && !target_category) {
      throw new Refusal(['请填写内容', '請填寫內容', 'Please write something']);
    }
    const words = { type, content: content.trim(), attachments: JSON.stringify(attachments) };
    const feedback = { uid, ...words, target_category, target, target_id };
    const make = () => {
      refuseUnseen(call, target, Number(target_id));
      return call.db.insert('feedback', { ...feedback, sent_at: call.now });
    };
    // `sent_at` stays out of the terms: a repeat comes later but asks for the same.
    once(call, 'feedback', body.request_id, make, { terms: feedback });
    return null;
  },
};
