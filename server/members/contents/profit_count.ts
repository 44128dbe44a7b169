/*
 * Reports what the caller has earned in coins: by period, by day, as single earnings, and how much
 * can be withdrawn. Everything is read from `coin_moves`, where a move counts as an earning if its
 * reason is among those of `earningsOf`. Amounts stay in hundredths while they are added up and
 * become coins at the very end, through `coinsOf` or, for withdrawals, by rounding down.
 */
import type { ProfitDailyRow, ProfitListItem, profitCount } from '../../../contract/members/profit_count.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { coinReason, reasonsWith } from '../../base/coins/coin-reasons.ts';
import { beginOf, dayAfter, dayIn, daysOfRange, weekOf } from '../../base/days.ts';
import { inOrder, pageOf } from '../../base/paging.ts';
import { textIn } from '../../base/refusal.ts';
import { paidTitle } from '../wallet/paid-titles.ts';

/** The reasons that are earnings of a kind; "all" and "" are all of them. */
export const earningsOf = (kind: string): string =>
  reasonsWith(({ earning }) => !!earning && ['', 'all', earning].includes(kind));

export const profitCountHandlers: HandlersOf<typeof profitCount> = {
  'members/profit_count/profit_key_data': ({ profit_type }, call) => {
    const today = dayIn(call.timeZone, call.now);
    const [monday = today] = weekOf(today);
    // Runs from the start of the first day up to, but not including, the start of the second.
    // Neighbouring periods therefore never count a move twice.
    const earned = (from: string, to: string) =>
      coinsOf(received(call, earningsOf(profit_type), beginOf(call.timeZone, from), beginOf(call.timeZone, to)));
    const tomorrow = dayAfter(today, 1);
    // If today is Wednesday the 10th, this week runs from the 8th up to the 11th and last week
    // from the 1st up to the 8th.
    return {
      today_count: earned(today, tomorrow),
      yesterday_count: earned(dayAfter(today, -1), today),
      week_count: earned(monday, tomorrow),
      last_week_count: earned(dayAfter(monday, -7), monday),
      total_count: coinsOf(received(call, earningsOf(profit_type))),
      // What was earned with one kind can't be told from the rest once some of it is spent.
      tixian_count: ['', 'all'].includes(profit_type) ? String(withdrawable(call)) : '',
    };
  },

  'members/profit_count/profit_count_list': ({ time_type }, call) => earnedDays(call, time_type),

  'members/profit_count/profit_list': (query, call) => {
    // The id decides between moves of the same moment, so that their order is fixed from page to
    // page.
    const ids = () =>
      call.db.all<{ id: number }>(
        `SELECT id FROM coin_moves WHERE to_uid = ? AND reason IN (SELECT value FROM json_each(?))
         ORDER BY moved_at DESC, id DESC`,
        call.user(),
        earningsOf(query.type),
      );
    return earnings(
      call,
      pageOf(call, 'earnings', query, () => ids().map(({ id }) => id)),
    );
  },
};

/** Hundredths as coins, without a point where there is none. */
const coinsOf = (amount: number) => String(amount / 100);

/** In which column of a day an earning stands. */
const columns: Record<string, keyof ProfitDailyRow> = {
  get_article_reword: 'total_reward',
  distribute_article_reword: 'total_adopt',
  get_article_profit: 'total_article',
  get_qa_question: 'total_question',
  edu_course_get: 'total_edu',
  tixian_group_gold: 'total_group',
  get_qa_visit: 'total_qa_visit',
};

/** The newest day first. */
function earnedDays(call: Call, range: 1 | 2 | 3): ProfitDailyRow[] {
  const days = daysOfRange(call, range).reverse();
  // Read once for the whole range and divided into days afterwards. The last day is the oldest, as
  // the list has been reversed.
  const moves = call.db.all<{ reason: string; amount: number; moved_at: number }>(
    `SELECT reason, amount, moved_at FROM coin_moves
     WHERE to_uid = ? AND reason IN (SELECT value FROM json_each(?)) AND moved_at >= ?`,
    call.user(),
    earningsOf('all'),
    beginOf(call.timeZone, days.at(-1) ?? ''),
  );
  const movesOn = Map.groupBy(moves, ({ moved_at }) => dayIn(call.timeZone, moved_at));
  return days.map((day) => {
    const ofDay = movesOn.get(day) ?? [];
    // Without an argument it adds up all earnings of the day. Hundredths are added before
    // dividing, so 150 and 250 give "4". A day without moves gives "0".
    const sumOf = (earning?: string) =>
      coinsOf(
        ofDay
          .filter(({ reason }) => !earning || coinReason(reason).earning === earning)
          .reduce((sum, { amount }) => sum + amount, 0),
      );
    const kinds = Object.entries(columns).map(([earning, column]) => [column, sumOf(earning)]);
    // The total is summed from the moves and not from the columns, so an earning that has no
    // column still counts.
    return { ...(Object.fromEntries(kinds) as unknown as ProfitDailyRow), timeb: day, total_all: sumOf() };
  });
}

function earnings(call: Call, ids: readonly number[]): ProfitListItem[] {
  // The user is checked again, so a foreign id would bring no row. The left join keeps earnings
  // whose sender isn't found in `users`; their nickname becomes empty.
  const rows = call.db.all<{
    id: number;
    reason: string;
    subject: string;
    amount: number;
    moved_at: number;
    nickname: string | null;
  }>(
    `SELECT m.id, reason, subject, amount, moved_at, nickname FROM coin_moves m LEFT JOIN users u ON u.uid = from_uid
     WHERE to_uid = ? AND m.id IN (SELECT value FROM json_each(?))`,
    call.user(),
    JSON.stringify(ids),
  );
  // The query gives its rows in no certain order, so they are put back into that of the ids. Where
  // `paidTitle` has nothing, the words for the reason serve as title, in the caller's language.
  return inOrder(ids, rows, ({ id }) => id).map(({ id, reason, subject, amount, moved_at, nickname }) => ({
    id: String(id),
    title: paidTitle(call, reason, subject) || textIn(call.language, coinReason(reason).words),
    nickname: nickname ?? '',
    value: coinsOf(amount),
    addtime: String(moved_at),
  }));
}

/** Hundredths of a coin that came to the user for these reasons. */
const received = (call: Call, reasons: string, from = 0, to = Number.MAX_SAFE_INTEGER) =>
  call.db.count(
    `SELECT COALESCE(SUM(amount), 0) FROM coin_moves
     WHERE to_uid = ? AND reason IN (SELECT value FROM json_each(?)) AND moved_at >= ? AND moved_at < ?`,
    call.user(),
    reasons,
    from,
    to,
  );

/** Whole coins that were earned and neither withdrawn nor spent: what was paid in can't be withdrawn. */
export function withdrawable(call: Call): number {
  const { db } = call;
  const uid = call.user();
  // What has left by withdrawal, less what came back. 3000 withdrawn and 1000 returned make 2000.
  const gone = db.count(
    `SELECT COALESCE(SUM(IIF(from_uid = ?1, amount, -amount)), 0) FROM coin_moves
     WHERE ?1 IN (from_uid, to_uid) AND reason IN ('withdrawal', 'withdrawal_back')`,
    uid,
  );
  const balance = db.count('SELECT coins FROM users WHERE uid = ?', uid);
  // With 10000 earned and 2000 gone, 8000 remain. A balance of 5050 limits that to 50 coins, as
  // the rest was spent; a balance of 9000 allows 80, as the surplus wasn't earned. A negative
  // result becomes 0.
  return Math.max(0, Math.floor(Math.min(received(call, earningsOf('all')) - gone, balance) / 100));
}
