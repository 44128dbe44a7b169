import type { z } from 'zod';
import type { scoreGoods } from '../../contract/achievement/score_goods.ts';
import type { Call } from '../base/call.ts';
import { pay } from '../base/coins/ledger.ts';
import { day } from '../base/durations.ts';
import { once } from '../base/once.ts';
import { Refusal } from '../base/refusal.ts';
import { buyerOf, conditionsOf, type GoodsRow, pointsOf, priceOf } from './goods-record.ts';

type Asked = z.output<(typeof scoreGoods)['achievement/score_goods/exchange']['body']>;

/** Pays for goods and gives the id of the order. All of it happens, or nothing. */
export function exchange(call: Call, asked: Asked): number {
  const { request_id, ...terms } = asked;
  const make = () => {
    const goods = call.db.get<GoodsRow>('SELECT * FROM goods WHERE id = ?', asked.score_goods_id);
    if (!goods) throw new Refusal(['商品已下架', '商品已下架', 'This item is no longer available']);
    refuseUnfit(call, goods);
    const { score, coins } = chargeOf(goods, asked);
    const address = goods.type === 'parcel' ? addressOf(call, asked.address_id) : '';
    call.db.run('UPDATE goods SET remain = remain - 1 WHERE id = ?', goods.id);
    return payFor(call, goods, { score, coins, address });
  };
  // Cards are used up, and bought again.
  const seldom = isIllustration(call, asked.score_goods_id) ? asked.score_goods_id : undefined;
  return once(call, 'goods', request_id, make, { terms, seldom }).id;
}

const isIllustration = ({ db }: Call, id: number) =>
  !!db.get(`SELECT 1 FROM goods WHERE id = ? AND type = 'illustration'`, id);

function refuseUnfit(call: Call, goods: GoodsRow): void {
  if (!goods.remain) throw new Refusal(['已经兑完了', '已經兌完了', 'Sold out']);
  if (!Object.values(conditionsOf(goods, buyerOf(call))).every(Boolean)) {
    throw new Refusal(['还不满足兑换条件', '還不滿足兌換條件', "You don't meet the conditions yet"]);
  }
}

/** What it costs in the currency that the user chose. He pays no other price than the one he saw. */
function chargeOf(goods: GoodsRow, { pay_type, score, dianquan }: Asked): { score: number; coins: number } {
  const price = priceOf(goods);
  const way = { '1': 'score', '2': 'dianquan', '3': 'both', '4': pay_type }[goods.exchange_type];
  const charge = {
    score: way === 'dianquan' ? 0 : price.score,
    coins: way === 'score' ? 0 : price.dianquan,
  };
  const isKnown = ['score', 'dianquan', goods.exchange_type === '3' && 'both'].includes(way);
  if (!isKnown) throw new Refusal(['请选择支付方式', '請選擇支付方式', 'Choose how to pay']);
  if (Number(score) !== charge.score || Number(dianquan) !== charge.coins) {
    throw new Refusal([
      '价格有变动，请刷新后再兑换',
      '價格有變動，請重新整理後再兌換',
      'The price has changed. Please refresh and try again.',
    ]);
  }
  return charge;
}

/** As one line: later changes of the address don't reach a parcel on its way. */
function addressOf({ db, viewer = 0 }: Call, id: number): string {
  const row = db.get<{ line: string }>(
    `SELECT consignee || ' ' || area_code || ' ' || phone || ' ' || region || province || city || district || address AS line
     FROM addresses WHERE id = ? AND uid = ?`,
    id,
    viewer,
  );
  if (!row) throw new Refusal(['请选择收货地址', '請選擇收貨地址', 'Choose a delivery address']);
  return row.line;
}

function payFor(call: Call, goods: GoodsRow, order: { score: number; coins: number; address: string }): number {
  const { db, now } = call;
  const uid = call.user();
  const { score, coins, address } = order;
  if (pointsOf(call, uid) < score) throw new Refusal(['积分不足', '積分不足', "You don't have enough points"]);
  const id = db.insert('user_goods', {
    uid,
    goods_id: goods.id,
    score,
    coins: Math.round(coins * 100),
    address,
    bought_at: now,
    end_at: goods.days && now + goods.days * day,
  });
  if (score) db.insert('points', { uid, amount: -score, reason: 'goods', subject: id, granted_at: now });
  if (coins) pay(db, now, { from: uid, coins, reason: 'goods', subject: id, requestId: `goods ${id}` });
  return id;
}
