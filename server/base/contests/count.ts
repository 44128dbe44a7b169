import type { Database } from '../../db/database.ts';
import type { World } from '../call.ts';
import { earnTitle } from '../rewards/titles.ts';
import { rounded } from '../trading/market.ts';
import type { ContestRow } from './entries.ts';
import { countedOrders, heldAt } from './orders.ts';

/** What somebody's orders have come to. Rates are parts of 1. */
export interface Figures {
  uid: number;
  /** What the account held when the time began. */
  start: number;
  profit: number;
  profit_rate: number;
  win_rate: number;
  max_drawdown: number;
  total_lots: number;
  close_num: number;
  score: number;
}

interface Closed {
  profit: number;
  lots: number;
}

/** The figures of all who take part, over the orders that they closed in a time, the best first. */
export function figuresIn(db: Database, contestId: number, from: number, until: number): Figures[] {
  const orders = db.all<Closed & { uid: number }>(
    `SELECT e.uid, o.profit, o.lots FROM ${countedOrders}
     WHERE e.contest_id = ? AND o.close_at >= ? AND o.close_at < ? ORDER BY o.close_at, o.ticket`,
    contestId,
    from,
    until,
  );
  const ordersOf = Map.groupBy(orders, ({ uid }) => uid);
  return db
    .all<{ uid: number; start: number }>(
      `SELECT e.uid, ${heldAt('?')} AS start FROM contest_entries e JOIN trade_accounts a ON a.id = e.account_id
       WHERE e.contest_id = ? AND e.status IN ('1', '2') ORDER BY e.joined_at, e.uid`,
      from,
      contestId,
    )
    .map(({ uid, start }) => figuresOf(uid, start, ordersOf.get(uid) ?? []))
    .sort((one, other) => other.score - one.score);
}

function figuresOf(uid: number, start: number, orders: readonly Closed[]): Figures {
  let equity = start;
  let highest = start;
  let max_drawdown = 0;
  for (const { profit } of orders) {
    equity += profit;
    highest = Math.max(highest, equity);
    max_drawdown = Math.max(max_drawdown, (highest - equity) / (highest || 1));
  }
  const figures = {
    profit: rounded(equity - start, 2),
    profit_rate: start > 0 ? (equity - start) / start : 0,
    win_rate: orders.filter(({ profit }) => profit > 0).length / (orders.length || 1),
    max_drawdown: Math.min(1, max_drawdown),
  };
  const total_lots = rounded(
    orders.reduce((sum, { lots }) => sum + lots, 0),
    2,
  );
  return { uid, start, ...figures, total_lots, close_num: orders.length, score: orders.length ? scoreOf(figures) : 0 };
}

/** Of a hundred points sixty are for the gain, and twenty each for won orders and for small losses on the way. */
const scoreOf = ({ profit_rate, win_rate, max_drawdown }: Pick<Figures, 'profit_rate' | 'win_rate' | 'max_drawdown'>) =>
  rounded(60 / (1 + Math.exp(-4 * profit_rate)) + 20 * win_rate + 20 * (1 - max_drawdown), 2);

const countedEvery = 60;

/** Works out the ranks of the contests that run, once a minute, and a last time when they have ended. */
export function countRanks({ db, now, sockets }: { db: Database; now: number; sockets?: World['sockets'] }): void {
  const due = db.all<ContestRow>(
    `SELECT * FROM contests WHERE kind <> 'articles' AND begin_at <= ?1 AND COALESCE(counted_at, 0) < end_at
       AND (end_at <= ?1 OR COALESCE(counted_at, 0) <= ?1 - ${countedEvery})`,
    now,
  );
  for (const contest of due) {
    db.transaction(() => count(db, contest, Math.min(now, contest.end_at)));
    if (sockets && contest.end_at <= now) crown({ db, sockets, now: () => now }, contest.id);
  }
}

/** The title of whoever has won a contest. */
export const champion = 5;

/** He carries it from then on. */
function crown(world: Pick<World, 'db' | 'now' | 'sockets'>, contestId: number): void {
  const sql = 'SELECT uid FROM contest_entries WHERE contest_id = ? AND place = 1';
  const winner = world.db.get<{ uid: number }>(sql, contestId);
  if (winner) earnTitle(world, winner.uid, champion);
}

function count(db: Database, { id, begin_at }: ContestRow, until: number): void {
  const isRunning = `status IN ('1', '2') AND account_id IS NOT NULL`;
  db.run(`UPDATE contest_entries SET status = '2' WHERE contest_id = ? AND ${isRunning}`, id);
  let place = 0;
  // An order that was closed in this very second counts, too.
  for (const { uid, start, ...figures } of figuresIn(db, id, begin_at, until + 1)) {
    const isOut = start + figures.profit <= 0;
    const state = isOut
      ? { status: '5', ended_at: until, place: null }
      : { status: '2', ended_at: null, place: ++place };
    const row = { ...state, ...figures };
    const columns = Object.keys(row).map((name) => `${name} = ?`);
    db.run(
      `UPDATE contest_entries SET ${columns.join(', ')} WHERE contest_id = ? AND uid = ?`,
      ...Object.values(row),
      id,
      uid,
    );
  }
  db.update('contests', id, { counted_at: until });
}
