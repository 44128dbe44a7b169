/*
 * Lists a member's orders and lets him take them off his list. idsOf collects the ids from both
 * tables, newest first, and a page of them goes to paidOrders and goodsOrders, which each build
 * the orders of their own table. The sign of an id tells the two apart throughout. Deleting an
 * order just notes its id as hidden; the payment and the goods stay.
 */
import type { MyOrder, myOrder, OrderKind } from '../../../contract/members/my_order.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { coinReason, reasonsWith } from '../../base/coins/coin-reasons.ts';
import { quoteOf } from '../../base/kinds.ts';
import { inOrder, pageOf } from '../../base/paging.ts';
import { type Message, Refusal, textIn } from '../../base/refusal.ts';
import { cardCode, categoryOf, type GoodsType } from '../../base/rewards/goods.ts';
import { isRenewal } from '../../community/groups/renewals.ts';
import { paidTitle } from './paid-titles.ts';

/**
 * Everything that somebody has paid for, from two tables: goods of the shop under their own ids, which are also those of
 * the cards, and all else under the negative id of the move that paid for it.
 */
export const myOrderHandlers: HandlersOf<typeof myOrder> = {
  'members/my_order/get_order': (query, call) => {
    if (call.viewer === undefined) return null;
    const isListed = notHiddenBy(call);
    // The list stays as it was when it began, and some may have been deleted since.
    const ids = pageOf(call, 'orders', query, () => idsOf(call, query.type).filter(isListed)).filter(isListed);
    // Both get the whole page: a positive id matches no negated move, and a negative one no goods.
    // The next line puts the two results back into the order of the page.
    const orders = [...paidOrders(call, ids), ...goodsOrders(call, ids)];
    return inOrder(ids, orders, ({ id }) => Number(id));
  },

  'members/my_order/delete_order': ({ id }, call) => {
    const uid = call.user();
    // Both queries ask for the caller's own rows, so somebody else's order isn't found and is
    // answered like one that is gone.
    const [order] = id < 0 ? paidOrders(call, [id]) : goodsOrders(call, [id]);
    // The answer to the first request may have got lost.
    if (!order) return null;
    // Goods without an end have an empty `end_time`, and paid orders have none at all; neither
    // counts as over.
    const isOver = !!order.end_time && Number(order.end_time) <= call.now;
    // Goods still waiting to be used or received have the status '0'. Once their time is over,
    // they can be deleted all the same.
    if (order.type === '8' && order.pay_status !== '1' && !isOver) {
      throw new Refusal([
        '还没有用完的商品不能删除',
        '還沒有用完的商品不能刪除',
        "Goods that you haven't used or received yet can't be deleted",
      ]);
    }
    // A repeated request finds the row there, and OR IGNORE lets it pass.
    call.db.run('INSERT OR IGNORE INTO hidden_orders VALUES (?, ?)', uid, id);
    return null;
  },
};

/** Goods have their orders in `user_goods`, since some cost no coins. */
const paidReasons = (type: string) =>
  reasonsWith(({ order }) => !!order && order !== '8' && ['1', order].includes(type));

/**
 * Reads the hidden ids once and returns a test that can run over many orders without another
 * query.
 */
function notHiddenBy({ db, viewer = 0 }: Call): (id: number) => boolean {
  const hidden = db.all<{ order_id: number }>('SELECT order_id FROM hidden_orders WHERE uid = ?', viewer);
  const ids = new Set(hidden.map(({ order_id }) => order_id));
  return (id) => !ids.has(id);
}

/**
 * Type '1' gives everything and '8' just goods, since paidReasons('8') is empty. Any other type
 * gives the moves of its kind alone. Moves are negated here, so ABS puts the higher id first when
 * two times are equal.
 */
const idsOf = ({ db, viewer = 0 }: Call, type: string): number[] =>
  db
    .all<{ id: number }>(
      `SELECT id FROM (
         SELECT -id AS id, moved_at AS at FROM coin_moves
           WHERE from_uid = ?1 AND reason IN (SELECT value FROM json_each(?2))
         UNION ALL SELECT id, bought_at FROM user_goods WHERE uid = ?1 AND ?3 IN ('1', '8'))
       ORDER BY at DESC, ABS(id) DESC`,
      viewer,
      paidReasons(type),
      type,
    )
    .map(({ id }) => id);

interface PaidRow {
  /**
   * The move's own positive id; it's negated when the order is built.
   */
  id: number;
  reason: string;
  subject: string;
  amount: number;
  moved_at: number;
  status: '1' | '2' | '3';
}

/** A sit-in hears an answer that stands already. */
const statusOfMove = `CASE
  WHEN EXISTS (SELECT 1 FROM coin_moves WHERE request_id = 'house:' || m.reason || ' payment ' || m.id || ' back') THEN '3'
  WHEN reason = 'sit_in' THEN '2'
  WHEN reason = 'question' AND EXISTS (
    SELECT 1 FROM answers WHERE question_id = CAST(m.subject AS INTEGER) AND deleted_at IS NULL) THEN '2'
  WHEN ${isRenewal} THEN '2'
  ELSE '1' END`;

/**
 * The query must call the table `m`, as the status expression uses that name. A payment that was
 * returned is '3' whatever else holds, because that case comes first: for move 41 with the reason
 * 'question' it looks for the request id "house:question payment 41 back". Ids of moves that are
 * no orders find nothing.
 */
function paidOrders(call: Call, ids: readonly number[]): MyOrder[] {
  const rows = call.db.all<PaidRow>(
    `SELECT id, reason, subject, amount, moved_at, ${statusOfMove} AS status FROM coin_moves m
     WHERE from_uid = ? AND -id IN (SELECT value FROM json_each(?)) AND reason IN (SELECT value FROM json_each(?))`,
    call.user(),
    JSON.stringify(ids),
    paidReasons('1'),
  );
  // An empty title falls back to the general words for the reason. Amounts are hundredths of a
  // coin, so 2550 becomes "25.5".
  return rows.map(({ id, reason, subject, amount, moved_at, status }) => ({
    id: String(-id),
    type: coinReason(reason).order as OrderKind,
    title: paidTitle(call, reason, subject) || textIn(call.language, coinReason(reason).words),
    pay_status: status,
    addtime: String(moved_at),
    pay_value: String(amount / 100),
    ...(reason === 'group' && { association_id: subject }),
    quote: quoteOf(call, coinReason(reason).about ?? null, Number(subject)),
  }));
}

interface GoodsRow {
  id: number;
  type: GoodsType;
  /**
   * JSON text with the name in the languages of a Message.
   */
  name: string;
  amount: number;
  illustration: string;
  score: number;
  coins: number;
  address: string;
  logistics_company: string;
  logistics: string;
  bought_at: number;
  /**
   * Null means no end and becomes an empty `end_time`, which delete_order relies on.
   */
  end_at: number | null;
  /**
   * Null until used; goodsOrders then reports '0', except for illustrations, which have nothing to
   * use up and count as '1' from the start.
   */
  used_at: number | null;
}

/**
 * The rows come in no fixed order, so get_order sorts them afterwards. What was paid comes from
 * the member's own row, while name, type and amount are those of the goods as they are now.
 */
function goodsOrders(call: Call, ids: readonly number[]): MyOrder[] {
  const rows = call.db.all<GoodsRow>(
    `SELECT c.*, g.type, g.name, g.amount, g.illustration FROM user_goods c JOIN goods g ON g.id = c.goods_id
     WHERE c.uid = ? AND c.id IN (SELECT value FROM json_each(?))`,
    call.user(),
    JSON.stringify(ids),
  );
  return rows.map((row) => ({
    id: String(row.id),
    type: '8',
    title: textIn(call.language, JSON.parse(row.name) as Message),
    pay_status: row.used_at === null && row.type !== 'illustration' ? '0' : '1',
    addtime: String(row.bought_at),
    pay_value: String(row.coins / 100),
    score: String(row.score),
    end_time: String(row.end_at ?? ''),
    cate_id: categoryOf(row.type),
    code: cardCode(row.type),
    expansion_num: row.type === 'expansion' ? String(row.amount) : '',
    address: row.address,
    logistics_company: row.logistics_company,
    logistics: row.logistics,
    illustration: row.illustration,
  }));
}
