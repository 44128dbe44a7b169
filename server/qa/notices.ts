import type { Call } from '../base/call.ts';
import { notify } from '../base/notices.ts';
import { mayRead } from './rights.ts';

/** Tells those whom a comment on an answer names, if the answer is open to them. */
export function noticeNamed(call: Call, answer_id: number, comment_id: number): void {
  const named = call.db.all<{ uid: number }>(
    `SELECT uid FROM mentions WHERE kind = 'comment' AND target_id = ?`,
    comment_id,
  );
  for (const { uid } of named) {
    if (mayRead(call, answer_id, uid))
      notify(call, { type: 'qa_comment_at', to: uid, from: call.user(), answer_id, comment_id });
  }
}
