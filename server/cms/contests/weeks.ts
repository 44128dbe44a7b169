/*
 * Ranks one week of a contest by joining two sources: the leaderboard supplies the row of each
 * person, and the figures of that week's orders supply the score and the order.
 */
import type { LeaderboardRow } from '../../../contract/cms/plan_join.ts';
import { boardOf } from '../../base/contests/board.ts';
import { figuresIn } from '../../base/contests/count.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { week } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';

const shown = 10;

/** The best ten of one week of a contest, by the orders of that week; nobody before it begins. */
export function rankOfWeek(
  db: Database,
  now: number,
  { id, begin_at, end_at }: ContestRow,
  index: number,
): LeaderboardRow[] {
  // Weeks count from 0, so index 1 begins 7 days after the start.
  const from = begin_at + index * week;
  if (from >= now) return [];
  // The board has its uids as strings, the figures as numbers. Without Number no lookup would
  // match.
  const rows = new Map(boardOf(db, id).map((row) => [Number(row.uid), row]));
  return figuresIn(db, id, from, Math.min(from + week, end_at))
    .filter(({ close_num }) => close_num)
    .flatMap(({ uid, score }) => {
      // Somebody missing from the board is dropped before the cut to ten, so places stay without
      // gaps.
      const row = rows.get(uid);
      return row ? [{ ...row, orderby_value: score.toFixed(2) }] : [];
    })
    .slice(0, shown)
    .map((row, place) => ({ ...row, end_rank: String(place + 1) }));
}
