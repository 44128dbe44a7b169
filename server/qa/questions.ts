/*
 * Loads questions for one viewer and shapes them into the records the client gets. questionRows
 * joins the rows with their asker and with facts about the viewer, and the SQL rule isThere drops
 * what he may not see. questionRecord then turns one row into a record, with ratingOf for the
 * asker's verdict and askerOf for the asker. Both steps need the same call: own_answer is worked
 * out in SQL for its viewer, and isHidden compares with that viewer again.
 */
import type { QaAnswerRate, QaQuestion } from '../../contract/qa/question.ts';
import type { Call } from '../base/call.ts';
import { inOrder } from '../base/paging.ts';
import { type PersonRow, personColumns } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { shownTitles } from '../base/rewards/titles.ts';
import { isFinal, type RatingRow } from './ratings.ts';
import { isThere } from './rights.ts';

export interface QuestionRow extends PersonRow {
  id: number;
  uid: number;
  question_type: '0' | '1';
  to_uid: number | null;
  title: string;
  description: string;
  is_anonymous: '0' | '1';
  is_visit: '0' | '1';
  price: number;
  status: '0' | '1';
  views: number;
  likes: number;
  dislikes: number;
  added_at: number;
  answers: number;
  /**
   * The viewer's own answer counts here whatever its status, while answers counts those of status
   * '1', so this can be set with answers still at 0.
   */
  own_answer: number | null;
  /**
   * JSON text built by SQLite, or null when there is no rating; it has to be parsed before use.
   */
  rating: string | null;
  is_expert_gone: number;
}

/**
 * A query that takes these columns must call the question q and bind the viewer as ?1.
 */
const columns = `q.*, ${personColumns},
  (SELECT COUNT(*) FROM answers a WHERE a.question_id = q.id AND a.deleted_at IS NULL AND a.status = '1') AS answers,
  (SELECT a.id FROM answers a WHERE a.question_id = q.id AND a.deleted_at IS NULL AND a.uid = ?1) AS own_answer,
  (SELECT json_object('is_satisfied', is_satisfied, 'score', score, 'comment', comment, 'is_changed', is_changed,
     'rated_at', rated_at) FROM answer_ratings r JOIN answers a ON a.id = r.answer_id
   WHERE a.question_id = q.id AND a.deleted_at IS NULL) AS rating,
  EXISTS (SELECT 1 FROM users e WHERE e.uid = q.to_uid AND e.closed_at IS NOT NULL) AS is_expert_gone`;

/** The questions of these ids that are there for the viewer, in this order. */
export function questionRows(call: Call, ids: readonly number[]): QuestionRow[] {
  // The ids travel as one JSON array, so the statement text is the same for one id or fifty.
  const rows = call.db.all<QuestionRow>(
    `SELECT ${columns} FROM questions q JOIN users u USING (uid)
     WHERE q.id IN (SELECT value FROM json_each(?2)) AND ${isThere}`,
    viewerOf(call),
    JSON.stringify(ids),
  );
  return inOrder(ids, rows, ({ id }) => id);
}

/** Nobody else learns who asked anonymously. */
export const isHidden = ({ is_anonymous, uid }: Pick<QuestionRow, 'is_anonymous' | 'uid'>, call: Call): boolean =>
  is_anonymous === '1' && uid !== call.viewer;

export function questionRecord(row: QuestionRow, call: Call): QaQuestion {
  // Spreading 0 adds nothing, so is_expert_gone is absent unless the expert's account is closed.
  // Without an own answer, answer_id is '0'.
  return {
    id: String(row.id),
    content: row.title,
    description: row.description,
    type: row.question_type,
    status: row.status,
    is_anonymous: row.is_anonymous,
    is_answer: row.own_answer ? '1' : '0',
    answer_id: String(row.own_answer ?? 0),
    dianquan: String(row.price),
    pv: row.views,
    answer_count: row.answers,
    create_time: row.added_at,
    answer_rate: ratingOf(row, call),
    invited_uid: String(row.to_uid ?? ''),
    ...(row.is_expert_gone && { is_expert_gone: '1' as const }),
    ...askerOf(row, call),
  };
}

function ratingOf({ rating }: QuestionRow, { now }: Call): QaAnswerRate[] {
  if (!rating) return [];
  const row = JSON.parse(rating) as RatingRow;
  const { is_satisfied, score, comment } = row;
  // Status '1' means the rating can't change any more: it was changed once, or is at least seven
  // days old, the seventh day's last moment included.
  return [{ is_satisfied, score, comment, status: isFinal(row, now) ? '1' : '0' }];
}

function askerOf(row: QuestionRow, call: Call) {
  // The uid is blanked with the name, and user_info is left out, since level and titles could give
  // the asker away.
  if (isHidden(row, call))
    return { uid: '', ask_nickname: '', ask_mzqheadimg: '', ask_avatar_frame: '', question_avatar_frame: '' };
  const { uid, nickname, avatar, avatar_frame, exp_level } = row;
  return {
    uid: String(uid),
    ask_nickname: nickname,
    ask_mzqheadimg: avatar,
    ask_avatar_frame: avatar_frame,
    question_avatar_frame: avatar_frame,
    user_info: {
      nickname,
      mzqheadimg: avatar,
      avatar_frame,
      level: exp_level,
      user_title: shownTitles(call, uid),
    },
  };
}
