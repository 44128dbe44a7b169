import type { ContestWinner, SpecialPrize, TradeMatchResult } from '../../../contract/cms/contest-document.ts';
import type { LeaderboardRow } from '../../../contract/cms/plan_join.ts';
import { boardOf } from '../../base/contests/board.ts';
import { type Figures, figuresIn } from '../../base/contests/count.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { week } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';
import { sceneAddress } from '../../files/addresses.ts';
import { bestOrder, fundsAtStart, sidesOf } from './figures.ts';
import { awards, common, ofFinal, signUp, specialPrizes, withPool } from './texts.ts';

const text = (time: number) => new Date(time * 1000).toISOString();

/** The file that the people who run a contest publish, with what its orders have come to by now. */
export function documentOf(db: Database, now: number, contest: ContestRow): TradeMatchResult {
  const times = {
    warm_time: text(contest.warm_at),
    propaganda_time: text(contest.end_at),
    btime: text(contest.begin_at),
    etime: text(contest.end_at),
  };
  if (contest.kind === 'articles') return { ...times, applyTopic: `#${contest.topic}#` };
  const isFinal = contest.kind === 'final';
  const hasEnded = contest.end_at <= now;
  return {
    ...times,
    is_prize: contest.has_pool === 1,
    is_final: isFinal,
    ...common,
    ...signUp(contest.apply_topic),
    ...(contest.has_pool && { ...withPool, special_prize: prizesOf(db, contest, hasEnded) }),
    ...(isFinal && { ...ofFinal, ...weeksOf(db, now, contest), ...peopleOf(db) }),
    ...(hasEnded && resultsOf(db, contest)),
  };
}

/** The ranking of one week, by the orders of that week. */
function rankOfWeek(db: Database, { id, begin_at, end_at }: ContestRow, index: number, most: number): LeaderboardRow[] {
  const from = begin_at + index * week;
  const rows = new Map(boardOf(db, id).map((row) => [Number(row.uid), row]));
  return figuresIn(db, id, from, Math.min(from + week, end_at))
    .filter(({ close_num }) => close_num)
    .flatMap(({ uid, score }) => {
      const row = rows.get(uid);
      return row ? [{ ...row, orderby_value: score.toFixed(2) }] : [];
    })
    .slice(0, most)
    .map((row, place) => ({ ...row, end_rank: String(place + 1) }));
}

const shownOfWeek = 10;

/** The weeks that have begun. */
function weeksOf(db: Database, now: number, contest: ContestRow): TradeMatchResult {
  const rank = (index: number) =>
    contest.begin_at + index * week < now ? rankOfWeek(db, contest, index, shownOfWeek) : [];
  const [first, second] = [rank(0), rank(1)];
  const [one, two, three] = (second.length ? second : first).map(({ nickname }) => nickname);
  return {
    weekly_rank1: first,
    weekly_rank2: second,
    weekly_update_time1: first.length ? '第一周' : '',
    weekly_update_time2: second.length ? '第二周' : '',
    ...(one && { weekly_auth1: one }),
    ...(two && { weekly_auth2: two }),
    ...(three && { weekly_auth3: three }),
  };
}

const winner = `CAST(u.uid AS TEXT) AS uid, u.nickname, u.avatar AS mzqheadimg`;

/** So many of those whom others follow, leaving out the first ones: each prize has its own people. */
const somePeople = (db: Database, count: number, skipped: number): ContestWinner[] =>
  db.all<ContestWinner>(
    `SELECT ${winner} FROM users u WHERE username IS NULL AND gid = '1' AND closed_at IS NULL AND avatar <> '0' AND uid > 1000
     ORDER BY exp_level DESC, uid LIMIT ? OFFSET ?`,
    count,
    skipped,
  );

const peopleOf = (db: Database): TradeMatchResult => ({
  weekly_best: somePeople(db, 5, 3),
  liveRoomBest: somePeople(db, 1, 12)[0]?.nickname ?? '',
});

/** Who gets which special prize, once that is known. */
function prizesOf(db: Database, contest: ContestRow, hasEnded: boolean): SpecialPrize[] {
  if (!hasEnded) return [...specialPrizes];
  const figures = figuresIn(db, contest.id, contest.begin_at, contest.end_at).filter(({ close_num }) => close_num);
  const best = (rows: readonly Figures[], value: (row: Figures) => number) =>
    rows.toSorted((one, other) => value(other) - value(one))[0]?.uid;
  const winners = [
    best(
      figures.filter(({ profit }) => profit > 0),
      ({ max_drawdown }) => -max_drawdown,
    ),
    best(figures, ({ close_num }) => close_num),
    best(
      figures.filter(({ close_num }) => close_num >= 10),
      ({ win_rate }) => win_rate,
    ),
  ];
  return specialPrizes.map((prize, index) => ({
    ...prize,
    ...db.get<ContestWinner>(`SELECT ${winner} FROM users u WHERE uid = ?`, winners[index] ?? 0),
  }));
}

/** Once the contest is over: its figures, and for a final all its rankings and winners. */
function resultsOf(db: Database, contest: ContestRow): TradeMatchResult {
  const { id, kind, begin_at, end_at } = contest;
  const figures = figuresIn(db, id, begin_at, end_at);
  const best = bestOrder(db, id);
  const lots = figures.reduce((sum, { total_lots }) => sum + total_lots, 0);
  const results: TradeMatchResult = {
    background3: sceneAddress('city', id, 'wide'),
    final_awards_summary: awards.final,
    data: {
      total_lots: lots.toFixed(2),
      total_applicants: String(db.count('SELECT COUNT(*) FROM contest_entries WHERE contest_id = ?', id)),
      total_participants: String(figures.filter(({ close_num }) => close_num).length),
      total_funds: fundsAtStart(db, contest).toFixed(0),
      ...(best && { max_profit: { profit: best.profit } }),
      XAU: sidesOf(db, id, 'XAUUSD'),
      XAG: sidesOf(db, id, 'XAGUSD'),
    },
  };
  return kind === 'final' ? { ...results, ...finalResultsOf(db, contest, figures) } : results;
}

function finalResultsOf(db: Database, contest: ContestRow, figures: readonly Figures[]): TradeMatchResult {
  const final = boardOf(db, contest.id);
  const by = (value: (row: Figures) => number) =>
    figures
      .toSorted((one, other) => value(other) - value(one))
      .slice(0, 3)
      .flatMap(({ uid }, place) => {
        const row = final.find((one) => Number(one.uid) === uid);
        return row ? [{ ...row, end_rank: String(place + 1) }] : [];
      });
  return {
    final_week_awards_summary: awards.week,
    moments: '24 位选手，三周，一个凌晨三点的群聊。',
    final_rank: {
      final: final.slice(0, 10),
      special1: by(({ profit_rate }) => profit_rate),
      special2: by(({ win_rate }) => win_rate),
      week1: rankOfWeek(db, contest, 0, shownOfWeek),
      week2: rankOfWeek(db, contest, 1, shownOfWeek),
      wish: somePeople(db, 40, 20),
      trade: somePeople(db, 5, 0),
      chat: somePeople(db, 2, 9),
      interactive: somePeople(db, 3, 14),
      guess: { guess3: somePeople(db, 1, 61), guess2: somePeople(db, 4, 62), guess1: somePeople(db, 9, 66) },
    },
  };
}
