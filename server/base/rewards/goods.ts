import type { Database } from '../../db/database.ts';
import type { Call } from '../call.ts';
import { day } from '../durations.ts';
import { type Message, textIn } from '../refusal.ts';

/** What a card does, and its code on the client, which sends some cards to the page that uses them. */
const cards = {
  /** Makes room for more members in one of the user's circles. */
  expansion: 'KRK',
  /** Another name. */
  name: 'GMK',
  /** Another photo. */
  photo: 'TXK',
  /** Signs in for a day that was missed. */
  makeup: 'BQK',
  /** Multiplies the experience of a day. */
  boost: 'JSK',
} as const;
export type CardType = keyof typeof cards;
export type GoodsType = CardType | 'parcel' | 'illustration';

export const cardCode = (type: GoodsType): string => (type in cards ? cards[type as CardType] : '');

/** "1" cards, "2" parcels, "3" illustrations. */
export const categoryOf = (type: GoodsType): '1' | '2' | '3' =>
  type === 'parcel' ? '2' : type === 'illustration' ? '3' : '1';

/** What somebody got with an order of the shop. */
export function goodsName({ db, language }: Pick<Call, 'db' | 'language'>, order: number): string {
  const sql = 'SELECT name FROM goods WHERE id = (SELECT goods_id FROM user_goods WHERE id = ?)';
  const name = db.get<{ name: string }>(sql, order)?.name;
  return name ? textIn(language, JSON.parse(name) as Message) : '';
}

/** Somebody's cards of a type that can still be used, for a query with `uid`, `type` and `now`: the first ends first. */
export const usableCards = `FROM user_goods c JOIN goods g ON g.id = c.goods_id
  WHERE c.uid = ?1 AND g.type = ?2 AND c.used_at IS NULL AND IFNULL(c.end_at, ?3 + 1) > ?3 ORDER BY IFNULL(c.end_at, 1e12), c.id`;

/** Where the shop sells cards of a type, first what isn't sold out. */
export const goodsFor = (db: Database, type: CardType): string =>
  String(db.count('SELECT id FROM goods WHERE type = ? ORDER BY remain = 0, id', type));

/** Uses up the named card, or, when it is another one or none, the one that ends first. False when there is none. */
export function spendCard(db: Database, now: number, uid: number, type: CardType, id = 0): boolean {
  const cards = db.all<{ id: number }>(`SELECT c.id ${usableCards}`, uid, type, now);
  const card = cards.find((one) => one.id === id) ?? cards[0];
  return !!card && db.update('user_goods', card.id, { used_at: now });
}

const boostLasts = day;

/** The boost card that works for somebody now: it multiplies his experience by `amount`. */
export const activeBoost = (db: Database, now: number, uid: number): { amount: number; until: number } | undefined =>
  db.get(
    `SELECT amount, used_at + ${boostLasts} AS until FROM user_goods c JOIN goods g ON g.id = c.goods_id
     WHERE uid = ? AND type = 'boost' AND used_at > ?`,
    uid,
    now - boostLasts,
  );
