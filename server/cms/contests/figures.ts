/*
 * Computes the figures of a contest from the database. The whole contest is summed up by momentOf,
 * which joins the starting funds, the profit of the counted orders, the best order and the long
 * and short sides of gold and silver. The daily curve of one participant comes from equityOf,
 * which starts at what the account held at the beginning and adds the profits of closed orders day
 * by day. Nothing is kept between calls, so both reflect what the tables hold when they are asked.
 */
import type { ContestBroadcast, ContestEquityPoint, LongShortCount } from '../../../contract/cms/plan_join.ts';
import type { Call } from '../../base/call.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { countedOrders, heldAt } from '../../base/contests/orders.ts';
import { dayIn } from '../../base/days.ts';
import { day } from '../../base/durations.ts';
import { rounded } from '../../base/trading/market.ts';
import type { Database } from '../../db/database.ts';

/** What all accounts held at the beginning. */
export const fundsAtStart = (db: Database, { id, begin_at }: ContestRow): number =>
  db.count(
    `SELECT COALESCE(SUM(${heldAt('?')}), 0)
     FROM contest_entries e JOIN trade_accounts a ON a.id = e.account_id WHERE e.contest_id = ?`,
    begin_at,
    id,
  );

/** Long and short orders of a product. */
export const sidesOf = (db: Database, contestId: number, symbol: string): LongShortCount =>
  db.get<LongShortCount>(
    `SELECT COALESCE(SUM(o.direction = 0), 0) AS buy, COALESCE(SUM(o.direction = 1), 0) AS sell FROM ${countedOrders}
     WHERE e.contest_id = ? AND o.symbol = ?`,
    contestId,
    symbol,
  ) as LongShortCount;

/** The order that has brought the most, and whose it was. */
export const bestOrder = (db: Database, contestId: number): ContestBroadcast['max_profit'] =>
  db.get<NonNullable<ContestBroadcast['max_profit']>>(
    `SELECT CAST(e.uid AS TEXT) AS uid, u.nickname, printf('%.2f', o.profit) AS profit
     FROM ${countedOrders} JOIN users u ON u.uid = e.uid WHERE e.contest_id = ? AND o.profit > 0 ORDER BY o.profit DESC`,
    contestId,
  );

/** A contest as it stands at this moment, from its orders. */
export function momentOf(db: Database, contest: ContestRow): ContestBroadcast {
  // An aggregate without GROUP BY gives one row even when no order matches, and COALESCE turns the
  // empty sum into 0.
  const sums = db.get<{ profit: number; close_num: number }>(
    `SELECT COALESCE(SUM(o.profit), 0) AS profit, COUNT(*) AS close_num FROM ${countedOrders} WHERE e.contest_id = ?`,
    contest.id,
  );
  // Only orders with a profit above 0 qualify. Without one this is undefined, and the spread below
  // then leaves the key out of the answer.
  const max_profit = bestOrder(db, contest.id);
  return {
    btime: String(contest.begin_at),
    etime: String(contest.end_at),
    ...(max_profit && { max_profit }),
    funds: (fundsAtStart(db, contest) + (sums?.profit ?? 0)).toFixed(0),
    close_num: String(sums?.close_num ?? 0),
    XAU: sidesOf(db, contest.id, 'XAUUSD'),
    XAG: sidesOf(db, contest.id, 'XAGUSD'),
  };
}

/** What somebody's account held at the end of each day of a contest, today included. */
export function equityOf({ db, now, timeZone }: Call, contest: ContestRow, uid: number): ContestEquityPoint[] {
  // The placeholder inside heldAt stands in the SELECT list, before those of the WHERE clause, so
  // begin_at has to be the first argument.
  const entry = db.get<{ start: number; ended_at: number | null }>(
    `SELECT e.ended_at, ${heldAt('?')} AS start FROM contest_entries e JOIN trade_accounts a ON a.id = e.account_id WHERE e.contest_id = ? AND e.uid = ?`,
    contest.begin_at,
    contest.id,
    uid,
  );
  // The curve stops at whichever comes first: now, the end of the contest, or the moment the entry
  // ended. A null ended_at sets no limit of its own.
  const end = Math.min(now, contest.end_at, entry?.ended_at ?? now);
  if (!entry || end <= contest.begin_at) return [];
  const orders = db.all<{ close_at: number; profit: number }>(
    `SELECT o.close_at, o.profit FROM ${countedOrders} WHERE e.contest_id = ? AND e.uid = ?`,
    contest.id,
    uid,
  );
  // Orders are grouped by the calendar day in the caller's time zone, the same way the loop below
  // names its days, so that the keys match.
  const gains = Map.groupBy(orders, ({ close_at }) => dayIn(timeZone, close_at));
  let equity = entry.start;
  const points: ContestEquityPoint[] = [];
  const last = dayIn(timeZone, end);
  // Days are compared, not times. A contest that begins on Monday at 18:00 and is cut off on
  // Wednesday at 09:00 still gets its point for Wednesday, although the third step lies after the
  // cut.
  for (let time = contest.begin_at; dayIn(timeZone, time) <= last; time += day) {
    const date = dayIn(timeZone, time);
    // A day without orders repeats the value before it. From 1000, with +50.5, nothing and -20,
    // the points are 1050.5, 1050.5 and 1030.5.
    for (const { profit } of gains.get(date) ?? []) equity += profit;
    // Rounding touches only the point, not the running sum, so rounding errors don't add up over
    // the days.
    points.push({ record_date: date.slice(5), orderby_equity: rounded(equity, 2) });
  }
  return points;
}
