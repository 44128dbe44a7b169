/*
 * Moves the coins that belong to one planted post and records what they paid for. The details of
 * the post decide which of bounty, purchases and tips apply, and each payment goes through pay().
 * The post and its comments must be in the database before plantMoney() runs, since adopt() and
 * sell() read bounty, share and price from the post, and adopt() finds the answers among its
 * comments.
 */
import { pay } from '../../base/coins/ledger.ts';
import { random } from '../../files/drawings/random.ts';
import { type Ground, some, uidOf } from './ground.ts';
import type { WrittenPost } from './parse.ts';

const words = ['辛苦了', '请你喝杯咖啡', '受益匪浅', '', '继续写', '新年快乐', '', '替大家谢谢你', '这篇救了我', ''];

/** What readers have paid for a post, and its author for answers: through the ledger, like all coins. */
export function plantMoney(ground: Ground, id: number, post: WrittenPost): void {
  const author = uidOf(ground, post.nickname);
  // Each at a moment of his own, in the second half of the time since.
  const draw = random(id + 47);
  const moment = () => ground.now - Math.floor((post.age / 2) * draw());
  if (post.detail('bounty')) adopt(ground, id, post, author);
  if (post.detail('pay')) sell(ground, id, author, moment);
  // Without `tipped` in its details a post needs three comments and an id that divides by 3: 12
  // gets tips, 13 none.
  if (post.detail('tipped') || (post.comments.length > 2 && id % 3 === 0)) tip(ground, id, author, moment);
}

/**
 * The column holds hundredths of a coin: 250 there is a purse of 2.5, which can be compared with
 * prices and tips.
 */
const purseOf = ({ db }: Ground, uid: number) => db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;

/** The author has given the whole bounty to the house; adopted answers have earned their shares. */
function adopt({ db, now }: Ground, id: number, { age, detail }: WrittenPost, author: number): void {
  const { bounty, bounty_share } = db.get<{ bounty: number; bounty_share: number }>(
    'SELECT bounty, bounty_share FROM posts WHERE id = ?',
    id,
  ) ?? { bounty: 0, bounty_share: 0 };
  const subject = id;
  // The author gets exactly the bounty a minute before he pays it, so his other coins stay as they
  // are.
  pay(db, now - age - 60, { to: author, coins: bounty, reason: 'recharge', requestId: `coins for bounty ${id}` });
  pay(db, now - age, { from: author, coins: bounty, reason: 'bounty', subject, requestId: `bounty ${id}` });
  const floors = db.all<{ id: number; uid: number; added_at: number }>(
    `SELECT id, uid, added_at FROM comments
     WHERE comment_type = 'community_article' AND target_id = ? AND floor_id = 0 ORDER BY id`,
    id,
  );
  // `adopted=1,3` takes the first and the third top-level comment in order of id; a place with no
  // comment is skipped.
  for (const place of detail('adopted')?.split(',') ?? []) {
    const floor = floors[Number(place) - 1];
    if (!floor) continue;
    const requestId = `bounty answer ${floor.id}`;
    const adopted_at = Math.min(now, floor.added_at + 600);
    pay(db, adopted_at, { to: floor.uid, coins: bounty_share, reason: 'bounty', subject, requestId });
    db.run('UPDATE comments SET adopted_at = ? WHERE id = ?', adopted_at, floor.id);
    // With a bounty of 100 and a share of 25, two adopted answers leave 50.
    db.run('UPDATE posts SET bounty_left = bounty_left - ? WHERE id = ?', bounty_share, id);
  }
}

function sell(ground: Ground, id: number, author: number, moment: () => number): void {
  const { db } = ground;
  const coins = db.count('SELECT price FROM posts WHERE id = ?', id);
  for (const uid of some(ground, id * 17, 18)) {
    // Skipped people are not replaced, so 18 is an upper limit for the buyers.
    if (uid === author || purseOf(ground, uid) < coins) continue;
    const at = moment();
    pay(db, at, { from: uid, to: author, coins, reason: 'paid_post', subject: id, requestId: `post ${id}` });
    db.insert('post_purchases', { post_id: id, uid, bought_at: at });
  }
}

function tip(ground: Ground, id: number, author: number, moment: () => number): void {
  const { db } = ground;
  const draw = random(id + 31);
  for (const uid of some(ground, id * 19, 2 + Math.floor(draw() * 9))) {
    const coins = [1, 2, 5, 5, 10, 20, 50, 88][Math.floor(draw() * 8)] ?? 1;
    if (uid === author || purseOf(ground, uid) < coins) continue;
    const at = moment();
    pay(db, at, { from: uid, to: author, coins, reason: 'tip', subject: id, requestId: `tip for ${id}` });
    db.insert('tips', {
      post_id: id,
      uid,
      coins,
      words: words[Math.floor(draw() * words.length)] ?? '',
      tipped_at: at,
    });
  }
}
