/*
 * Puts together the published document of a contest from its row, fixed texts and figures counted
 * from its orders. documentOf starts with the times and adds parts by kind, prize pool and whether
 * the end has passed, so a reader sees results only after it. The winners of the side prizes are
 * read from what awards.ts has stored, while rankings and figures are counted on each call.
 */
import type { ContestWinner, SpecialPrize, TradeMatchResult } from '../../../contract/cms/contest-document.ts';
import { boardOf } from '../../base/contests/board.ts';
import { type Figures, figuresIn } from '../../base/contests/count.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import type { Database } from '../../db/database.ts';
import { sceneAddress } from '../../files/addresses.ts';
import { bestOfWeek, winnersFor } from './awards.ts';
import { bestOrder, fundsAtStart, sidesOf } from './figures.ts';
import { endedWeeks, winnerColumns } from './side-activities.ts';
import { awards, common, ofFinal, signUp, specialPrizes, withPool } from './texts.ts';
import { rankOfWeek } from './weeks.ts';

/**
 * Times are kept in seconds, but Date takes milliseconds.
 */
const text = (time: number) => new Date(time * 1000).toISOString();

/** The file that the people who run a contest publish, with what its orders have come to by now. */
export function documentOf(db: Database, now: number, contest: ContestRow): TradeMatchResult {
  const times = {
    title: contest.title,
    warm_time: text(contest.warm_at),
    propaganda_time: text(contest.end_at),
    btime: text(contest.begin_at),
    etime: text(contest.end_at),
  };
  // A contest of articles has no orders to count, so its document ends here with the times and the
  // topic.
  if (contest.kind === 'articles') return { ...times, applyTopic: `#${contest.topic}#` };
  const isFinal = contest.kind === 'final';
  // The end itself counts as over: at now equal to end_at the results are already shown.
  const hasEnded = contest.end_at <= now;
  // Spreading false or 0 adds nothing, so a part whose condition fails leaves no keys behind. A
  // later part replaces keys of the same name from an earlier one.
  return {
    ...times,
    is_prize: contest.has_pool === 1,
    is_final: isFinal,
    ...common,
    ...signUp(contest.apply_topic),
    ...(contest.has_pool && { ...withPool, special_prize: prizesOf(db, contest, hasEnded) }),
    ...(isFinal && { ...ofFinal(contest), ...weeksOf(db, now, contest) }),
    ...(hasEnded && resultsOf(db, contest)),
  };
}

/** The weeks that have begun, and who was the best of the last one that is over. */
function weeksOf(db: Database, now: number, contest: ContestRow): TradeMatchResult {
  const [first, second] = [rankOfWeek(db, now, contest, 0), rankOfWeek(db, now, contest, 1)];
  // The second week's names take over as soon as its ranking has anyone; until then the first
  // week's stand. With fewer than three people the missing names are left out of the answer.
  const [one, two, three] = (second.length ? second : first).map(({ nickname }) => nickname);
  // Undefined until the first week is over; then there is no best trader and the name for the live
  // room is empty.
  const last = endedWeeks(contest, now).at(-1);
  return {
    weekly_rank1: first,
    weekly_rank2: second,
    weekly_update_time1: first.length ? '第一周' : '',
    weekly_update_time2: second.length ? '第二周' : '',
    ...(one && { weekly_auth1: one }),
    ...(two && { weekly_auth2: two }),
    ...(three && { weekly_auth3: three }),
    weekly_best: last ? bestOfWeek(db, contest, 'trade', last) : [],
    liveRoomBest: (last && bestOfWeek(db, contest, 'chat', last)[0]?.nickname) ?? '',
  };
}

/** Who gets which special prize, once that is known. */
function prizesOf(db: Database, contest: ContestRow, hasEnded: boolean): SpecialPrize[] {
  // A copy, so that a caller who changes the list doesn't change the shared texts.
  if (!hasEnded) return [...specialPrizes];
  // Whoever has closed no order can't win a special prize.
  const figures = figuresIn(db, contest.id, contest.begin_at, contest.end_at).filter(({ close_num }) => close_num);
  // Sorts from the highest value down and takes the first. Equal values keep the order of
  // figuresIn, and an empty list gives undefined.
  const best = (rows: readonly Figures[], value: (row: Figures) => number) =>
    rows.toSorted((one, other) => value(other) - value(one))[0]?.uid;
  // Matched with specialPrizes by position, so both lists must keep the same order. The drawdown
  // is negated because the smallest wins: of 5 and 12, -5 is the higher value.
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
  // When no user is found, the spread adds nothing and the prize appears without a winner.
  return specialPrizes.map((prize, index) => ({
    ...prize,
    ...db.get<ContestWinner>(`SELECT ${winnerColumns} FROM users u WHERE uid = ?`, winners[index] ?? 0),
  }));
}

/** Once the contest is over: its figures, and for a final all its rankings and winners. */
function resultsOf(db: Database, contest: ContestRow): TradeMatchResult {
  const { id, kind, begin_at, end_at } = contest;
  const figures = figuresIn(db, id, begin_at, end_at);
  // May be missing, and then max_profit is left out altogether.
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

/**
 * The side prizes come from contest_awards, which awardCoins fills after the last count, so until
 * then their lists are empty.
 */
function finalResultsOf(db: Database, contest: ContestRow, figures: readonly Figures[]): TradeMatchResult {
  const final = boardOf(db, contest.id);
  const winners = (prize: Parameters<typeof winnersFor>[2]) => winnersFor(db, contest.id, prize);
  // The three highest by a value, shown with their rows from the final board but with end_rank set
  // to the place in this list.
  const by = (value: (row: Figures) => number) =>
    figures
      .toSorted((one, other) => value(other) - value(one))
      .slice(0, 3)
      .flatMap(({ uid }, place) => {
        // The board keeps uids as text. Somebody missing from it is dropped after the places are
        // given, so without the second the list shows ranks 1 and 3, and nobody moves up.
        const row = final.find((one) => Number(one.uid) === uid);
        return row ? [{ ...row, end_rank: String(place + 1) }] : [];
      });
  return {
    final_week_awards_summary: awards.week,
    moments: '24 位选手，三周，一个凌晨三点的群聊。',
    final_rank: {
      final: final.slice(0, awards.final.length),
      special1: by(({ profit_rate }) => profit_rate),
      special2: by(({ win_rate }) => win_rate),
      week1: rankOfWeek(db, contest.end_at, contest, 0),
      week2: rankOfWeek(db, contest.end_at, contest, 1),
      wish: winners('wish'),
      trade: winners('trade'),
      chat: winners('chat'),
      interactive: winners('interactive'),
      guess: { guess3: winners('guess3'), guess2: winners('guess2'), guess1: winners('guess1') },
    },
  };
}
