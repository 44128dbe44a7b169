/*
 * Handles the requests that move coins around posts: tips, their ranking, purchases and the choice
 * of a paid answer. Each handler first finds the post through the rights module, which can refuse,
 * and then leaves the coins to the ledger or to the bounty code. Repeats are caught in two ways: a
 * tip by the request id its sender chose, a purchase by the purchase itself.
 */
import { randomUUID } from 'node:crypto';
import type { article } from '../../contract/community/article.ts';
import { type Call, Envelope, type HandlersOf } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { notify } from '../base/notices.ts';
import { once } from '../base/once.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { isUnblocked, type PersonRow, personColumns, personOf } from '../base/people.ts';
import { viewerOf } from '../base/post-row.ts';
import { Refusal } from '../base/refusal.ts';
import { refuseWrongPassword } from '../base/sign-in/own-password.ts';
import { beginning } from '../base/texts.ts';
import { adopt } from './bounties.ts';
import { isUnpaid, postFor, postToRead } from './posts/rights.ts';

/**
 * One row for each tipper, not for each tip: the sum of his coins, his last words that weren't
 * empty, and the time of his latest tip.
 */
interface Tipper extends PersonRow {
  coins: number;
  words: string;
  tipped_at: number;
}

const longestWords = 200;

/** What readers pay for posts, and what authors pay for answers. */
export const moneyHandlers = {
  'community/article/reward_to_author': ({ aid, reward_value, words, request_id }, call) => {
    const uid = call.user();
    const post = postFor(call, aid);
    const payment = { from: uid, to: post.uid, coins: reward_value, reason: 'tip', subject: post.id } as const;
    const tip = { post_id: post.id, coins: reward_value, words: beginning(words.trim(), longestWords) };
    const make = () => {
      // The ledger gets a fresh id each time, so it is the call to once below that recognises a
      // repeated tip. Calling make directly would charge again.
      pay(call.db, call.now, { ...payment, requestId: `tip ${randomUUID()}` });
      notify(call, { type: 'reward_me', to: post.uid, from: uid, ...tip });
      return call.db.insert('tips', { ...tip, uid, tipped_at: call.now });
    };
    once(call, 'tip', request_id, make, {
      terms: [post.id, reward_value],
      words: tip.words,
      // Words may be corrected by a repeat; the coins stay as they were paid.
      change: (known) => call.db.update('tips', known, { words: tip.words }),
    });
    return null;
  },

  'community/article/user_reward': (query, call) => {
    // All tippers are loaded, since the ranking depends on every sum and the count in the envelope
    // is that of the whole list, not of the page.
    const rows = tippers(call, postToRead(call, query.aid).id);
    const ids = pageOf(call, 'tippers', query, () => rows.map(({ uid }) => uid));
    const entries = inOrder(ids, rows, ({ uid }) => uid).map((tipper) => ({
      ...personOf(tipper),
      addtime: String(tipper.tipped_at),
      value: String(tipper.coins),
      words: tipper.words,
    }));
    return new Envelope(entries, { count: String(rows.length) });
  },

  'community/article/buy': async ({ aid, payvalue, password }, call) => {
    const uid = call.user();
    // This is the last wait in the handler. From here on nothing else can run between the check
    // for an earlier purchase and the payment, so of two requests at once the second sees the
    // first one's purchase.
    await refuseWrongPassword(call, password);
    const post = postFor(call, aid);
    // A post that needs no payment from this user is a success without a charge, which makes
    // repeats harmless.
    if (!isUnpaid(post, call)) return null;
    // The buyer agrees to a price he has seen. If the author has changed it since, he is asked
    // again before anything is charged.
    if (Number(payvalue) !== post.price) {
      throw new Refusal([
        '价格有变动，请刷新后再买',
        '價格有變動，請重新整理後再買',
        'The price has changed. Please refresh and try again.',
      ]);
    }
    const payment = { from: uid, to: post.uid, coins: post.price, reason: 'paid_post', subject: post.id } as const;
    // Payment and purchase are written together or not at all, so nobody pays without getting the
    // post.
    call.db.transaction(() => {
      pay(call.db, call.now, { ...payment, requestId: `post ${post.id}` });
      call.db.run('INSERT OR IGNORE INTO post_purchases VALUES (?, ?, ?)', post.id, uid, call.now);
    });
    return null;
  },

  'community/article/reward_select_reply': ({ rid, aid }, call) => {
    call.user();
    const post = postFor(call, aid);
    // Adopting checks and changes the bounty in one transaction, so an error halfway undoes all of
    // it.
    call.db.transaction(() => adopt(call, post, rid));
    return null;
  },
} satisfies Partial<HandlersOf<typeof article>>;

/** Each reader who tipped, with all that he gave and what he said last; the most generous first. */
const tippers = (call: Call, aid: number): Tipper[] =>
  call.db.all<Tipper>(
    `SELECT ${personColumns}, SUM(t.coins) AS coins, MAX(t.tipped_at) AS tipped_at,
       IFNULL((SELECT words FROM tips w WHERE w.post_id = ?2 AND w.uid = t.uid AND words <> '' ORDER BY w.id DESC), '') AS words
     FROM tips t JOIN users u USING (uid) WHERE t.post_id = ?2 AND ${isUnblocked('t.uid')}
     GROUP BY t.uid ORDER BY SUM(t.coins) DESC, t.uid`,
    viewerOf(call),
    aid,
  );
