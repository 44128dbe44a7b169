import type { QaAnswererRate } from '../../contract/qa/answer_rate.ts';
import type { Call } from '../base/call.ts';
import { day } from '../base/durations.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';

export interface RatingRow {
  is_satisfied: '0' | '1';
  score: number;
  comment: string;
  is_changed: number;
  rated_at: number;
}

const changeableFor = 7 * day;

/** After one change, or a week, a rating stays as it is, and so does the answer. */
export const isFinal = ({ is_changed, rated_at }: Pick<RatingRow, 'is_changed' | 'rated_at'>, now: number): boolean =>
  !!is_changed || rated_at <= now - changeableFor;

interface ShownRating extends RatingRow, PersonRow {
  id: number;
  is_anonymous: string;
}

/**
 * What askers say of somebody's answers, the latest first; -1 gives all. Unnamed ones stay when the reader blocks their
 * asker: he would learn who it was.
 */
export const ratingsOf = (call: Call, uid: number, most = -1): QaAnswererRate[] =>
  call.db
    .all<ShownRating>(
      `SELECT r.*, a.id, q.is_anonymous, ${personColumns}
       FROM answer_ratings r JOIN answers a ON a.id = answer_id JOIN questions q ON q.id = question_id
         JOIN users u ON u.uid = q.uid
       WHERE a.uid = ?2 AND a.deleted_at IS NULL AND (q.is_anonymous = '1' OR ${isUnblocked('q.uid')})
       ORDER BY rated_at DESC, a.id DESC LIMIT ?3`,
      viewerOf(call),
      uid,
      most,
    )
    .map((row) => {
      const isNamed = row.is_anonymous !== '1' || row.uid === call.viewer;
      return {
        id: String(row.id),
        nickname: isNamed ? row.nickname : '',
        mzqheadimg: isNamed ? row.avatar : '',
        avatar_frame: isNamed ? row.avatar_frame : '',
        ...(isNamed && { user: personOf(row) }),
        score: row.score,
        create_time: row.rated_at,
        comment: row.comment,
      };
    });
