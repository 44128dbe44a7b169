/*
 * Gives the accounts to sign in with their notices by going through what the database already
 * holds. Each teller selects events that concern them and calls notify, or noticeComment for
 * comments, with the moment of the event as now, so the notices are as old as their causes. Posts,
 * comments, tips, follows and answers must therefore be stored before. Some events are added here
 * first, such as a question given back and a talk under an answer.
 */
import { giveBackForClosed } from '../base/coins/giving-back.ts';
import { pay } from '../base/coins/ledger.ts';
import { day, hour } from '../base/durations.ts';
import { notify } from '../base/notices.ts';
import { noticeComment } from '../community/tell-comment.ts';
import type { Database } from '../db/database.ts';
import { tellCircles } from './notices/circles.ts';
import { seedSystemMessages, seedTradeNotices } from './notices/house.ts';

/** The accounts to sign in with; nobody reads the notices of the others. */
const readers = '(1001, 1002, 1003, 1004)';
const xiaoman = 1001;

/** What has happened to the accounts to sign in with: told from the posts and people that are there. */
export function seedNotices(db: Database, now: number): void {
  tellComments(db, now);
  tellMoney(db, now);
  tellFollows(db);
  tellAnswers(db, now);
  tellCircles(db, now);
  // Older notices count as read, and this has to stand after the tellers. The messages of the two
  // calls below come later, so this line doesn't touch them.
  db.run('UPDATE notices SET read = 1 WHERE sent_at < ?', now - 3 * hour);
  seedSystemMessages(db, now, readers);
  seedTradeNotices(db, now);
}

function tellComments(db: Database, now: number): void {
  // Comments on a reader's post, under or in reply to a reader's comment, or naming a reader.
  // EXISTS keeps a comment that fits several of these to one row, so it is passed on once.
  const comments = db.all<{ id: number; added_at: number }>(
    `SELECT c.id, c.added_at FROM comments c JOIN posts p ON p.id = c.target_id
     WHERE c.added_at > ? AND (p.uid IN ${readers}
       OR EXISTS (SELECT 1 FROM comments a WHERE a.id IN (c.floor_id, c.reply_id) AND a.uid IN ${readers})
       OR EXISTS (SELECT 1 FROM mentions m WHERE m.kind = 'comment' AND m.target_id = c.id AND m.uid IN ${readers}))
     ORDER BY c.added_at, c.id`,
    now - 20 * day,
  );
  for (const { id, added_at } of comments) noticeComment({ db, now: added_at }, id);
  // "to" and "from" are quoted because they are words of SQL.
  const posts = db.all<{ to: number; from: number; post_id: number; at: number }>(
    `SELECT m.uid AS "to", p.uid AS "from", p.id AS post_id, published_at AS at FROM mentions m
     JOIN posts p ON p.id = target_id WHERE kind = 'community_article' AND m.uid IN ${readers}`,
  );
  // at is taken out to be the clock, and the other columns go into the notice as they are, so
  // their names in the query must be those of its fields.
  for (const { at, ...post } of posts) notify({ db, now: at }, { type: 'send_article_at_me', ...post });
}

function tellMoney(db: Database, now: number): void {
  const tips = db.all<{ to: number; from: number; post_id: number; coins: number; words: string; at: number }>(
    `SELECT p.uid AS "to", t.uid AS "from", post_id, coins, words, tipped_at AS at FROM tips t
     JOIN posts p ON p.id = post_id WHERE p.uid IN ${readers} AND tipped_at > ?`,
    now - 10 * day,
  );
  for (const { at, ...tip } of tips) notify({ db, now: at }, { type: 'reward_me', ...tip });
  // An answer that wasn't adopted has no adopted_at above 0. Unlike the tips, these have no limit
  // in time.
  const adopted = db.all<{ to: number; from: number; post_id: number; comment_id: number; coins: number; at: number }>(
    `SELECT c.uid AS "to", p.uid AS "from", p.id AS post_id, c.id AS comment_id, bounty_share AS coins, adopted_at AS at
     FROM comments c JOIN posts p ON p.id = target_id WHERE c.uid IN ${readers} AND adopted_at > 0`,
  );
  for (const { at, ...answer } of adopted) notify({ db, now: at }, { type: 'reward_select_my_reply', ...answer });
  // Whom she had asked has left, and the question with him.
  const question = { reason: 'question', subject: 0 } as const;
  // Paid twelve days ago and given back nine days ago. Both calls share the reason and subject 0,
  // which tie them together, and the payment has to come first.
  pay(db, now - 12 * day, { ...question, from: xiaoman, coins: 30, requestId: 'question 0' });
  giveBackForClosed({ db, now: now - 9 * day }, { ...question, title: '月末的逆回购利率为什么会跳？' });
}

/** The latest followers of each. */
function tellFollows(db: Database): void {
  // Followers are numbered for each account from the latest, and the first four are kept. The
  // number is in the result too, so the loop picks its fields by name.
  const follows = db.all<{ to: number; from: number; at: number }>(
    `SELECT * FROM (SELECT followed_uid AS "to", uid AS "from", followed_at AS at,
       ROW_NUMBER() OVER (PARTITION BY followed_uid ORDER BY followed_at DESC) AS place FROM follows)
     WHERE "to" IN ${readers} AND place <= 4`,
  );
  for (const { to, from, at } of follows) notify({ db, now: at }, { type: 'attention_me', to, from });
}

/** Somebody names the reader under an answer. */
function tellAnswers(db: Database, now: number): void {
  // The oldest answer to the question with these words in its title; without one nothing is
  // written.
  const answer = db.get<{ id: number; uid: number }>(
    `SELECT a.id, a.uid FROM answers a JOIN questions q ON q.id = question_id
     WHERE instr(title, '一单最多能亏多少') > 0 ORDER BY a.id`,
  );
  if (!answer) return;
  const on = { comment_type: 'qa_answer', target_id: answer.id };
  db.insert('comments', { ...on, uid: xiaoman, content: '那仓位要怎么算？', added_at: now - 9 * hour });
  const content = '@唐小满 先写下最多愿意亏多少，再除以止损的距离。';
  // Kept in a variable because the notice needs the same moment. At two hours old it stays below
  // the three hours after which notices are marked as read.
  const reply = { ...on, uid: answer.uid, content, added_at: now - 2 * hour };
  const comment_id = db.insert('comments', reply);
  db.insert('mentions', { kind: 'comment', target_id: comment_id, uid: xiaoman, nickname: '唐小满' });
  // The comments were inserted directly, so the count of replies is raised here by the same two.
  db.run('UPDATE answers SET replies = replies + 2 WHERE id = ?', answer.id);
  const notice = { to: xiaoman, from: answer.uid, answer_id: answer.id, comment_id };
  notify({ db, now: reply.added_at }, { type: 'qa_comment_at', ...notice });
}
