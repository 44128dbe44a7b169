/*
 * Answers the points shop's requests: a viewer's balances, goods as a recommended list, a page or
 * a single item, and an exchange, which is left entirely to exchange(). Rows of goods pass through
 * recordsOf, which describes them for whoever asks.
 */
import type { scoreGoods } from '../../contract/achievement/score_goods.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { coinText } from '../base/coins/ledger.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { categoryOf } from '../base/rewards/goods.ts';
import { exchange } from './exchange.ts';
import { buyerOf, goodsRecord, type GoodsRow, pointsOf } from './goods-record.ts';

export const scoreGoodsHandlers: HandlersOf<typeof scoreGoods> = {
  'achievement/score_goods/score_gold': (_body, call) => {
    // A guest counts as 0. Spent points are stored as negative amounts, so their sum is negated:
    // rows of -200 and -50 give "250", and no rows give "0".
    const { db, viewer = 0 } = call;
    return {
      current_score: String(pointsOf(call, viewer)),
      used_score: String(
        db.count(`SELECT COALESCE(-SUM(amount), 0) FROM points WHERE uid = ? AND reason = 'goods'`, viewer),
      ),
      user_dianquan: viewer ? coinText(db.count('SELECT coins FROM users WHERE uid = ?', viewer)) : '0',
    };
  },

  'achievement/score_goods/get_recommend': (_body, call) =>
    recordsOf(
      call,
      call.db.all<GoodsRow>('SELECT * FROM goods WHERE is_recommended = 1 AND remain > 0 ORDER BY id'),
    ).filter(({ needless }) => !needless),

  'achievement/score_goods/get': (query, call) => {
    const { cate_id, score_goods_id } = query;
    // An id wins over category and page, and finds goods that are sold out as well.
    if (score_goods_id) {
      return recordsOf(call, call.db.all<GoodsRow>('SELECT * FROM goods WHERE id = ?', score_goods_id));
    }
    // The comparison yields 0 or 1, so whatever is sold out comes last.
    const rows = call.db.all<GoodsRow>('SELECT * FROM goods ORDER BY remain = 0, id');
    // An empty cate_id matches goods of any type, through the '' in the list.
    const isAsked = ({ type }: GoodsRow) => ['', categoryOf(type)].includes(cate_id);
    const ids = pageOf(call, 'goods', query, () => rows.filter(isAsked).map(({ id }) => id));
    return recordsOf(
      call,
      inOrder(ids, rows, ({ id }) => id),
    );
  },

  'achievement/score_goods/exchange': (asked, call) => ({ order_id: String(exchange(call, asked)) }),
};

function recordsOf(call: Call, rows: readonly GoodsRow[]) {
  // Looked up once and shared by all rows of the list.
  const buyer = buyerOf(call);
  return rows.map((goods) => goodsRecord(call, goods, buyer));
}
