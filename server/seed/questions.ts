/*
 * Fills the tables of questions, answers, ratings and visits from lines of text, cut into cells at
 * the bars. Public questions are inserted directly, while paid ones and the past answers of
 * experts share consult(), which also moves the coins and returns the ids that ratings and visits
 * refer to. The public questions have to stand before seedUnpublished() runs, because its answer
 * is attached to a question found by a part of its title.
 */
import { pay } from '../base/coins/ledger.ts';
import { day, hour, minute } from '../base/durations.ts';
import { escaped } from '../base/texts.ts';
import { type SceneKind, type SceneShape, sceneAddress } from '../files/addresses.ts';
import { random } from '../files/drawings/random.ts';
import { type Ground, some, uidOf } from './posts/ground.ts';
import { seconds } from './posts/parse.ts';
import { offers, paidQuestions, praise, usualQuestions } from './questions/paid.ts';
import { publicQuestions, unpublishedAnswer, unpublishedQuestion } from './questions/public.ts';

/** Questions with their answers, ratings and sit-ins, and what answerers offer. */
export function seedQuestions(ground: Ground): void {
  seedOffers(ground);
  for (const lines of blocksOf(publicQuestions)) seedPublic(ground, lines);
  seedUnpublished(ground);
  for (const lines of blocksOf(paidQuestions)) seedPaid(ground, lines);
}

/** A question begins a block; what belongs to it stands below, behind a sign. */
function blocksOf(text: string): string[][] {
  const blocks: string[][] = [];
  for (const line of text.trim().split('\n')) {
    // A line that starts with > or * joins the block above it; before the first question there is
    // none, and the line is dropped.
    if (/^[>*]/.test(line)) blocks.at(-1)?.push(line);
    else blocks.push([line]);
  }
  return blocks;
}

const cellsOf = (line: string) => line.split('|').map((cell) => cell.trim());

const picturesOf = (names = '') =>
  names.split(' ').flatMap((name) => {
    // "chart:3 desk:8:tall" gives two pictures. An empty list splits into one empty name, which
    // the check for a kind leaves out.
    const [kind, seed, shape] = name.split(':');
    if (!kind) return [];
    return `<img src="${sceneAddress(kind as SceneKind, Number(seed), shape as SceneShape | undefined)}">`;
  });

const paragraph = (text: string, pictures?: string) => `<p>${escaped(text)}${picturesOf(pictures).join('')}</p>`;

/** "name?" stays anonymous. */
const askerOf = (ground: Ground, name: string) => ({
  uid: uidOf(ground, name.replace(/\?$/, '')),
  is_anonymous: name.endsWith('?') ? '1' : '0',
});

function seedPublic(ground: Ground, [head = '', ...answers]: string[]): void {
  const { db, now } = ground;
  const [asker = '', age = '', views = '', title = '', words = '', pictures = ''] = cellsOf(head);
  const added_at = now - seconds(age);
  const question = { ...askerOf(ground, asker), title, description: paragraph(words, pictures), views: Number(views) };
  const question_id = db.insert('questions', { ...question, added_at });
  answers.forEach((line, index) => {
    const [answerer = '', likes = '', text = '', shown = ''] = cellsOf(line.slice(1));
    // Two answers to a question four days old come one and two days after it: dividing by two more
    // than their number keeps the last well before now.
    const at = added_at + Math.floor((seconds(age) * (index + 1)) / (answers.length + 2));
    const answer = { question_id, uid: uidOf(ground, answerer), content: paragraph(text, shown), added_at: at };
    db.insert('answers', { ...answer, likes: Number(likes) });
  });
}

function seedUnpublished(ground: Ground): void {
  const { db, now } = ground;
  const [asker, title] = unpublishedQuestion;
  db.insert('questions', { uid: uidOf(ground, asker), title, status: '0', added_at: now - 2 * day });
  const [answerer, about, text] = unpublishedAnswer;
  const question_id = db.count('SELECT id FROM questions WHERE instr(title, ?) > 0', about);
  const answer = { question_id, uid: uidOf(ground, answerer), content: paragraph(text), status: '0' };
  db.insert('answers', { ...answer, added_at: now - day });
}

/**
 * The description and the answer are HTML by the time they get here, made by paragraph(), or
 * empty.
 */
interface Consultation {
  asker: ReturnType<typeof askerOf>;
  answerer: number;
  coins: number;
  title: string;
  description: string;
  is_visit: '0' | '1';
  asked_at: number;
  /** HTML; "" while there is no answer. */
  answer: string;
}

/** Asks and answers, and moves the coins of both. Askers had filled up for it. */
function consult({ db }: Ground, one: Consultation): { question_id: number; answer_id: number } {
  const { asker, answerer, coins, title, description, is_visit, asked_at, answer } = one;
  // The two have looked at it more than once; others come with sitIn().
  const views = answer ? 3 + (title.length % 6) : 1;
  const question = {
    ...asker,
    title,
    description,
    is_visit,
    views,
    price: coins,
    question_type: '1',
    to_uid: answerer,
  };
  const question_id = db.insert('questions', { ...question, added_at: asked_at });
  // A free question moves no coins. Otherwise the asker is given the price an hour before he pays
  // it, which leaves his balance as it was; the answerer is paid only if there is an answer.
  if (coins) {
    pay(db, asked_at - hour, { to: asker.uid, coins, reason: 'recharge', requestId: `coins to ask ${question_id}` });
    const payment = { coins, subject: question_id } as const;
    const requestId = `question ${question_id}`;
    pay(db, asked_at, { ...payment, from: asker.uid, reason: 'question', requestId });
    if (answer)
      pay(db, asked_at + hour, { ...payment, to: answerer, reason: 'answer', requestId: `answer to ${question_id}` });
  }
  if (!answer) return { question_id, answer_id: 0 };
  const added_at = asked_at + hour;
  return {
    question_id,
    answer_id: db.insert('answers', { question_id, uid: answerer, content: answer, is_visit, added_at }),
  };
}

function seedPaid(ground: Ground, [head = '', ...below]: string[]): void {
  const { db, now } = ground;
  const [asker = '', answerer = '', age = '', coins = '', flags = '', title = '', words = ''] = cellsOf(head);
  // `open,40` sets is_visit to '1' and asks for 40 readers; any first word does, and `,40` leaves
  // is_visit at '0'.
  const [open, visits = '0'] = flags.split(',');
  // Round ages stand among the public questions, too.
  const asked_at = now - seconds(age) - 7 * minute;
  // Each ">" line becomes a paragraph of one answer; with no such line, or only empty ones, the
  // question stays unanswered.
  const texts = below.filter((line) => line.startsWith('>')).map((line) => line.slice(1).trim());
  const { question_id, answer_id } = consult(ground, {
    asker: askerOf(ground, asker),
    answerer: uidOf(ground, answerer),
    coins: Number(coins),
    title,
    description: paragraph(words),
    is_visit: open ? '1' : '0',
    asked_at,
    answer: texts
      .filter(Boolean)
      .map((text) => paragraph(text))
      .join(''),
  });
  const rating = below.find((line) => line.startsWith('*'));
  if (rating) {
    // A third cell, whatever it says, marks the rating as changed. Only the first "*" line of a
    // block is read.
    const [score = '', comment = '', final = ''] = cellsOf(rating.slice(1));
    const row = { answer_id, is_satisfied: '1', score: Number(score), comment, is_changed: final ? 1 : 0 };
    db.insert('answer_ratings', { ...row, rated_at: asked_at + 2 * hour });
  }
  // A visit costs a tenth of the question: 5 coins for one of 50. With 0 visits the call still
  // sets the counts of likes and dislikes.
  sitIn(ground, question_id, Number(visits), Number(coins) / 10, asked_at + 2 * hour);
}

/** Readers who paid long ago, with their likes. Their coins are in what they have today. */
function sitIn(ground: Ground, question_id: number, visits: number, coins: number, since: number): void {
  const { db, now, crowd } = ground;
  const asked = db.get<{ uid: number; to_uid: number }>('SELECT uid, to_uid FROM questions WHERE id = ?', question_id);
  // The asker and the answerer are taken out after the choice, so fewer than `visits` may remain.
  const readers = some(ground, question_id * 17, Math.min(visits, crowd.length)).filter(
    (uid) => uid !== asked?.uid && uid !== asked?.to_uid,
  );
  readers.forEach((uid, index) => {
    // Three readers in eight hours come after two, four and six.
    const visited_at = since + Math.floor(((now - since) * (index + 1)) / (readers.length + 1));
    db.insert('question_visits', { question_id, uid, coins, visited_at });
    // Of the first 25 readers 20 like the question, the one at index 4 dislikes it, and those at
    // 9, 14, 19 and 24 do neither.
    if (index % 5 < 4) db.run(`INSERT INTO likes VALUES ('qa_question', ?, ?, ?)`, question_id, uid, visited_at);
    else if (index % 25 === 4)
      db.run(`INSERT INTO dislikes VALUES ('qa_question', ?, ?, ?)`, question_id, uid, visited_at);
  });
  // Each reader adds two views to those set by consult(), while likes and dislikes are counted
  // anew from their tables, so their rows must be inserted first.
  db.run(
    `UPDATE questions SET views = views + 2 * ?2,
       likes = (SELECT COUNT(*) FROM likes WHERE like_type = 'qa_question' AND target_id = id),
       dislikes = (SELECT COUNT(*) FROM dislikes WHERE hit_type = 'qa_question' AND target_id = id) WHERE id = ?1`,
    question_id,
    readers.length,
  );
}

const usual = usualQuestions.trim().split('\n').map(cellsOf);

/** What people offer, and what they have answered over the year. */
function seedOffers(ground: Ground): void {
  const { db, now } = ground;
  offers
    .trim()
    .split('\n')
    .forEach((line, place) => {
      const [answerer = '', price = '', count = '', tags = '', words = ''] = cellsOf(line);
      const uid = uidOf(ground, answerer);
      // Without words of its own an offer takes the mood of the user, if there is one.
      const content = words || (db.get<{ mood: string }>('SELECT mood FROM users WHERE uid = ?', uid)?.mood ?? '');
      const offer = { uid, content: content.slice(0, 200), tags: JSON.stringify(tags.split(' ')) };
      db.insert('answerers', { ...offer, is_charge: price === '0' ? '0' : '1', price: Number(price) });
      const draw = random(uid);
      some(ground, uid * 7, Number(count)).forEach((asker, index) => {
        if (asker === uid) return;
        // With a count of 30 the questions lie 10 days apart, so index 2 is 40 days old plus the
        // draw. A higher index is older, and the newest is about 20 days old.
        const asked_at = now - Math.floor((20 + index * (300 / Number(count)) + draw()) * day);
        const [title = '', answer = ''] = usual[(index + place * 5) % usual.length] ?? [];
        const { answer_id } = consult(ground, {
          asker: { uid: asker, is_anonymous: draw() < 0.2 ? '1' : '0' },
          answerer: uid,
          coins: Number(price),
          title,
          description: '',
          is_visit: '0',
          asked_at,
          answer: paragraph(answer),
        });
        if (draw() > 0.6) return;
        // A draw under 0.75 gives 5. Otherwise a second one decides: 0.2 gives 3, which counts as
        // not satisfied, and 0.7 gives 4.
        const score = draw() < 0.75 ? 5 : 3 + Math.floor(draw() * 2);
        // Nobody writes what another one has written to the same expert.
        const isSilent = index % 2 === 1 || index >= 2 * praise.length;
        // The even places walk through the praise once, and each expert starts three further on:
        // index 4 of the second expert takes entry 2 + 3 = 5, counted round the end of the list.
        const comment = (!isSilent && praise[(index / 2 + place * 3) % praise.length]) || '';
        const rating = { answer_id, is_satisfied: score > 3 ? '1' : '0', score, comment };
        db.insert('answer_ratings', { ...rating, rated_at: asked_at + day });
      });
    });
}
