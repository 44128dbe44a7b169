/*
 * Gives two accounts a past of payments through the ledger, with the rows that go with them. One
 * side buys an article, tips a post and sets a bounty; the other collects tips from a slice of the
 * readers and then withdraws twice. Times are counted back from `now`, and the steps follow one
 * another as they would have happened: coins come in before they are spent, and the tips before
 * the withdrawals.
 */
import { type CoinReasonName } from '../base/coins/coin-reasons.ts';
import { pay } from '../base/coins/ledger.ts';
import { day } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { readers } from './people.ts';

const [economist, trader] = [1002, 1003];

/** What two of the accounts to sign in with have paid, earned and withdrawn before. Their balances stay as they are. */
export function seedWallets(db: Database, now: number): void {
  payOrders(db, now);
  earn(db, now);
}

/** A tip, an article and an old bounty. */
function payOrders(db: Database, now: number): void {
  // The oldest priced article of somebody else that the economist has not bought yet. The 40 days
  // put its publication before the purchase, 33.2 days ago.
  const article = db.get<{ id: number; uid: number; price: number }>(
    `SELECT id, uid, price FROM posts WHERE price > 0 AND uid <> ?1 AND published_at < ?2
       AND id NOT IN (SELECT post_id FROM post_purchases WHERE uid = ?1) ORDER BY published_at LIMIT 1`,
    economist,
    now - 40 * day,
  );
  const tipped = db.get<{ id: number; uid: number }>(
    'SELECT id, uid FROM posts WHERE uid > 1100 AND published_at < ? ORDER BY published_at DESC LIMIT 1',
    now - 30 * day,
  );
  // Recharges exactly what is then spent, at the same moment, so the pair adds up to zero for the
  // economist. The request ids come from reason and age, such as 'tip 25.4 days ago', so two
  // spendings need different ones.
  const spend = (ago: number, reason: CoinReasonName, coins: number, subject: number | string, to?: number): void => {
    const [at, requestId] = [now - Math.round(ago * day), `${reason} ${ago} days ago`];
    pay(db, at, { to: economist, coins, reason: 'recharge', requestId: `coins for ${requestId}` });
    // Without a receiver, as for the bounty, the member `to` is left out altogether.
    pay(db, at, { from: economist, ...(to && { to }), coins, reason, subject, requestId });
  };
  if (article) {
    spend(33.2, 'paid_post', article.price, article.id, article.uid);
    db.insert('post_purchases', { post_id: article.id, uid: economist, bought_at: now - Math.round(33.2 * day) });
  }
  if (tipped) {
    spend(25.4, 'tip', 20, tipped.id, tipped.uid);
    const tip = {
      post_id: tipped.id,
      uid: economist,
      coins: 20,
      words: '写得好',
      tipped_at: now - Math.round(25.4 * day),
    };
    db.insert('tips', tip);
  }
  spend(190.1, 'bounty', 50, '');
}

/** Readers have tipped what the trader has deleted since. One withdrawal arrived, the next one came back. */
function earn(db: Database, now: number): void {
  readers.slice(20, 32).forEach(({ uid }, index) => {
    // The first reader tips 170 days ago, the twelfth 93 days and some hours ago: still before the
    // first withdrawal, 82 days ago.
    const at = now - (170 - index * 7) * day - index * 2711;
    pay(db, at, { to: uid, coins: 300, reason: 'recharge', requestId: `coins of ${uid} for the trader` });
    pay(db, at, { from: uid, to: trader, coins: 300, reason: 'tip', requestId: `old tip of ${uid}` });
  });
  const card = { uid: trader, name: '东岸银行', num: '0013', bound_at: now - 80 * day };
  const old = { uid: trader, name: '东岸银行', num: '0000', bound_at: now - 90 * day, removed_at: now - 79 * day };
  const cards = [db.insert('bank_cards', card), db.insert('bank_cards', old)];
  // The index picks the card. The withdrawal of 82 days ago uses card 1, bound 90 and removed 79
  // days ago; that of 76 days ago uses card 0, bound 80 days ago.
  for (const [index, ago, coins] of [
    [1, 82, 1500],
    [0, 76, 1500],
  ] as const) {
    const asked_at = now - ago * day;
    const status = index ? '4' : '3';
    const id = db.insert('withdrawals', { uid: trader, bank_card_id: cards[index] ?? 0, coins, status, asked_at });
    pay(db, asked_at, { from: trader, coins, reason: 'withdrawal', subject: id, requestId: `withdrawal ${id}` });
    const back = {
      to: trader,
      coins,
      reason: 'withdrawal_back',
      subject: id,
      requestId: `withdrawal ${id} back`,
    } as const;
    if (index) pay(db, asked_at + 120, back);
  }
}
