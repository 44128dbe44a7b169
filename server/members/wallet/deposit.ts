/*
 * Sells gold coins for money and lists exchange rates and a member's group pledges. A recharge is
 * first stored unpaid under a random key, and the client is sent to a payment address that ends in
 * this key. The payment page finds the row with rechargeOf, and settleRecharge records the outcome
 * and pays out the coins. Meanwhile the client can ask for the status by id.
 */
import { randomBytes } from 'node:crypto';
import type { deposit, Pledge } from '../../../contract/members/deposit.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { pay } from '../../base/coins/ledger.ts';
import { once } from '../../base/once.ts';
import { type Message, Refusal, textIn } from '../../base/refusal.ts';
import { wander } from '../../base/trading/market.ts';
import type { Database } from '../../db/database.ts';

/** What one dollar is worth when the world begins. */
const rates = { usa_rmb: 7.01, usa_hk: 7.78 };

/**
 * Stands between the server's origin and the recharge's key in `pay_url`.
 */
export const payPath = '/pay/';

interface Channel {
  names: Message;
  notes: Message;
  /** Gold coins at a time. */
  most?: number;
}

/**
 * The keys are the `payid` that clients send and that is stored with each recharge. The note of
 * '3' names its limit in words, so it must change along with `most`.
 */
const channels: Record<string, Channel> = {
  '1': { names: ['银行卡', '銀行卡', 'Bank card'], notes: ['即时到账', '即時到帳', 'Arrives at once'] },
  '2': { names: ['网上银行', '網路銀行', 'Online banking'], notes: ['适合大额', '適合大額', 'For larger amounts'] },
  '3': {
    names: ['数字钱包', '數位錢包', 'Digital wallet'],
    notes: ['单笔 5,000 金币以内', '單筆 5,000 金幣以內', 'Up to 5,000 coins at a time'],
    most: 5000,
  },
};

/**
 * For channels that set no `most` of their own.
 */
const limits = { least: 10, most: 50_000 };

export const depositHandlers: HandlersOf<typeof deposit> = {
  'members/deposit/huilv': (_body, { db, now }) =>
    Object.entries(rates).map(([item_name, price]) => {
      // `count` reads the single number a query gives, here a time. The result is how long ago the
      // world began.
      const age = now - db.count('SELECT planted_at FROM world');
      return { item_name, item_value: wander(item_name, { price, step: 0.004, digits: 2 }, age).toFixed(2) };
    }),

  'members/deposit/get_channels': (_body, { language }) =>
    Object.entries(channels).map(([payid, { names, notes }]) => ({
      payid,
      cn_name: textIn(language, names),
      notice_text: textIn(language, notes),
    })),

  'members/deposit/recharge': ({ value, payid, request_id }, call) => {
    // Handed to `once` below together with the request id, so that a repeated request can find its
    // first row again.
    const make = () => {
      const coins = Number(value);
      // With a plain lookup, inherited names such as "toString" would pass for a channel.
      const channel = Object.hasOwn(channels, payid) ? channels[payid] : undefined;
      if (!channel) throw new Refusal(['请选择支付方式', '請選擇支付方式', 'Choose how to pay']);
      // The channel's own value wins: '3' allows 10 to 5,000 coins, '1' and '2' allow 10 to
      // 50,000.
      const { least, most } = { ...limits, ...channel };
      // The pattern is needed because Number also accepts forms like "1e3" or "0x10".
      if (!/^\d+$/.test(value) || coins < least || coins > most) {
        const highest = most.toLocaleString('en-US');
        throw new Refusal([
          `这种方式每次可充值 ${least} 到 ${highest} 金币，取整数`,
          `這種方式每次可儲值 ${least} 到 ${highest} 金幣，取整數`,
          `With this method you can buy ${least} to ${highest} gold coins at a time`,
        ]);
      }
      // 16 random bytes as 32 hex digits. rechargeOf looks for nothing but the key, so it must be
      // hard to guess, which a running id isn't.
      const key = randomBytes(16).toString('hex');
      return call.db.insert('recharges', { uid: call.user(), key, coins, payid, asked_at: call.now });
    };
    const isSame = 'SELECT 1 FROM recharges WHERE id = ? AND coins = ? AND payid = ?';
    // Nothing was paid with a lost answer: another amount is simply another payment.
    const { id } = once(call, 'recharge', request_id, make, {
      isThere: (id) => !!call.db.get(isSame, id, Number(value), payid),
    });
    // Read back from the table, because `once` returns just the id, which may be that of an
    // earlier request.
    const key = call.db.get<{ key: string }>('SELECT key FROM recharges WHERE id = ?', id)?.key ?? '';
    return { id: String(id), pay_url: call.origin + payPath + key };
  },

  'members/deposit/get_recharge': ({ id }, call) =>
    call.db.get<{ status: '1' | '2' | '3' }>(
      'SELECT status FROM recharges WHERE id = ? AND uid = ?',
      id,
      call.user(),
    ) ?? null,

  'members/deposit/get_pledges': (_body, call) => pledgesOf(call),
};

export interface Recharge {
  id: number;
  uid: number;
  coins: number;
  payid: string;
  /**
   * '1' is undecided, '2' paid and '3' not paid.
   */
  status: '1' | '2' | '3';
}

/** What the payment page is about. */
export const rechargeOf = (db: Database, key: string): Recharge | undefined =>
  db.get<Recharge>('SELECT * FROM recharges WHERE key = ?', key);

/** What the payment service has decided. The coins come once, however often it says so. */
export function settleRecharge(
  { db, now }: Pick<Call, 'db' | 'now'>,
  { id, uid, coins }: Recharge,
  isPaid: boolean,
): void {
  // Status and coins change together, so no recharge is marked as paid without its coins.
  db.transaction(() => {
    // Just an undecided row changes. A second report finds '2' or '3', changes nothing and so pays
    // nothing: the first decision stands.
    const { changes } = db.run(`UPDATE recharges SET status = ? WHERE id = ? AND status = '1'`, isPaid ? '2' : '3', id);
    if (changes && isPaid)
      pay(db, now, { to: uid, coins, reason: 'recharge', subject: id, requestId: `recharge ${id}` });
  });
}

/**
 * Amounts are stored in hundredths of a coin, so 50000 is shown as "500". A pledge counts as
 * returned when a move with the same reason and group went back to the member.
 */
const pledgesOf = (call: Call): Pledge[] =>
  call.db.all<Pledge & object>(
    `SELECT CAST(m.id AS TEXT) AS id, m.subject AS group_id, g.name, CAST(m.amount / 100 AS TEXT) AS value,
       CAST(moved_at AS TEXT) AS addtime, IIF(EXISTS (
         SELECT 1 FROM coin_moves b WHERE b.to_uid = m.from_uid AND b.reason = m.reason AND b.subject = m.subject), '1', '0') AS is_returned
     FROM coin_moves m JOIN groups g ON g.id = CAST(m.subject AS INTEGER)
     WHERE from_uid = ? AND reason = 'group_pledge' ORDER BY moved_at DESC, m.id DESC`,
    call.user(),
  );
