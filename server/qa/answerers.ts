/*
 * Reads users as answerers, with their price, number of paid answers and average score, and makes
 * the client's record of them. One SELECT serves both the single lookup and the list: each adds
 * its conditions and the GROUP BY that the count and the average need.
 */
import type { QaAnswererConfig } from '../../contract/qa/set_config.ts';
import type { Call } from '../base/call.ts';
import { isUnblocked, type PersonRow, personColumns } from '../base/people.ts';
import { type Entitled, rightsOf } from '../base/rights.ts';
import { tagsIn } from './labels.ts';
import { ratingsOf } from './ratings.ts';

/**
 * A user who has never set anything up has a row too, with empty content, '[]' as tags and a price
 * of 0. Only the score is null, when there are no ratings.
 */
export interface AnswererRow extends PersonRow, Entitled {
  content: string;
  tags: string;
  is_charge: '0' | '1';
  price: number;
  consultations: number;
  score: number | null;
}

/**
 * Limits the ratings listed in a record; the score is the average of them all.
 */
const latestRatings = 5;

/** Everybody "u" as answerer; consultations are paid questions that he has answered. */
const answerers = `SELECT ${personColumns}, u.is_creator, u.creator_level, COALESCE(o.content, '') AS content, COALESCE(o.tags, '[]') AS tags,
    COALESCE(o.is_charge, '0') AS is_charge, COALESCE(o.price, 0) AS price,
    COUNT(a.id) AS consultations, AVG(r.score) AS score
  FROM users u LEFT JOIN answerers o USING (uid)
    LEFT JOIN (SELECT a.id, a.uid FROM answers a JOIN questions q ON q.id = question_id
      WHERE q.question_type = '1' AND a.deleted_at IS NULL) a ON a.uid = u.uid
    LEFT JOIN answer_ratings r ON r.answer_id = a.id
  WHERE u.closed_at IS NULL`;

/**
 * Gives undefined for a closed account as for an unknown one.
 */
export const answererRow = ({ db }: Pick<Call, 'db'>, uid: number): AnswererRow | undefined =>
  db.get<AnswererRow>(`${answerers} AND u.uid = ? GROUP BY u.uid`, uid);

/** All who take paid questions, the busiest first; without the viewer and those whom he has blocked. */
export const answererRows = ({ db, viewer = 0 }: Call): AnswererRow[] =>
  db
    .all<AnswererRow>(
      `${answerers} AND u.uid <> ?1 AND ${isUnblocked('u.uid')}
       GROUP BY u.uid ORDER BY COUNT(a.id) DESC, u.uid`,
      viewer,
    )
    .filter(takesPaid);

/**
 * The right alone decides. Somebody who takes paid questions may still charge nothing for them.
 */
export const takesPaid = (row: Entitled): boolean => rightsOf(row).create_paid_qa;

/** Gold coins that a question to him costs others. */
export const priceOf = (row: AnswererRow): number => (takesPaid(row) && row.is_charge === '1' ? row.price : 0);

export const tagsOf = ({ tags }: AnswererRow) => JSON.parse(tags) as string[];
/**
 * One decimal: 4.26 becomes 42.6, then 43, then 4.3. Without ratings it is 0.
 */
export const scoreOf = ({ score }: AnswererRow): number => Math.round((score ?? 0) * 10) / 10;

/**
 * The owner sees the price he has stored even while he doesn't charge. With 50 stored and
 * is_charge '0', he gets 50 and others get 0. Without the right to paid questions it is 0 for him
 * as well.
 */
export function answererRecord(row: AnswererRow, call: Call): QaAnswererConfig {
  const isOwn = row.uid === call.viewer;
  return {
    id: String(row.uid),
    uid: String(row.uid),
    nickname: row.nickname,
    mzqheadimg: row.avatar,
    avatar_frame: row.avatar_frame,
    level: row.exp_level,
    content: row.content,
    tag: tagsIn(call.language, tagsOf(row)),
    is_charge: takesPaid(row) ? row.is_charge : '0',
    dianquan: isOwn && takesPaid(row) ? row.price : priceOf(row),
    rate_score: scoreOf(row),
    rate_data: ratingsOf(call, row.uid, latestRatings),
    consult_count: row.consultations,
    status: takesPaid(row) ? '1' : '0',
  };
}
