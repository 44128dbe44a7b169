import type { profitCount } from '../../contract/members/profit_count.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { reasonsWith } from '../base/coin-reasons.ts';
import { dayAfter, dayIn, momentIn, weekOf } from '../base/days.ts';
import { coinText } from '../base/ledger.ts';

/** The reasons that are earnings of a kind; "all" and "" are all of them. */
export const earningsOf = (kind: string): string =>
  reasonsWith(({ earning }) => !!earning && ['', 'all', earning].includes(kind));

export const profitCountHandlers: HandlersOf<typeof profitCount> = {
  'members/profit_count/profit_key_data': ({ profit_type }, call) => {
    const today = dayIn(call.timeZone, call.now);
    const [monday = today] = weekOf(today);
    const earned = (from: string, to: string) =>
      coinText(received(call, earningsOf(profit_type), beginOf(call, from), beginOf(call, to)));
    const tomorrow = dayAfter(today, 1);
    return {
      today_count: earned(today, tomorrow),
      yesterday_count: earned(dayAfter(today, -1), today),
      week_count: earned(monday, tomorrow),
      last_week_count: earned(dayAfter(monday, -7), monday),
      total_count: coinText(received(call, earningsOf(profit_type))),
      tixian_count: String(withdrawable(call)),
    };
  },
};

const beginOf = ({ timeZone }: Call, day: string) => momentIn(timeZone, `${day} 00:00:00`) ?? 0;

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
  const gone = db.count(
    `SELECT COALESCE(SUM(IIF(from_uid = ?1, amount, -amount)), 0) FROM coin_moves
     WHERE ?1 IN (from_uid, to_uid) AND reason IN ('withdrawal', 'withdrawal_back')`,
    uid,
  );
  const balance = db.count('SELECT coins FROM users WHERE uid = ?', uid);
  return Math.max(0, Math.floor(Math.min(received(call, earningsOf('all')) - gone, balance) / 100));
}
