/*
 * Sells a look at the answer to somebody else's paid question, and lists such answers. The answers
 * come from the shared SELECT paidAnswers, which also works out whether the viewer may read one
 * (isOpen) and whether it can be bought (isForSale); the questions come from questionRows, with
 * its own check of what is there for him. Buying adds a row to question_visits, and that row is
 * what makes isReadable true for the buyer from then on. The searches hand their condition to
 * listed, which picks the ids first and then loads what a page shows.
 */
import type { QaSitItem, QaSitQuestion, visit } from '../../contract/qa/visit.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { refuseOtherPrice } from '../base/coins/seen-price.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isUnblocked, type PersonRow, personColumns } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { refuseWrongPassword } from '../base/sign-in/own-password.ts';
import { escaped } from '../base/texts.ts';
import { answererRow, priceOf, takesPaid } from './answerers.ts';
import { paidContent, paidWords } from './answers.ts';
import { isHidden, type QuestionRow, questionRows } from './questions.ts';
import { isForSale, isReadable } from './rights.ts';

/** The answer "a" to a paid question, with who gave it and what the viewer has to do with it. */
interface PaidAnswer extends PersonRow {
  id: number;
  question_id: number;
  content: string;
  paidContent: string;
  added_at: number;
  visits: number;
  /**
   * What this viewer paid, null if he has no visit; the asker and the answerer can read without
   * one.
   */
  paid: number | null;
  /**
   * SQLite gives 1 or 0 here, not a boolean, so it is turned into '1' or '0' before it goes out.
   */
  isOpen: number;
  isForSale: number;
}

/**
 * The content is selected even when isOpen is 0, so whoever uses these rows must look at isOpen
 * before passing it on. The text ends inside its WHERE, for callers to add conditions with AND,
 * and ?1 must be the viewer. It doesn't check whether the question is deleted; questionRows does
 * that.
 */
const paidAnswers = `SELECT a.id, a.question_id, a.content, ${paidContent} AS paidContent, a.added_at, ${personColumns},
    (SELECT COUNT(*) FROM question_visits WHERE question_id = q.id) AS visits,
    (SELECT coins FROM question_visits WHERE question_id = q.id AND uid = ?1) AS paid,
    ${isReadable} AS isOpen, ${isForSale} AS isForSale
  FROM answers a JOIN questions q ON q.id = question_id JOIN users u ON u.uid = a.uid
  WHERE question_type = '1' AND a.deleted_at IS NULL`;

/** A tenth of what the asker has paid. */
const sitInPrice = ({ price }: Pick<QuestionRow, 'price'>): number => Math.max(1, price / 10);

/**
 * Undefined when the question is unknown, isn't a paid one or has no answer left.
 */
const answerTo = (call: Call, questionId: number): PaidAnswer | undefined =>
  call.db.get<PaidAnswer>(`${paidAnswers} AND q.id = ?2`, viewerOf(call), questionId);

export const visitHandlers: HandlersOf<typeof visit> = {
  'qa/visit/add': async ({ question_id, password, dianquan }, call) => {
    const uid = call.user();
    // The one wait comes first. What follows runs without a pause, so no other request in this
    // process can come between reading the answer's state and paying for it.
    await refuseWrongPassword(call, password);
    const [question] = questionRows(call, [question_id]);
    const answer = answerTo(call, question_id);
    // This must come before the sale check: for somebody who has paid, the answer is usually still
    // for sale, and he would be charged again. The asker and the answerer end here too, at no
    // cost.
    if (answer?.isOpen) return null;
    if (!question || !answer?.isForSale) {
      throw new Refusal(['这个回答不开放旁听', '這個回答不開放旁聽', "This answer can't be unlocked"]);
    }
    // Worked out from the question, and this is the sum that is paid, not the one in the request.
    // A question of 200 coins costs 20 to read, one of 5 costs the minimum of 1.
    const coins = sitInPrice(question);
    refuseOtherPrice(dianquan, coins);
    const payment = { from: uid, to: answer.uid, coins, reason: 'sit_in', subject: question_id } as const;
    // Payment and visit share one transaction, so that nobody pays without getting access or gets
    // access without paying.
    call.db.transaction(() => {
      // The request id is made from the question alone, so a second try for the same question
      // carries the same id.
      pay(call.db, call.now, { ...payment, requestId: `sit-in ${question_id}` });
      call.db.run(
        'INSERT OR IGNORE INTO question_visits (question_id, uid, coins, visited_at) VALUES (?, ?, ?, ?)',
        question_id,
        uid,
        coins,
        call.now,
      );
    });
    return null;
  },

  'qa/visit/detail': ({ question_id }, call) => {
    const [question] = questionRows(call, [question_id]);
    const answer = answerTo(call, question_id);
    // An answer that can be bought but not yet read still gets a reply, just without its text.
    if (!question || !answer || !(answer.isOpen || answer.isForSale)) return null;
    // With isOpen at 0 the spread adds nothing, and the answer field is missing altogether.
    return {
      ...questionOf(question, call),
      question_visit: answer.visits,
      answer_uid: String(answer.uid),
      answer_nickname: answer.nickname,
      ...(answer.isOpen && { answer: openAnswer(answer, call) }),
    };
  },

  'qa/visit/search': (query, call) => listed(call, query, `${isForSale} AND ${isUnblocked('a.uid')}`),

  'qa/visit/search_buy': (query, call) => {
    call.user();
    // The visit alone decides, not isForSale, so a purchase stays listed after the sale has ended.
    // The order follows the time of purchase instead of that of the answer.
    return listed(call, query, 'EXISTS (SELECT 1 FROM question_visits v WHERE v.question_id = q.id AND v.uid = ?1)', {
      newest: '(SELECT visited_at FROM question_visits v WHERE v.question_id = q.id AND v.uid = ?1)',
    });
  },

  'qa/visit/answer_visit': (query, call) =>
    listed(call, query, `${isForSale} AND a.uid = ?2`, { value: query.answer_uid }),
};

const openAnswer = (answer: PaidAnswer, call: Call): NonNullable<QaSitQuestion['answer']> => {
  const answerer = answererRow(call, answer.uid);
  // This is about the answerer as he is now, not about this answer: status and permission_status
  // both say whether he may take paid questions. Without a row for him they are '0' and the price
  // is 0.
  const mayCharge = answerer && takesPaid(answerer) ? '1' : '0';
  return {
    content: answer.content,
    ...paidWords(answer),
    create_time: answer.added_at,
    nickname: answer.nickname,
    mzqheadimg: answer.avatar,
    avatar_frame: answer.avatar_frame,
    is_charge: answerer?.is_charge ?? '0',
    status: mayCharge,
    permission_status: mayCharge,
    dianquan: answerer ? priceOf(answerer) : 0,
  };
};

function questionOf(row: QuestionRow, call: Call) {
  // Table and column names can't be bound as parameters, so they are put into the SQL text; their
  // types admit just these fixed words.
  const has = (table: 'likes' | 'dislikes', column: 'like_type' | 'hit_type') =>
    call.db.get(
      `SELECT 1 FROM ${table} WHERE ${column} = 'qa_question' AND target_id = ? AND uid = ?`,
      row.id,
      viewerOf(call),
    )
      ? '1'
      : '0';
  // The asker still sees his own name on his anonymous question.
  const isNamed = !isHidden(row, call);
  return {
    question_id: String(row.id),
    question_content: row.title,
    question_description: row.description,
    question_nickname: isNamed ? row.nickname : '',
    question_mzqheadimg: isNamed ? row.avatar : '',
    question_avatar_frame: isNamed ? row.avatar_frame : '',
    question_time: row.added_at,
    question_dianquan: row.price,
    visit_dianquan: sitInPrice(row),
    question_like: row.likes,
    question_tread: row.dislikes,
    like_status: has('likes', 'like_type'),
    hit_status: has('dislikes', 'hit_type'),
  } as const;
}

/** A page of the answers "a" to paid questions "q" that meet a condition, the newest first. */
function listed(
  call: Call,
  query: { page: number; pageSize: number },
  condition: string,
  { value = 0, newest = 'a.added_at' } = {},
): QaSitItem[] {
  // Two values are bound whatever the condition, and SQLite refuses a value for a parameter that
  // the text lacks. The test ?2 >= 0 keeps ?2 in the text and holds for the default 0; a value
  // passed in must not be negative. Equal times are settled by q.id, so the order is the same on
  // every page.
  const ids = pageOf(call, `sit-ins ${condition}`, query, () =>
    call.db
      .all<{ id: number }>(
        `SELECT q.id FROM answers a JOIN questions q ON q.id = question_id
         WHERE question_type = '1' AND q.deleted_at IS NULL AND a.deleted_at IS NULL AND ?2 >= 0 AND ${condition}
         ORDER BY ${newest} DESC, q.id DESC`,
        viewerOf(call),
        value,
      )
      .map(({ id }) => id),
  );
  const answers = call.db.all<PaidAnswer>(
    `${paidAnswers} AND q.id IN (SELECT value FROM json_each(?2))`,
    viewerOf(call),
    JSON.stringify(ids),
  );
  const questions = new Map(questionRows(call, ids).map((row) => [row.id, row]));
  // An answer whose question isn't there for the viewer is dropped, so a page can hold fewer items
  // than it had ids.
  return inOrder(ids, answers, ({ question_id }) => question_id).flatMap((answer) => {
    const question = questions.get(answer.question_id);
    return question ? [itemOf(question, answer, call)] : [];
  });
}

/**
 * Items also go to people who haven't paid, so the answer's text must stay out of them.
 * visit_dianquan is the price now, actual_dianquan what this viewer paid, 0 if nothing. The title
 * goes out both escaped and as written, so content and question_content can't stand in for each
 * other.
 */
function itemOf(question: QuestionRow, answer: PaidAnswer, call: Call): QaSitItem {
  const price = sitInPrice(question);
  return {
    id: String(question.id),
    question_id: String(question.id),
    question_nickname: isHidden(question, call) ? '' : question.nickname,
    content: escaped(question.title),
    question_content: question.title,
    answer_uid: String(answer.uid),
    answer_nickname: answer.nickname,
    answer_mzqheadimg: answer.avatar,
    answer_avatar_frame: answer.avatar_frame,
    answer_level: answer.exp_level,
    answer_time: answer.added_at,
    visit_count: answer.visits,
    question_visit_count: answer.visits,
    like_count: question.likes,
    question_like_count: question.likes,
    tread_count: question.dislikes,
    question_tread_count: question.dislikes,
    dianquan: price,
    visit_dianquan: price,
    actual_dianquan: answer.paid ?? 0,
    is_open: answer.isOpen ? '1' : '0',
  };
}
