import type { article } from '../../contract/community/article.ts';
import { type Call, Counted, type HandlersOf } from '../call.ts';
import { pay } from '../ledger.ts';
import { refuseWrongPassword } from '../members/own-password.ts';
import { inOrder, pageOf } from '../paging.ts';
import { Refusal } from '../refusal.ts';
import type { PostRow } from './posts/post-row.ts';
import { isOwn, isUnpaid, postFor, refuseOutsiders } from './posts/rights.ts';
import { beginning } from './posts/texts.ts';

interface Tipper {
  uid: number;
  nickname: string;
  avatar: string;
  gid: string;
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
    const payment = { from: uid, to: post.uid, coins: reward_value, reason: 'tip', subject: post.id };
    call.db.transaction(() => {
      if (!pay(call.db, call.now, { ...payment, requestId: request_id && `tip ${request_id}` })) return;
      call.db.insert('tips', {
        post_id: post.id,
        uid,
        coins: reward_value,
        words: beginning(words.trim(), longestWords),
        tipped_at: call.now,
      });
    });
    return null;
  },

  'community/article/user_reward': (query, call) => {
    const rows = tippers(call, query.aid);
    const ids = pageOf(call, 'tippers', query, () => rows.map(({ uid }) => uid));
    const entries = inOrder(ids, rows, ({ uid }) => uid).map((tipper) => ({
      uid: String(tipper.uid),
      nickname: tipper.nickname,
      mzqheadimg: tipper.avatar,
      gid: tipper.gid,
      addtime: String(tipper.tipped_at),
      value: String(tipper.coins),
      words: tipper.words,
    }));
    return new Counted(entries, rows.length);
  },

  'community/article/buy': async ({ aid, payvalue, password }, call) => {
    const uid = call.user();
    await refuseWrongPassword(call, password);
    const post = postFor(call, aid);
    if (!isUnpaid(post, call)) return null;
    // Who is no member of a closed group couldn't read what he pays for.
    if (post.in_closed_group) refuseOutsiders(post, call);
    if (Number(payvalue) !== post.price) {
      throw new Refusal([
        '价格有变动，请刷新后再买',
        '價格有變動，請重新整理後再買',
        'The price has changed, please reload',
      ]);
    }
    const payment = { from: uid, to: post.uid, coins: post.price, reason: 'paid_post', subject: post.id };
    call.db.transaction(() => {
      pay(call.db, call.now, { ...payment, requestId: `post ${post.id}` });
      call.db.run('INSERT OR IGNORE INTO post_purchases VALUES (?, ?, ?)', post.id, uid, call.now);
    });
    return null;
  },

  'community/article/reward_select_reply': ({ rid, aid }, call) => {
    call.user();
    const post = postFor(call, aid);
    call.db.transaction(() => adopt(call, post, Number(rid)));
    return null;
  },
} satisfies Partial<HandlersOf<typeof article>>;

/** Each reader who tipped, with all that he gave; the most generous first. */
const tippers = ({ db }: Call, aid: string): Tipper[] =>
  db.all<Tipper>(
    `SELECT t.uid, u.nickname, u.avatar, u.gid, SUM(t.coins) AS coins, t.words, MAX(t.tipped_at) AS tipped_at
     FROM tips t JOIN users u USING (uid) WHERE t.post_id = ? GROUP BY t.uid ORDER BY SUM(t.coins) DESC, t.uid`,
    Number(aid),
  );

/** Pays a share of the bounty, which the house keeps since the post was written, for one answer. */
function adopt(call: Call, post: PostRow, floorId: number): void {
  const { db, now } = call;
  const [share, left] = [post.bounty_share ?? 0, post.bounty_left ?? 0];
  if (!isOwn(post, call) || !post.bounty) {
    throw new Refusal(['只有悬赏的作者可以采纳', '只有懸賞的作者可以採納', 'Only the author of a bounty can do this']);
  }
  if ((post.bounty_end_at ?? 0) <= now) throw new Refusal(['悬赏已结束', '懸賞已結束', 'This bounty is over']);
  const floor = db.get<{ uid: number; adopted_at: number | null }>(
    `SELECT uid, adopted_at FROM comments WHERE id = ? AND comment_type = 'community_article' AND target_id = ?
     AND floor_id = 0 AND deleted_at IS NULL`,
    floorId,
    post.id,
  );
  if (!floor) throw new Refusal(['评论不存在', '評論不存在', 'There is no such comment']);
  if (floor.uid === post.uid) {
    throw new Refusal(['不能采纳自己的回答', '不能採納自己的回答', 'You cannot adopt your own answer']);
  }
  if (floor.adopted_at) throw new Refusal(['已经采纳过了', '已經採納過了', 'This answer is adopted already']);
  const coins = Math.min(share, left);
  if (!coins) throw new Refusal(['赏金已经发完', '賞金已經發完', 'Nothing is left of this bounty']);
  pay(db, now, { to: floor.uid, coins, reason: 'bounty', subject: post.id, requestId: `bounty answer ${floorId}` });
  db.run('UPDATE comments SET adopted_at = ? WHERE id = ?', now, floorId);
  db.run('UPDATE posts SET bounty_left = bounty_left - ? WHERE id = ?', coins, post.id);
}
