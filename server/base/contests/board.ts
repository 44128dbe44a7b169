import type { LeaderboardRow } from '../../../contract/cms/plan_join.ts';
import type { Database } from '../../db/database.ts';

/** The columns of a `LeaderboardRow`, for entries "e". */
export const boardColumns = `CAST(e.uid AS TEXT) AS uid, u.nickname, u.avatar AS mzqheadimg,
  CAST(e.place AS TEXT) AS end_rank, printf('%.2f', e.score) AS orderby_value,
  CAST(c.counted_at AS TEXT) AS orderby_time, a.account AS trade_account`;

/** Those who have a place in a contest. */
export const placed = `contest_entries e JOIN contests c ON c.id = e.contest_id JOIN users u ON u.uid = e.uid
  JOIN trade_accounts a ON a.id = e.account_id WHERE e.place IS NOT NULL`;

/** The ranking of a contest as its last count found it. */
export const boardOf = (db: Database, contestId: number, most = -1): LeaderboardRow[] =>
  db.all<LeaderboardRow>(
    `SELECT ${boardColumns} FROM ${placed} AND e.contest_id = ? ORDER BY e.place LIMIT ?`,
    contestId,
    most,
  );
