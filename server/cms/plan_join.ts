/*
 * Answers what clients ask about a contest, such as its ranking, entrants, orders and equity
 * curve, and lets a user join. Each handler finds the contest through contestIn, which settles
 * contests first, so a request right after the end already reads the final state. The ranking and
 * the entrants are paged in two steps: pageOf chooses the uids of the page, then a second query
 * loads just those rows and inOrder puts them back in the order of the uids.
 */
import type {
  BonusPool,
  ContestEnlistRow,
  ContestParticipant,
  LeaderboardRow,
  planJoin,
} from '../../contract/cms/plan_join.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { boardColumns, placed } from '../base/contests/board.ts';
import { type ContestRow, contestNamed, enter } from '../base/contests/entries.ts';
import { latestOrders, orderRecords } from '../base/contests/orders.ts';
import { inOrder, pageOf } from '../base/paging.ts';
import { Refusal } from '../base/refusal.ts';
import { found } from '../base/search.ts';
import type { Value } from '../db/database.ts';
import { settleContests } from './contests/awards.ts';
import { equityOf, momentOf } from './contests/figures.ts';

interface Paged {
  page: number;
  pageSize: number;
  proposal_code: string;
}

/**
 * Settling has to come before any reading, or the caller could see places and statuses from before
 * the end. An unknown code is refused here, so callers can use the row without a check.
 */
function contestIn(call: Call, code: string): ContestRow {
  settleContests(call);
  const contest = contestNamed(call.db, code);
  if (!contest) throw new Refusal(['没有这场比赛', '沒有這場比賽', "This contest doesn't exist"]);
  return contest;
}

/** A page of the ranking. */
function board(call: Call, kind: string, query: Paged & { keyword?: string }): LeaderboardRow[] {
  const { id } = contestIn(call, query.proposal_code);
  const rows = () =>
    call.db.all<{ uid: number; nickname: string }>(
      `SELECT e.uid, u.nickname FROM ${placed} AND e.contest_id = ? ORDER BY e.place`,
      id,
    );
  // Passed on as a function, so the whole ranking is read only when pageOf calls it. A search
  // matches nicknames alone.
  const idsNow = () => found(rows(), query.keyword ?? '', ({ nickname }) => [nickname]).map(({ uid }) => uid);
  const uids = pageOf(call, kind, query, idsNow);
  // The uids travel as one JSON array, which keeps the SQL the same for a page of any length. IN
  // promises no order, hence inOrder below.
  const shown = call.db.all<LeaderboardRow>(
    `SELECT ${boardColumns} FROM ${placed} AND e.contest_id = ? AND e.uid IN (SELECT value FROM json_each(?))`,
    id,
    JSON.stringify(uids),
  );
  return inOrder(uids, shown, ({ uid }) => Number(uid));
}

/** A page of those who signed up, the latest first. */
function enlisted(call: Call, kind: string, query: Paged, condition: string): ContestEnlistRow[] {
  const { id } = contestIn(call, query.proposal_code);
  // condition and more become part of the SQL, so they must be fixed text and never input. Values
  // for placeholders in more are bound after the contest id.
  const rows = <Row>(columns: string, more = '', ...values: Value[]) =>
    call.db.all<Row>(
      `SELECT ${columns} FROM contest_entries e JOIN users u USING (uid) WHERE contest_id = ? AND ${condition} ${more}`,
      id,
      ...values,
    );
  // Who has quit is sorted by when he quit, others by when they joined; the uid settles ties, so
  // that pages don't overlap.
  const uids = pageOf(call, kind, query, () =>
    rows<{ uid: number }>('e.uid', 'ORDER BY COALESCE(ended_at, joined_at) DESC, e.uid').map(({ uid }) => uid),
  );
  const shown = rows<ContestEnlistRow>(
    `CAST(e.uid AS TEXT) AS uid, u.nickname, u.avatar AS mzqheadimg, e.status,
     COALESCE(CAST(e.ended_at AS TEXT), '') AS endtime`,
    'AND e.uid IN (SELECT value FROM json_each(?))',
    JSON.stringify(uids),
  );
  return inOrder(uids, shown, ({ uid }) => Number(uid));
}

/**
 * The final board is the same ranking under another kind for pageOf. It opens at the very second
 * of end_at, when end_at > now is no longer true.
 */
export const planJoinHandlers: HandlersOf<typeof planJoin> = {
  'cms/plan_join/leaderboard': (query, call) => board(call, 'leaderboard', query),

  'cms/plan_join/end_leaderboard': (query, call) =>
    contestIn(call, query.proposal_code).end_at > call.now ? [] : board(call, 'end leaderboard', query),

  'cms/plan_join/user_detail': ({ proposal_code, uid }, call) =>
    call.db.get<ContestParticipant>(
      `SELECT ${boardColumns}, printf('%.2f', e.profit) AS profit, CAST(e.profit_rate AS TEXT) AS profit_rate,
         CAST(e.win_rate AS TEXT) AS win_rate, CAST(e.max_drawdown AS TEXT) AS max_drawdown,
         printf('%.2f', e.total_lots) AS total_lots, CAST(e.close_num AS TEXT) AS close_num
       FROM ${placed} AND e.contest_id = ? AND e.uid = ?`,
      contestIn(call, proposal_code).id,
      uid,
    ) ?? null,

  'cms/plan_join/user_equity': ({ proposal_code, uid }, call) => equityOf(call, contestIn(call, proposal_code), uid),

  'cms/plan_join/trade_orders': (query, call) => {
    const { id } = contestIn(call, query.proposal_code);
    return orderRecords(
      call.db,
      id,
      pageOf(call, 'contest orders', query, () => latestOrders(call.db, id)),
    );
  },

  'cms/plan_join/search_enlists': (query, call) => enlisted(call, 'enlists', query, 'TRUE'),
  'cms/plan_join/search_end': (query, call) => enlisted(call, 'quits', query, `e.status = '3'`),

  'cms/plan_join/bonus_pool': ({ proposal_code }, call): BonusPool => {
    // With join_until_at 1000 the status is '2' at 999 and '1' from 1000 on.
    const { id, join_until_at } = contestIn(call, proposal_code);
    // Counts entries of any status, so those who quit remain in the number.
    const join_num = call.db.count('SELECT COUNT(*) FROM contest_entries WHERE contest_id = ?', id);
    return { status: join_until_at > call.now ? '2' : '1', join_num };
  },

  'cms/plan_join/broadcast': ({ proposal_code }, call) => momentOf(call.db, contestIn(call, proposal_code)),

  'cms/plan_join/join': ({ proposal_code, trade_account_id }, call) => {
    // The uid comes from the call and not from the query, so one can enter only himself.
    const uid = call.user();
    enter(call.db, call.now, contestIn(call, proposal_code), uid, trade_account_id);
    return null;
  },
};
