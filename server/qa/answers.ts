/*
 * Reads answers from the database and turns them into the records that the client gets. answerRows
 * selects only what the viewer may read and fetches the asker, the rating and the counts in the
 * same query, so the mapping works from one row. answerRecord builds the full record, and
 * listedAnswer adjusts it so that a public answer's pictures leave its text. The SQL pieces here
 * count on the viewer being bound as ?1.
 */
import type { QaAnswer } from '../../contract/qa/answer.ts';
import type { Call } from '../base/call.ts';
import { inOrder } from '../base/paging.ts';
import { isFollowed, type PersonRow, personColumns } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { picturesIn, withoutPictures } from './pictures.ts';
import { isHidden } from './questions.ts';
import { isFinal, type RatingRow } from './ratings.ts';
import { isReadable } from './rights.ts';

/**
 * One row of the query below. The answerer's columns lie flat in it, while asked and rating are
 * JSON text that has to be parsed before use.
 */
interface AnswerRow extends PersonRow {
  id: number;
  question_id: number;
  content: string;
  paidContent: string;
  is_visit: '0' | '1';
  status: '0' | '1';
  likes: number;
  replies: number;
  added_at: number;
  isFollowed: number;
  question_type: '0' | '1';
  title: string;
  views: number;
  answers: number;
  /** Who asked, and how. */
  asked: string;
  rating: string | null;
}

/** SQL: what the answer "a" said when the viewer, who is ?1, paid for it; "" while it has never changed. */
export const paidContent = `CASE WHEN q.uid = ?1 THEN a.first_content
  ELSE IFNULL((SELECT v.content FROM question_visits v WHERE v.question_id = q.id AND v.uid = ?1), '') END`;

/**
 * Leaves the field out when no earlier text is kept or when it equals the present one: paid for
 * "A" and now "B" gives { paid_content: "A" }, paid for "B" and now "B" gives {}.
 */
export const paidWords = (answer: { content: string; paidContent: string }): { paid_content?: string } =>
  ['', answer.content].includes(answer.paidContent) ? {} : { paid_content: answer.paidContent };

/**
 * Needs the aliases a, q and u of the query. The asker comes as nested JSON because his nickname
 * and avatar would otherwise collide with those of the answerer.
 */
const columns = `a.*, ${paidContent} AS paidContent, ${personColumns},
  (SELECT json_object('is_changed', is_changed, 'rated_at', rated_at) FROM answer_ratings WHERE answer_id = a.id) AS rating,
  q.question_type, q.title, q.views,
  (SELECT COUNT(*) FROM answers o WHERE o.question_id = q.id AND o.deleted_at IS NULL AND o.status = '1') AS answers,
  ${isFollowed('a.uid')} AS isFollowed,
  (SELECT json_object('uid', w.uid, 'nickname', w.nickname, 'avatar', w.avatar, 'avatar_frame', w.avatar_frame,
     'is_anonymous', q.is_anonymous) FROM users w WHERE w.uid = q.uid) AS asked`;

/** The answers of these ids that the viewer may read, in this order. */
export function answerRows(call: Call, ids: readonly number[]): AnswerRow[] {
  const rows = call.db.all<AnswerRow>(
    `SELECT ${columns} FROM answers a JOIN questions q ON q.id = question_id JOIN users u ON u.uid = a.uid
     WHERE a.id IN (SELECT value FROM json_each(?2)) AND ${isReadable}`,
    viewerOf(call),
    JSON.stringify(ids),
  );
  // The IN condition promises no order, so the rows are put back into that of the ids.
  return inOrder(ids, rows, ({ id }) => id);
}

/**
 * is_final depends on call.now as well as on the stored rating, so the same row can give another
 * value later.
 */
export const answerRecord = (row: AnswerRow, call: Call): QaAnswer => ({
  id: String(row.id),
  question_id: String(row.question_id),
  uid: String(row.uid),
  content: row.content,
  ...paidWords(row),
  img: [],
  status: row.status,
  is_visit: row.is_visit,
  is_final: row.rating && isFinal(JSON.parse(row.rating) as RatingRow, call.now) ? '1' : '0',
  like_count: row.likes,
  reply_count: row.replies,
  create_time: row.added_at,
  comment_time: row.added_at,
  nickname: row.nickname,
  mzqheadimg: row.avatar,
  avatar_frame: row.avatar_frame,
  answer_nickname: row.nickname,
  answer_mzqheadimg: row.avatar,
  answer_avatar_frame: row.avatar_frame,
  answer_level: row.exp_level,
  answer_attention: row.isFollowed ? '1' : '0',
  question: { content: row.title, pv: row.views, answer_count: row.answers },
  question_user: { question_content: row.title, question_type: row.question_type, ...askerOf(row, call) },
  title: row.title,
  // Whoever gets the link of a paid answer learns what it costs to read.
  share_url: `${call.origin}/#/qa/${row.question_type === '1' ? `sit-question/${row.question_id}` : `answer-detail/${row.id}`}`,
});

/** Under a public question the pictures stand in a row of their own. */
export const listedAnswer = (row: AnswerRow, call: Call): QaAnswer => ({
  ...answerRecord(row, call),
  ...(row.question_type === '0' && { content: withoutPictures(row.content), img: picturesIn(row.content) }),
});

/**
 * A hidden asker gives empty strings instead of missing fields, so the record keeps its shape.
 */
function askerOf({ asked }: AnswerRow, call: Call) {
  const asker = JSON.parse(asked) as PersonRow & { is_anonymous: '0' | '1' };
  if (isHidden(asker, call)) return { nickname: '', mzqheadimg: '', avatar_frame: '' };
  return { nickname: asker.nickname, mzqheadimg: asker.avatar, avatar_frame: asker.avatar_frame };
}
