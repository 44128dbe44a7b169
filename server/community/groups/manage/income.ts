/*
 * Shows a circle's owner its key figures and moves its income into the owner's own balance. Both
 * handlers go through ownGroup first, so others are refused. The coin ledger is the source for all
 * amounts: transferable derives from it what may leave the circle, and both the figures and the
 * transfer ask it. A transfer is booked under its own reason, which lowers what transferable finds
 * the next time.
 */
import { randomUUID } from 'node:crypto';
import type { GroupDay, groupManage } from '../../../../contract/community/group_manage.ts';
import type { Call, HandlersOf } from '../../../base/call.ts';
import { keptFor, pay } from '../../../base/coins/ledger.ts';
import { beginOf, dayIn, daysOfRange } from '../../../base/days.ts';
import { day } from '../../../base/durations.ts';
import { house, notify } from '../../../base/notices.ts';
import { once } from '../../../base/once.ts';
import { circleMoves, refundableOf } from '../membership.ts';
import { ownGroup, refusal } from './leading.ts';

const activeFor = 30 * day;

export const incomeHandlers = {
  'community/group/key_data': ({ group_id, time_type }, call) => {
    const { id } = ownGroup(call, group_id);
    const days = daysOf(call, id, daysOfRange(call, time_type));
    const today = days.at(-1)?.day ?? '';
    const since = beginOf(call.timeZone, today);
    const { db, now } = call;
    const members = db.count('SELECT COUNT(*) FROM group_members WHERE group_id = ?', id);
    const posts = (from: number) =>
      db.count(
        `SELECT COUNT(*) FROM post_groups JOIN posts ON id = post_id
         WHERE group_id = ? AND deleted_at IS NULL AND published_at BETWEEN ? AND ?`,
        id,
        from,
        now,
      );
    // Joined today and still there, against left today after joining earlier. With 5 such arrivals
    // and 2 such departures the day shows 3; who came and went within the day counts on neither
    // side.
    const came = db.count('SELECT COUNT(*) FROM group_members WHERE group_id = ? AND joined_at >= ?', id, since);
    const went = db.count(
      'SELECT COUNT(*) FROM group_departures WHERE group_id = ? AND left_at >= ?2 AND joined_at < ?2',
      id,
      since,
    );
    // People active in the 30 days up to now. The figure for today subtracts the same window
    // ending at the day's start, so it can be negative.
    const active = activePeople(call, id, now);
    return {
      active_num: String(active),
      article_num: String(posts(0)),
      member_num: String(members),
      profit_num: String(keptFor(db, id, circleMoves.joined, circleMoves.back)),
      today: {
        active_num: active - activePeople(call, id, since),
        article_num: posts(since),
        member_num: came - went,
        profit_num: days.at(-1)?.profit_num ?? 0,
      },
      days,
      cash_out_gold: String(transferable(call, id)),
      held_gold: String(refundableOf(call, id)),
      moved_gold: String(-keptFor(db, id, circleMoves.income)),
    };
  },

  'community/group/tixian_group': ({ group_id, gold_num, request_id }, call) => {
    const { db, now } = call;
    const uid = call.user();
    // The checks belong inside make: after a transfer the remaining amount is lower, and a
    // repeated request checked outside would be refused although it had succeeded.
    const make = () => {
      const { id } = ownGroup(call, group_id);
      const coins = Number(gold_num);
      const most = transferable(call, id);
      // Number alone would also take "1e2" or an empty text, so the digits are tested as well.
      if (!/^\d+$/.test(gold_num) || coins < 1 || coins > most) {
        throw most
          ? refusal(
              `请输入 1 到 ${most} 的整数`,
              `請輸入 1 到 ${most} 的整數`,
              `Enter a whole number from 1 to ${most}`,
            )
          : refusal('还没有可转出的金币', '還沒有可轉出的金幣', "There's nothing to transfer yet");
      }
      const payment = { to: uid, coins, reason: circleMoves.income, subject: id };
      pay(db, now, { ...payment, requestId: `income ${randomUUID()}` });
      notify(call, { type: 'withdrawal_success', to: uid, from: house, group_id: id, coins });
      return id;
    };
    once(call, 'circle income', request_id, make, { terms: [group_id, gold_num] });
    return null;
  },
} satisfies Partial<HandlersOf<typeof groupManage>>;

/** Whole coins that no member can ask back any more. */
function transferable(call: Call, id: number): number {
  // Moved income counts as negative here. With 500 kept and 200 still refundable, 300 can go; once
  // they have gone, 200 less 200 leaves 0.
  const kept = keptFor(call.db, id, circleMoves.joined, circleMoves.back, circleMoves.income);
  return Math.max(0, Math.floor(kept - refundableOf(call, id)));
}

/**
 * Posts in the circle and comments under them, as uid and time. One person can appear many times,
 * so whoever counts people must remove duplicates.
 */
const deeds = `SELECT p.uid, p.published_at AS at FROM post_groups g JOIN posts p ON p.id = post_id
    WHERE group_id = ?1 AND deleted_at IS NULL
  UNION ALL SELECT c.uid, c.added_at FROM post_groups g JOIN comments c ON c.target_id = post_id
    WHERE group_id = ?1 AND comment_type = 'community_article' AND deleted_at IS NULL`;

const activePeople = ({ db }: Call, id: number, until: number) =>
  db.count(`SELECT COUNT(DISTINCT uid) FROM (${deeds}) WHERE at > ?2 AND at <= ?3`, id, until - activeFor, until);

/** Today is the last one. */
function daysOf({ db, now, timeZone }: Call, id: number, names: readonly string[]): GroupDay[] {
  // The names run from oldest to newest, so the first one bounds both queries; the rows are shared
  // out among the days afterwards.
  const from = beginOf(timeZone, names[0] ?? '');
  const active = db.all<{ uid: number; at: number }>(
    `SELECT * FROM (${deeds}) WHERE at > ?2 AND at <= ?3`,
    id,
    from,
    now,
  );
  // Amounts are stored in hundredths. A move without a receiver is a payment in and counts as
  // positive, a refund as negative; transfers to the owner are left out, so they don't reduce
  // profit.
  const moves = db.all<{ coins: number; at: number }>(
    `SELECT IIF(to_uid IS NULL, amount, -amount) / 100.0 AS coins, moved_at AS at FROM coin_moves
     WHERE subject = ? AND reason IN (?, ?) AND moved_at > ?`,
    String(id),
    circleMoves.joined,
    circleMoves.back,
    from,
  );
  const dayOf = ({ at }: { at: number }) => dayIn(timeZone, at);
  const [activeOn, movesOn] = [Map.groupBy(active, dayOf), Map.groupBy(moves, dayOf)];
  // Built from the names and not from the rows, so a day without any activity still appears, with
  // zeros.
  return names.map((name) => ({
    day: name,
    active_num: new Set(activeOn.get(name)?.map(({ uid }) => uid)).size,
    profit_num: (movesOn.get(name) ?? []).reduce((sum, { coins }) => sum + coins, 0),
  }));
}
