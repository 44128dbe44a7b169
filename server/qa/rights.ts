import type { Call } from '../base/call.ts';
import type { Gate } from '../base/kinds.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';

/** SQL about question "q", its answer "a" and the viewer, who is ?1: the one rule of who may read what. */
const hasPaid = 'EXISTS (SELECT 1 FROM question_visits v WHERE v.question_id = q.id AND v.uid = ?1)';

/** Others may pay to read it: asker and answerer have agreed. */
export const isForSale = `(q.question_type = '1' AND q.is_visit = '1' AND a.is_visit = '1'
  AND q.status = '1' AND a.status = '1' AND q.deleted_at IS NULL AND a.deleted_at IS NULL)`;

/**
 * Answers to public questions are for everybody. One that was paid for is for its asker, its answerer and those who paid
 * to read it.
 */
export const isReadable = `(q.deleted_at IS NULL AND a.deleted_at IS NULL AND (a.uid = ?1
  OR a.status = '1' AND (q.uid = ?1 OR ${hasPaid} OR q.question_type = '0' AND q.status = '1')))`;

/** The question itself. A paid one is also there for whom its answer is for sale. */
export const isThere = `(q.deleted_at IS NULL AND (q.uid = ?1 OR ${hasPaid}
  OR q.status = '1' AND (q.question_type = '0' OR q.to_uid = ?1
    OR EXISTS (SELECT 1 FROM answers a WHERE a.question_id = q.id AND ${isForSale}))))`;

const gate =
  (from: string, condition: string): Gate =>
  (call, id) => {
    if (!call.db.get(`SELECT 1 FROM ${from} AND ${condition}`, viewerOf(call), id)) throw isClosed();
  };

const isClosed = () =>
  new Refusal(['内容不存在或不对你开放', '內容不存在或不對你開放', "This doesn't exist or isn't open to you"]);

export const seeQuestion = gate('questions q WHERE q.id = ?2', isThere);
const ofAnswer = 'answers a JOIN questions q ON q.id = question_id WHERE a.id = ?2';
export const seeAnswer = gate(ofAnswer, isReadable);
/** Only what is published takes comments. */
export const commentOnAnswer = gate(ofAnswer, `${isReadable} AND a.status = '1'`);

/** One likes a question or dislikes it, and keeps to it. */
export const reactOnce =
  (other: 'likes' | 'dislikes', column: 'like_type' | 'hit_type'): Gate =>
  (call, id) => {
    seeQuestion(call, id);
    const has = `SELECT 1 FROM ${other} WHERE ${column} = 'qa_question' AND target_id = ? AND uid = ?`;
    if (call.db.get(has, id, viewerOf(call)))
      throw new Refusal(['你已经表过态了', '你已經表過態了', 'You have already voted on this']);
  };

export const mayRead = ({ db }: Call, answerId: number, uid: number): boolean =>
  !!db.get(`SELECT 1 FROM ${ofAnswer} AND ${isReadable}`, uid, answerId);
