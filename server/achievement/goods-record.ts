import type { ScoreGoods } from '../../contract/achievement/score_goods.ts';
import type { Call } from '../base/call.ts';
import { type Message, textIn } from '../base/refusal.ts';
import { categoryOf, type GoodsType } from '../base/rewards/goods.ts';
import { freePhotosFrom, highestLevel } from '../base/rewards/levels.ts';
import { hasMissedDay } from '../base/rewards/signed-week.ts';
import { rounded } from '../base/trading/market.ts';

export interface GoodsRow {
  id: number;
  type: GoodsType;
  name: string;
  images: string;
  exchange_type: ScoreGoods['exchange_type'];
  score: number;
  dianquan: number;
  discount: number;
  remain: number;
  limited: '0' | '1';
  level: number;
  for_qualified: 0 | 1;
  for_certified: 0 | 1;
  days: number | null;
  description: string;
  exchange_desc: string;
  use_desc: string;
  illustration: string;
}

/** Who looks at the goods, with what he has. */
interface Buyer {
  points: number;
  /** Gold coins. */
  coins: number;
  exp_level: number;
  /** Approved ones, also those that he doesn't show. */
  qualifications: number;
  is_real_name: string;
  /** He owns some, also one that is still in review. */
  circles: number;
  hasPhoto: 0 | 1;
  hasName: 0 | 1;
  /** On a day of this week he didn't sign in. */
  hasMissed: boolean;
}

export const pointsOf = ({ db }: Pick<Call, 'db'>, uid: number): number =>
  db.count('SELECT COALESCE(SUM(amount), 0) FROM points WHERE uid = ?', uid);

export function buyerOf(call: Call): Buyer | undefined {
  const sql = `SELECT coins / 100.0 AS coins, exp_level, is_real_name,
    (SELECT COUNT(*) FROM qualifications q WHERE q.uid = users.uid AND status = '1' AND deleted_at IS NULL) AS qualifications,
    (SELECT COUNT(*) FROM groups g WHERE g.uid = users.uid AND status <> '2') AS circles,
    avatar NOT IN ('', '0') AS hasPhoto, first_name || last_name <> '' AS hasName FROM users WHERE uid = ?`;
  const { viewer = 0 } = call;
  const user = call.db.get<Omit<Buyer, 'points' | 'hasMissed'>>(sql, viewer);
  return user && { ...user, points: pointsOf(call, viewer), hasMissed: hasMissedDay(call, viewer) };
}

/** What goods cost with their discount: points stay whole, coins have two decimals. */
export const priceOf = ({ score, dianquan, discount }: GoodsRow) => ({
  score: Math.round(score * discount),
  dianquan: rounded(dianquan * discount, 2),
});

/** Points and coins don't come back for a card that somebody can't use. */
function needlessFor(buyer: Buyer, type: GoodsType): ScoreGoods['needless'] {
  switch (type) {
    case 'photo':
      if (buyer.exp_level >= freePhotosFrom) return 'photo';
      return buyer.hasPhoto ? '' : 'first';
    case 'name':
      return buyer.hasName ? '' : 'first';
    case 'makeup':
      return buyer.hasMissed ? '' : 'signed';
    case 'boost':
      return buyer.exp_level >= highestLevel ? 'level' : '';
    case 'expansion':
      return buyer.circles ? '' : 'circle';
    default:
      return '';
  }
}

/** Whether he fulfils each condition; a guest learns it after his login. */
export const conditionsOf = (goods: GoodsRow, buyer: Buyer | undefined) => ({
  is_level: !buyer || buyer.exp_level >= goods.level,
  is_qualification: !buyer || !goods.for_qualified || buyer.qualifications > 0,
  is_real_name: !buyer || !goods.for_certified || buyer.is_real_name === '1',
  is_needed: !buyer || !needlessFor(buyer, goods.type),
});

const flag = (value: boolean) => (value ? '1' : '0');

export function goodsRecord(call: Call, goods: GoodsRow, buyer: Buyer | undefined): ScoreGoods {
  const textOf = (texts: string) => textIn(call.language, JSON.parse(texts) as Message);
  const price = priceOf(goods);
  const conditions = conditionsOf(goods, buyer);
  const images = JSON.parse(goods.images) as string[];
  return {
    id: String(goods.id),
    name: textOf(goods.name),
    image: images[0] ?? '',
    images,
    score: String(goods.score),
    dianquan: String(goods.dianquan),
    discount: String(goods.discount),
    exchange_type: goods.exchange_type,
    remain: String(goods.remain),
    limited: goods.limited,
    cate_id: categoryOf(goods.type),
    status: goods.remain > 0 && Object.values(conditions).every(Boolean) ? '1' : '2',
    is_score: flag(!buyer || buyer.points >= price.score),
    is_dianquan: flag(!buyer || buyer.coins >= price.dianquan),
    is_level: flag(conditions.is_level),
    level: String(goods.level),
    is_qualification: flag(conditions.is_qualification),
    is_real_name: flag(conditions.is_real_name),
    needless: buyer ? needlessFor(buyer, goods.type) : '',
    description: textOf(goods.description),
    exchange_desc: textOf(goods.exchange_desc),
    use_desc: textOf(goods.use_desc),
    ...(isBought(call, goods) && { illustration: goods.illustration }),
  };
}

const isBought = ({ db, viewer = 0 }: Call, { id, illustration }: GoodsRow) =>
  !!illustration && !!db.get('SELECT 1 FROM user_goods WHERE uid = ? AND goods_id = ?', viewer, id);
