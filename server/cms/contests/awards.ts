import type { ContestWinner } from '../../../contract/cms/contest-document.ts';
import { pay } from '../../base/coins/ledger.ts';
import { boardOf } from '../../base/contests/board.ts';
import { countRanks } from '../../base/contests/count.ts';
import type { ContestRow } from '../../base/contests/entries.ts';
import { guessesOf, type SideActivity, sideTopics } from '../../base/contests/guesses.ts';
import type { Database } from '../../db/database.ts';
import { random } from '../../files/drawings/random.ts';
import { authorsIn, endedWeeks, leadersIn, winnerColumns } from './side-activities.ts';
import { rankOfWeek } from './weeks.ts';

/** The gold coins of a final by the places of those who win them; the last number is for all further ones. */
export const prizes = {
  week1: [500, 300, 200, 50],
  week2: [500, 300, 200, 50],
  wish: [50],
  trade: [200],
  chat: [100],
  interactive: [200],
  guess3: [50],
  guess2: [30],
  guess1: [10],
} as const;
type Prize = keyof typeof prizes;

export const coinsOf = (prize: Prize, place: number): number => prizes[prize][place] ?? prizes[prize].at(-1) ?? 0;

/** How many win what is given to the best, or drawn. */
const most = { wish: 40, trade: 5, chat: 1, interactive: 3 };

/** Who leads in a topic in a week. */
export const bestOfWeek = (
  db: Database,
  contest: ContestRow,
  activity: Extract<SideActivity, 'trade' | 'chat'>,
  time: { from: number; until: number },
): ContestWinner[] => leadersIn(db, sideTopics(contest)[activity], time, most[activity]);

/** What a final has come to beside its ranking: who has won what. */
function winnersOf(db: Database, contest: ContestRow): Record<Prize, readonly number[]> {
  const { end_at: until, join_from_at: from, id } = contest;
  const topics = sideTopics(contest);
  const uids = (people: readonly { uid: string }[]) => [...new Set(people.map(({ uid }) => Number(uid)))];
  const bestOfAll = (activity: 'trade' | 'chat') =>
    uids(endedWeeks(contest, until).flatMap((time) => bestOfWeek(db, contest, activity, time)));
  const winners = boardOf(db, id, 3).map(({ uid }) => Number(uid));
  const guesses = guessesOf(db, id);
  const whoGuessed = (count: number) =>
    guesses
      .filter(({ people }) => people.filter((uid, place) => uid && uid === winners[place]).length === count)
      .map(({ uid }) => uid);
  return {
    week1: uids(rankOfWeek(db, until, contest, 0)),
    week2: uids(rankOfWeek(db, until, contest, 1)),
    wish: drawn(uids(authorsIn(db, topics.wish, { from, until })), most.wish, id),
    trade: bestOfAll('trade'),
    chat: bestOfAll('chat'),
    interactive: uids(leadersIn(db, contest.topic, { from, until }, most.interactive, Object.values(topics))),
    guess3: whoGuessed(3),
    guess2: whoGuessed(2),
    guess1: whoGuessed(1),
  };
}

/** So many of them, by lot. */
function drawn(uids: readonly number[], count: number, seed: number): number[] {
  const draw = random(seed);
  const lots = new Map(uids.map((uid) => [uid, draw()]));
  const lucky = new Set(uids.toSorted((one, other) => (lots.get(one) ?? 0) - (lots.get(other) ?? 0)).slice(0, count));
  return uids.filter((uid) => lucky.has(uid));
}

/** What is due by now, counted and paid: who asks about a contest never reads what it has passed already. */
export function settleContests(world: Parameters<typeof countRanks>[0]): void {
  countRanks(world);
  awardCoins(world);
}

/** Pays the coins of the finals that have ended, once, after their last count. */
function awardCoins({ db, now }: { db: Database; now: number }): void {
  const due = db.all<ContestRow>(
    `SELECT * FROM contests WHERE kind = 'final' AND end_at <= ? AND counted_at >= end_at AND awarded_at IS NULL`,
    now,
  );
  for (const contest of due) {
    const { id: contest_id, end_at } = contest;
    db.transaction(() => {
      for (const [prize, uids] of Object.entries(winnersOf(db, contest)) as [Prize, number[]][]) {
        uids.forEach((uid, place) => {
          db.insert('contest_awards', { contest_id, prize, uid, place });
          const payment = { to: uid, coins: coinsOf(prize, place), reason: 'contest', subject: contest_id } as const;
          pay(db, end_at, { ...payment, requestId: `contest ${contest_id} ${prize} ${uid}` });
        });
      }
      db.update('contests', contest_id, { awarded_at: now });
    });
  }
}

export const winnersFor = (db: Database, contestId: number, prize: Prize): ContestWinner[] =>
  db.all<ContestWinner>(
    `SELECT ${winnerColumns} FROM contest_awards JOIN users u USING (uid) WHERE contest_id = ? AND prize = ? ORDER BY place`,
    contestId,
    prize,
  );
