import type { question } from '../../contract/qa/question.ts';
import type { HandlersOf } from '../base/call.ts';
import { deleteOwn } from '../base/delete-own.ts';
import { inOrder } from '../base/paging.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { suggestions } from '../base/suggestions.ts';

const suggestedAnswerers = 5;

export const questionHandlers: HandlersOf<typeof question> = {
  'qa/question/do_delete': ({ id }, call) => deleteOwn(call, 'questions', id),

  'qa/question/recommend_answer_c': ({ status }, call) => {
    const answerers = call.db.all<PersonRow & { answers: number; stars: number | null }>(
      `SELECT ${personColumns}, COUNT(a.id) AS answers, AVG(a.stars) AS stars FROM answers a JOIN users u USING (uid)
       WHERE a.deleted_at IS NULL AND u.closed_at IS NULL AND u.uid <> ?1
         AND NOT EXISTS (SELECT 1 FROM follows f WHERE f.uid = ?1 AND f.followed_uid = u.uid)
         AND NOT EXISTS (SELECT 1 FROM blocks b WHERE b.uid = ?1 AND b.blocked_uid = u.uid)
       GROUP BY u.uid ORDER BY COUNT(a.id) DESC, u.uid`,
      viewerOf(call),
    );
    const ids = answerers.map(({ uid }) => uid);
    const chosen = suggestions(call, 'answerer', ids, suggestedAnswerers, status === '1');
    return inOrder(chosen, answerers, ({ uid }) => uid).map((user) => ({
      ...personOf(user),
      consult_count: String(user.answers),
      rate_score: (user.stars ?? 5).toFixed(1),
    }));
  },
};
