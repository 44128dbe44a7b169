import { z } from 'zod';
import { operation, optionalText, requestId, text, whole } from '../define.ts';

export interface FeedbackAttachment {
  url: string;
  filename: string;
  extname: string;
}

const attachment = z.object({ url: text, filename: text, extname: text });

export const feedbackInfo = {
  'members/feedback_info/insert': operation<null>()({
    aaa: whole,
    zzz: whole,
    /** 1 suggestion, 2 complaint, 3 message, 4 report. */
    type: whole,
    content: text,
    attachments: z.array(attachment).max(50).default([]),
    target_category: optionalText,
    /** Kind of the reported thing: "1" a post, "2" a news article, "3" a question, "4" a user. */
    target: optionalText,
    target_id: optionalText,
    request_id: requestId,
  }),
};
