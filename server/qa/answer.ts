/*
 * Lists, shows, publishes, changes and deletes answers. An edit passes the checks of question,
 * rights and content, and then goes to `publish` or `change`, depending on whether the user has an
 * answer there. Paid questions add rules: only the invited person answers and is paid for it,
 * buyers keep the words they paid for, and such an answer can't be deleted.
 */
import type { z } from 'zod';
import type { answer } from '../../contract/qa/answer.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { deleteOwn } from '../base/delete-own.ts';
import { once } from '../base/once.ts';
import { pageOf } from '../base/paging.ts';
import { isUnblocked } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { alreadyDone, expiredLogin, Refusal } from '../base/refusal.ts';
import { did } from '../base/rewards/deeds.ts';
import { rightsOf } from '../base/rights.ts';
import { userRow } from '../base/users.ts';
import { answerRecord, answerRows, listedAnswer } from './answers.ts';
import { isEmpty, withOwnPictures } from './pictures.ts';
import { type QuestionRow, questionRows } from './questions.ts';
import { isFinal, type RatingRow } from './ratings.ts';
import { isReadable } from './rights.ts';

type Edited = z.output<(typeof answer)['qa/answer/edit']['body']>;

/**
 * The id settles ties, so answers of the same second don't swap places between pages.
 */
const newest = 'a.added_at DESC, a.id DESC';
/**
 * Among equally liked answers the earlier one comes first.
 */
const mostLiked = 'a.likes DESC, a.added_at, a.id';

export const answerHandlers: HandlersOf<typeof answer> = {
  'qa/answer/search': (query, call) => {
    const { question_id, type } = query;
    // Without a question the list can only be the user's own answers, so somebody must be logged
    // in.
    const isOwn = type === '1' || !question_id;
    if (isOwn && !question_id) call.user();
    // A 0 for ?2 or ?3 switches off the filter by question or by author. Authors whom the viewer
    // has blocked vanish from questions of type '0' alone. It runs again for the count, which
    // covers the whole list and not just the page.
    const idsNow = () =>
      call.db
        .all<{ id: number }>(
          `SELECT a.id FROM answers a JOIN questions q ON q.id = question_id
           WHERE ${isReadable} AND (?2 = 0 OR question_id = ?2) AND (?3 = 0 OR a.uid = ?1)
             AND (question_type <> '0' OR ${isUnblocked('a.uid')})
           ORDER BY ${['1', '2'].includes(type) ? newest : mostLiked}`,
          viewerOf(call),
          question_id,
          isOwn ? 1 : 0,
        )
        .map(({ id }) => id);
    const rows = answerRows(call, pageOf(call, 'answers', query, idsNow));
    const recordOf = question_id ? listedAnswer : answerRecord;
    return new Envelope(
      rows.map((row) => recordOf(row, call)),
      { count: String(idsNow().length) },
    );
  },

  'qa/answer/detail': ({ id }, call) => {
    const [row] = answerRows(call, [id]);
    return row ? answerRecord(row, call) : null;
  },

  'qa/answer/edit': (edited, call) => {
    const [question] = questionRows(call, [edited.question_id]);
    if (!question) throw new Refusal(['问题不存在', '問題不存在', 'This question no longer exists']);
    refuseUnfit(call, question);
    if (isEmpty(edited.content)) throw new Refusal(['回答不能为空', '回答不能為空', 'Write something first']);
    // The id only says that an edit is meant: the row to change is question.own_answer. With an id
    // but no own answer, the words are published as a new one. The transaction keeps the old words
    // and the new ones from being stored one without the other.
    if (edited.id && question.own_answer) call.db.transaction(() => change(call, question, edited));
    else publish(call, question, edited);
    did(call, 'answer', edited.question_id);
    return null;
  },

  'qa/answer/do_delete': ({ id }, call) => {
    // Asks about the question's type and not about the owner, which is left to deleteOwn. An
    // unknown id passes here too.
    const isPaid = call.db.get(
      `SELECT 1 FROM answers a JOIN questions q ON q.id = question_id WHERE a.id = ? AND question_type = '1'`,
      Number(id),
    );
    if (isPaid) throw new Refusal(['付费回答不能删除', '付費回答不能刪除', "A paid answer can't be deleted"]);
    return deleteOwn(call, 'answers', id);
  },
};

/**
 * The right comes before the invitation: whoever lacks both hears about the right.
 */
function refuseUnfit(call: Call, { question_type, to_uid }: QuestionRow): void {
  const user = userRow(call.db, call.user());
  if (!user) throw expiredLogin();
  const { create_paid_qa, create_public_qa } = rightsOf(user);
  const isPaid = question_type === '1';
  if (!(isPaid ? create_paid_qa : create_public_qa)) {
    throw new Refusal(['你还没有回答的权限', '你還沒有回答的權限', "You can't answer this kind of question yet"]);
  }
  if (isPaid && to_uid !== user.uid) {
    throw new Refusal(['只有受邀的人可以回答', '只有受邀的人可以回答', 'Only the invited person can answer this']);
  }
}

/**
 * Whatever isn't '1' is stored as '0'. The same form serves for comparing in `once`.
 */
const saidIn = ({ content, is_visit }: Edited) => ({ content, is_visit: is_visit === '1' ? '1' : '0' });

/** Everybody has one answer to a question. That to a paid one earns its coins. */
function publish(call: Call, question: QuestionRow, edited: Edited): void {
  const { db, now } = call;
  const { id: question_id, price, question_type } = question;
  // Insert and payment stand together in what `once` is given to run. The payment's id is made
  // from the question, as in "answer to 12", so it stays the same whichever request brings the
  // answer. A price of 0 pays nothing.
  const make = () => {
    if (question.own_answer) return knownAnswer(call, question.own_answer, edited);
    const said = saidIn({ ...edited, content: withOwnPictures(call, edited.content) });
    const id = db.insert('answers', { ...said, question_id, uid: call.user(), added_at: now });
    const payment = {
      coins: price,
      reason: 'answer',
      subject: question_id,
      requestId: `answer to ${question_id}`,
    } as const;
    if (question_type === '1' && price) pay(db, now, { to: call.user(), ...payment });
    return id;
  };
  // The words are compared as they were sent, before withOwnPictures has worked on them. An
  // earlier id counts as there only while it is the user's own answer to this question.
  once(call, 'answer', edited.request_id, make, {
    words: saidIn(edited),
    change: () => change(call, question, edited),
    isThere: (id) => id === question.own_answer,
  });
}

/** Another phone has answered meanwhile: its words mustn't give way to those of somebody who doesn't know them. */
function knownAnswer(call: Call, id: number, { content }: Edited): number {
  // The new content is treated as an edit of the known one before comparing. If both agree, the
  // existing id is returned and nothing is written; otherwise the user has to merge the two.
  const known = call.db.get<{ content: string }>('SELECT content FROM answers WHERE id = ?', id)?.content;
  if (known === withOwnPictures(call, content, known)) return id;
  throw alreadyDone([
    '你已经回答过这个问题。请把两段回答整理好再发布',
    '你已經回答過這個問題。請把兩段回答整理好再發布',
    "You've already answered this question. Make one answer of both, then publish it",
  ]);
}

function change(call: Call, question: QuestionRow, edited: Edited): void {
  // Read before the update, because it holds the old words that buyers may have to keep.
  const before = call.db.get<{ id: number; content: string }>(
    'SELECT id, content FROM answers WHERE id = ?',
    question.own_answer,
  );
  // The answer has gone since the question was read: nothing is changed, and nothing refused.
  if (!before) return;
  refuseRated(call, before.id);
  const said = saidIn({ ...edited, content: withOwnPictures(call, edited.content, before.content) });
  // A change of is_visit alone leaves the kept words as they are.
  if (question.question_type === '1' && before.content !== said.content) keepPaidWords(call, question.id, before);
  call.db.update('answers', before.id, said);
}

/** Whoever has paid for an answer goes on reading what he paid for, below the new words. */
function keepPaidWords({ db }: Call, questionId: number, { id, content }: { id: number; content: string }): void {
  // Only empty places are filled. When A becomes B and then C, first_content stays A. A visit
  // filled at the first change keeps A too, while one still empty at the second gets B.
  db.run(`UPDATE answers SET first_content = ? WHERE id = ? AND first_content = ''`, content, id);
  db.run(`UPDATE question_visits SET content = ? WHERE question_id = ? AND content = ''`, content, questionId);
}

/**
 * An answer without a rating, or with one that isn't final yet, may still change.
 */
function refuseRated({ db, now }: Call, id: number): void {
  const rating = db.get<RatingRow>('SELECT * FROM answer_ratings WHERE answer_id = ?', id);
  if (rating && isFinal(rating, now)) {
    throw new Refusal([
      '提问者已完成评价，回答不能再修改',
      '提問者已完成評價，回答不能再修改',
      "The asker has rated this answer, so it can't be changed anymore",
    ]);
  }
}
