/*
 * Sells gifts in live rooms, ranks givers and receivers, and takes hearts for courses. A gift goes
 * from the send handler through once, which deals with repeated requests, to give, which moves the
 * coins and then shows the gift to the room. The rankings have no table of their own: they add up
 * the coin moves with the reason "live_gift", so that word must be the same in give and in both
 * queries. Hearts cost nothing and take a separate path to giveHearts.
 */
import { randomUUID } from 'node:crypto';
import type { LiveLeaderboardEntry, liveGift, liveReputation } from '../../contract/live/gift.ts';
import type { Call, HandlersOf } from '../base/call.ts';
import { coinText, pay } from '../base/coins/ledger.ts';
import { day } from '../base/durations.ts';
import { once } from '../base/once.ts';
import { type PersonRow, personColumns, personOf } from '../base/people.ts';
import { Refusal } from '../base/refusal.ts';
import { tellRoomOf } from './audience.ts';
import { type Gift, giftRecord, gifts } from './gifts.ts';
import { giveHearts } from './hearts.ts';
import { courseRow } from './records.ts';

/**
 * The largest number of one gift in a single request.
 */
const most = 9999;
/** So many taps come together at most. */
const mostHearts = 1000;
/**
 * Rows in a ranking, which has no further pages.
 */
const rankingLength = 50;

/**
 * A person in a ranking. The join that each caller passes decides who that is: the giver or the
 * teacher who received.
 */
interface RankRow extends PersonRow {
  /**
   * Coins added up over the period, not the number of gifts.
   */
  amount: number;
  teacher: string;
}

/**
 * Goes behind the WHERE of the callers, which must name the ranked person "u". The uid settles
 * equal amounts, so their order doesn't change from one request to the next.
 */
const bestFirst = `GROUP BY u.uid ORDER BY amount DESC, u.uid LIMIT ${rankingLength}`;

/** Both rankings are read from the coins that gifts have moved. */
function ranking({ db, now }: Call, count_type: string, grouped: string, ...values: number[]): LiveLeaderboardEntry[] {
  // The period rolls with the clock: 30 days back for "month" and 7 for every other value, not the
  // calendar's month or week. It is bound first, so "moved_at > ?" must be the first placeholder
  // in what the callers pass.
  const since = now - (count_type === 'month' ? 30 : 7) * day;
  return db
    .all<RankRow>(
      `SELECT ${personColumns}, SUM(c.amount) AS amount, t.nickname AS teacher
       FROM coin_moves c JOIN users t ON t.uid = c.to_uid ${grouped} ${bestFirst}`,
      since,
      ...values,
    )
    .map((row) => {
      const { uid, nickname, mzqheadimg, avatar_frame, gid, exp_level } = personOf(row);
      const person = { nickname, mzqheadimg, avatar_frame, gid, exp_level: Number(exp_level), teacher_uid: uid };
      return { ...person, teacher_nickename: row.teacher, get_reward: coinText(row.amount) };
    });
}

interface Present {
  from: number;
  /**
   * The entry of the catalogue itself, so its price is the server's.
   */
  gift: Gift;
  num: number;
  requestId: string;
}

/** Charges for a gift and shows it to the whole room. */
export function give(world: Pick<Call, 'db' | 'sockets' | 'now' | 'language'>, rid: number, present: Present): void {
  const { db, now, language } = world;
  const { from, gift, num, requestId } = present;
  // Reads giver and teacher in one go. There is no row if either the room or the giver is missing.
  const names = db.get<{ nickname: string; avatar: string; teacher_uid: number; teacher: string }>(
    `SELECT u.nickname, u.avatar, t.uid AS teacher_uid, t.nickname AS teacher
     FROM users u JOIN live_rooms r ON r.rid = ?2 JOIN users t ON t.uid = r.uid WHERE u.uid = ?1`,
    from,
    rid,
  );
  if (!names) throw new Refusal(['直播间不存在', '直播間不存在', "This live room doesn't exist"]);
  // The owner of the room gets the whole sum: 3 gifts at 66 make 198 coins.
  const payment = { from, to: names.teacher_uid, coins: gift.price * num, reason: 'live_gift', subject: rid } as const;
  // When pay reports that nothing was paid, the room sees no gift either.
  if (!pay(db, now, { ...payment, requestId })) return;
  // The name is in the language of the call that gives, and everybody in the room gets that same
  // wording.
  const { id, name, bigicon } = giftRecord(gift, language);
  tellRoomOf(world, rid, from, {
    action: 'live-gift-message',
    uid: String(from),
    nickname: names.nickname,
    mzqheadimg: names.avatar,
    gift: { id, name, bigicon },
    num,
    analyst: { nickname: names.teacher },
  });
}

export const liveGiftHandlers: HandlersOf<typeof liveGift & typeof liveReputation> = {
  'live/gift/get_giftgroup': ({ page, pageSize }, { language }) =>
    gifts.slice((page - 1) * pageSize, page * pageSize).map((gift) => giftRecord(gift, language)),

  'live/gift/send': ({ rid, gift_id, num, request_id }, call) => {
    const from = call.user();
    // Looked up by id, so the price comes from the catalogue and never from the request.
    const gift = gifts.find(({ id }) => id === gift_id);
    if (!gift) throw new Refusal(['请选择礼物', '請選擇禮物', 'Choose a gift first']);
    if (num < 1 || num > most) {
      throw new Refusal(['数量须为 1 到 9999', '數量須為 1 到 9999', 'You can give from 1 to 9,999 at once']);
    }
    // The payment gets a fresh id on each run, so two equal gifts that are both meant count as
    // two. Telling a repeated request from a new gift is left to request_id in once.
    const make = () => {
      give(call, rid, { from, gift, num, requestId: `live gift ${randomUUID()}` });
      return gift_id;
    };
    // Room, gift and number go along as the terms of the request.
    once(call, 'live gift', request_id, make, { terms: [rid, gift_id, num] });
    return null;
  },

  'live/gift/devoteLeaderboard': ({ count_type, rid }, call) =>
    ranking(
      call,
      count_type,
      `JOIN users u ON u.uid = c.from_uid
       WHERE c.reason = 'live_gift' AND c.moved_at > ? AND c.to_uid = (SELECT uid FROM live_rooms WHERE rid = ?)`,
      rid,
    ),

  'live/gift/anchorLeaderboard': ({ count_type }, call) =>
    ranking(call, count_type, `JOIN users u ON u.uid = c.to_uid WHERE c.reason = 'live_gift' AND c.moved_at > ?`),

  'live/reputation/add': ({ arrangement_id, num }, call) => {
    // Called for its check alone: hearts are kept by course, without who gave them.
    call.user();
    if (num < 1 || num > mostHearts) throw new Refusal(['数量不正确', '數量不正確', "This number isn't valid"]);
    // courseRow comes first, so hearts are written with the id of a course that was found.
    giveHearts(call.db, call.now, courseRow(call, arrangement_id).id, num);
    return null;
  },
};
