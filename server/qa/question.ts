/*
 * Handles the routes for questions: asking, reading, withdrawing and listing them, and finding
 * people who answer. A new question goes through once, which guards against repeated requests, and
 * then ask, which checks the words and the price, stores the row and takes the coins. The question
 * lists share listed, which differs by an SQL condition only. Searches for answerers load the
 * answerer rows and filter them in memory.
 */
import type { z } from 'zod';
import type { QaQuestion, question } from '../../contract/qa/question.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { refuseOtherPrice } from '../base/coins/seen-price.ts';
import { standsThere } from '../base/corrections.ts';
import { deleteOwn } from '../base/delete-own.ts';
import { once } from '../base/once.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isUnblocked, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { isNewReading } from '../base/readings.ts';
import { alreadyDone, Refusal } from '../base/refusal.ts';
import { found } from '../base/search.ts';
import { refuseWrongPassword } from '../base/sign-in/own-password.ts';
import { suggestions } from '../base/suggestions.ts';
import { type AnswererRow, answererRow, answererRows, priceOf, scoreOf, tagsOf, takesPaid } from './answerers.ts';
import { hasLabel, tagsIn } from './labels.ts';
import { withOwnPictures } from './pictures.ts';
import { questionRecord, questionRows } from './questions.ts';

type NewQuestion = z.output<(typeof question)['qa/question/add']['body']>;

const suggestedAnswerers = 5;
const [shortest, longest] = [5, 30];

/** Least and most coins of the price bands. */
const prices = new Map([
  ['1', [1, 49]],
  ['2', [50, 99]],
  ['3', [100, 199]],
  ['4', [200, 499]],
  ['5', [500, Infinity]],
]);
/** The least consultations of each band. */
const volumes = new Map([
  ['1', 1],
  ['2', 10],
  ['3', 50],
  ['4', 100],
  ['5', 500],
  ['6', 1000],
]);

/**
 * Paid and free questions part in two places: a paid one needs the password and can't be
 * withdrawn, a free one needs neither payment nor an invited person.
 */
export const questionHandlers: HandlersOf<typeof question> = {
  'qa/question/add': async (asked, call) => {
    const isPaid = asked.type === '1';
    call.user();
    if (isPaid) await refuseWrongPassword(call, asked.password);
    const words = [asked.content, asked.description, asked.is_anonymous, asked.is_visit];
    // A request that is known already yields the id of its first question instead of storing and
    // charging again. If only the words differ, reword changes that question or refuses.
    const { id } = once(call, 'question', asked.request_id, () => ask(call, asked), {
      // A paid one may be answered by the time that its asker has read it again.
      ...(isPaid && {
        terms: [asked.invited_uid, Number(asked.dianquan), words],
        seldom: [asked.invited_uid, asked.content],
      }),
      words,
      change: (known) => reword(call, known, asked),
      isThere: (known) => standsThere(call.db, 'questions', known, isPaid ? undefined : asked.content),
    });
    return { id: String(id) };
  },

  'qa/question/info': ({ id }, call) => {
    const [row] = questionRows(call, [id]);
    if (!row) return null;
    // Views rise only for a reading that counts as new, so loading the page again leaves them
    // alone.
    if (!isNewReading(call, 'question', id, row.uid)) return questionRecord(row, call);
    call.db.run('UPDATE questions SET views = views + 1 WHERE id = ?', id);
    // The row was read before the update, so the new number is added by hand: 41 in the row is
    // stored and returned as 42.
    return questionRecord({ ...row, views: row.views + 1 }, call);
  },

  'qa/question/do_delete': ({ id }, call) => {
    // Comes before the check for answers, so a paid question is refused whether or not it has been
    // answered.
    if (call.db.get(`SELECT 1 FROM questions WHERE id = ? AND question_type = '1'`, Number(id))) {
      throw new Refusal(['付费提问不能取消', '付費提問不能取消', "A paid question can't be withdrawn"]);
    }
    refuseAnswered(call, Number(id));
    return deleteOwn(call, 'questions', id);
  },

  // Whose anonymous questions disappear with a block would be known.
  'qa/question/search_all': (query, call) =>
    listed(
      call,
      query,
      `question_type = '0' AND status = '1' AND NOT EXISTS (SELECT 1 FROM users w WHERE w.uid = q.uid AND w.closed_at) AND (q.is_anonymous = '1' OR ${isUnblocked('q.uid')})`,
    ),

  'qa/question/search': (query, call) => {
    call.user();
    return listed(call, query, 'uid = ?1');
  },

  'qa/question/get_invited': ({ count: _, ...query }, call) => {
    call.user();
    // Unpublished questions stay hidden from the person they are put to; the asker's own list
    // above has no such condition.
    return listed(call, query, `to_uid = ?1 AND status = '1'`);
  },

  'qa/question/recommend_answer': (query, call) => {
    // Loaded once and used twice, for the search and for the page that is returned.
    const all = answererRows(call);
    // Holds the tags as written and in the reader's language, so keywords find either form.
    const wordsOf = (row: AnswererRow) => [...tagsOf(row), ...tagsIn(call.language, tagsOf(row))].join(' ');
    const ids = pageOf(call, 'answerers', query, () => {
      const fitting = all.filter((row) => isWanted(row, query));
      return found(fitting, query.keywords, (row) => [row.nickname, wordsOf(row), row.content]).map(({ uid }) => uid);
    });
    return inOrder(ids, all, ({ uid }) => uid).map((row) => ({
      ...recommended(row),
      content: row.content,
      tag: tagsIn(call.language, tagsOf(row)),
      dianquan: priceOf(row),
    }));
  },

  'qa/question/recommend_answer_c': ({ status }, call) => {
    const followed = call.db.all<{ uid: number }>(
      'SELECT followed_uid AS uid FROM follows WHERE uid = ?',
      viewerOf(call),
    );
    const known = new Set(followed.map(({ uid }) => uid));
    // Leaves out whoever has had no consultations and whom the viewer follows already.
    const answerers = answererRows(call).filter(({ uid, consultations }) => consultations && !known.has(uid));
    const ids = answerers.map(({ uid }) => uid);
    const chosen = suggestions(call, 'answerer', ids, suggestedAnswerers, status === '1');
    return inOrder(chosen, answerers, ({ uid }) => uid).map(recommended);
  },
};

const recommended = (row: AnswererRow) => ({
  ...personOf(row),
  consult_count: String(row.consultations),
  rate_score: String(scoreOf(row)),
});

interface Filter {
  price_range: string;
  tag: string;
  consult_range: string;
  rate_score: string;
}

/**
 * All filters have to fit. An empty or unknown band sets no limit, and neither does a score that
 * isn't a number. price_range '3' lets a price of 150 through and keeps out 99 and 200.
 */
function isWanted(row: AnswererRow, { price_range, tag, consult_range, rate_score }: Filter): boolean {
  const [least = 0, most = Infinity] = prices.get(price_range) ?? [];
  const price = priceOf(row);
  return (
    price >= least &&
    price <= most &&
    row.consultations >= (volumes.get(consult_range) ?? 0) &&
    scoreOf(row) >= (Number(rate_score) || 0) &&
    (!tag || hasLabel(tagsOf(row), tag))
  );
}

/** A page of the questions "q" that meet a condition, the newest first, with their number. */
function listed(
  call: Call,
  query: { page: number; pageSize: number; keywords: string },
  condition: string,
): Envelope<QaQuestion[], never> {
  // Gives the ids of all matches, not of one page. The condition is put into the SQL as it is, so
  // callers must pass fixed text, in which ?1 is the viewer.
  const idsNow = () => {
    const rows = call.db.all<{ id: number; title: string }>(
      `SELECT id, title FROM questions q WHERE deleted_at IS NULL AND ${condition} ORDER BY added_at DESC, id DESC`,
      viewerOf(call),
    );
    return found(rows, query.keywords, ({ title }) => [title]).map(({ id }) => id);
  };
  // The condition is part of the key as well, so the pages of different lists are kept apart.
  const questions = questionRows(call, pageOf(call, `questions ${condition}`, query, idsNow));
  return new Envelope(
    questions.map((row) => questionRecord(row, call)),
    { count: String(idsNow().length) },
  );
}

/**
 * Whatever isn't '1' becomes '0', so the columns hold nothing else.
 */
const flag = (value: string) => (value === '1' ? '1' : '0');

/**
 * Both ask and reword take their columns from here, so a changed question meets the same rules as
 * a new one. Only a paid question can be open to sit-ins; a free one gets '0' whatever was sent.
 */
function wordsOf(call: Call, { content, description, is_anonymous, is_visit, type }: NewQuestion) {
  if (content.length < shortest || content.length > longest) {
    throw new Refusal(['问题需要 5 到 30 个字', '問題需要 5 到 30 個字', 'A question has 5 to 30 characters']);
  }
  return {
    title: content,
    description: withOwnPictures(call, description),
    is_anonymous: flag(is_anonymous),
    is_visit: type === '1' ? flag(is_visit) : '0',
  };
}

/** What somebody has answered stays as he has read it. */
function reword(call: Call, id: number, asked: NewQuestion): void {
  // One answer is enough to refuse, and the check has to come before the update.
  if (questionRows(call, [id])[0]?.answers) throw alreadyDone();
  call.db.update('questions', id, wordsOf(call, asked));
}

/** The answers of others would go with it, also from their own lists. */
function refuseAnswered({ db }: Call, id: number): void {
  // Neither deleted answers nor the asker's own stand in the way. A question that is deleted
  // already isn't found either, so withdrawing it again passes this check.
  const isAnswered = db.get(
    `SELECT 1 FROM questions q JOIN answers a ON a.question_id = q.id
     WHERE q.id = ? AND q.deleted_at IS NULL AND a.deleted_at IS NULL AND a.uid <> q.uid`,
    id,
  );
  if (!isAnswered) return;
  throw new Refusal([
    '已经有人回答，问题不能取消了',
    '已經有人回答，問題不能取消了',
    "Somebody has answered, so this question can't be withdrawn anymore",
  ]);
}

/** Stores a question. The house holds the coins of a paid one until it is answered. */
function ask(call: Call, asked: NewQuestion): number {
  const { db, now } = call;
  const uid = call.user();
  // wordsOf throws on a bad title, so nothing has been stored by then.
  const question = { uid, ...wordsOf(call, asked), added_at: now };
  if (asked.type !== '1') return db.insert('questions', question);
  // Found before the insert, so a refused price or person leaves no question behind.
  const price = priceFor(call, asked);
  const to = { question_type: '1', to_uid: asked.invited_uid, price };
  const id = db.insert('questions', { ...question, ...to });
  // The insert comes first because the payment needs the id, as its subject and in its request id:
  // question 7 is paid under "question 7". A price of 0 makes no payment.
  if (price) pay(db, now, { from: uid, coins: price, reason: 'question', subject: id, requestId: `question ${id}` });
  return id;
}

function priceFor(call: Call, { invited_uid, dianquan }: NewQuestion): number {
  const answerer = answererRow(call, invited_uid);
  if (!answerer || !takesPaid(answerer)) {
    throw new Refusal(['对方暂不接受付费提问', '對方暫不接受付費提問', "This person doesn't take paid questions"]);
  }
  if (answerer.uid === call.viewer) throw new Refusal(['不能向自己提问', '不能向自己提問', "You can't ask yourself"]);
  // The price comes from the answerer's settings. The one in the request is only compared with it,
  // so nobody is charged an amount other than the one he was shown.
  const price = priceOf(answerer);
  refuseOtherPrice(dianquan, price);
  return price;
}
