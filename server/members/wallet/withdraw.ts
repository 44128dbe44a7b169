/*
 * Answers the two histories of a wallet: moves of coins with the balance after each, and money
 * paid in or out, in dollars. Both follow one path: read the viewer's rows, keep the asked
 * direction, let pageOf choose the ids of the page, then bring the rows into that order and turn
 * numbers into text. Amounts stay in hundredths of a coin until that last step. A viewer who isn't
 * signed in gets null.
 */
import type { CurrencyDetail, WalletRecord, withdraw } from '../../../contract/members/withdraw.ts';
import type { Call, HandlersOf } from '../../base/call.ts';
import { inOrder, pageOf } from '../../base/paging.ts';
import { isRenewal } from '../../community/groups/renewals.ts';
import { moveWords } from './paid-titles.ts';

/**
 * 12345 becomes "123.45".
 */
const amountOf = (hundredths: number) => String(hundredths / 100);
/** Hundredths of a gold coin; ten coins make one dollar. */
const dollarsOf = (hundredths: number) => String(hundredths / 1000);

export const withdrawHandlers: HandlersOf<typeof withdraw> = {
  'members/withdraw/currency_details': (query, call) => {
    if (call.viewer === undefined) return null;
    const isAsked = asked(query.type);
    // The direction is filtered after the query, since a balance summed over outgoing moves alone
    // would be wrong.
    const ids = pageOf(call, 'coin moves', query, () =>
      movesOf(call).flatMap(({ id, change }) => (isAsked(change) ? id : [])),
    );
    // Reads the moves of this page again with their balances, which still count all earlier moves.
    // An empty page is sent as '[]' and matches nothing, while leaving the ids out would return
    // the whole history.
    const rows = inOrder(ids, movesOf(call, ids), ({ id }) => id);
    return { details: rows.map((row) => detailOf(call, row)) };
  },

  'members/withdraw/wallet_details': (query, call) => {
    if (call.viewer === undefined) return null;
    const isAsked = asked(query.type);
    const rows = recordsOf(call);
    const ids = pageOf(call, 'money records', query, () =>
      rows.flatMap(({ id, change }) => (isAsked(change) ? id : [])),
    );
    // The sign of the change decides the type, so the amount itself is shown without it: -100000
    // is a withdrawal of 1000 coins, or "100" dollars.
    const records = inOrder(ids, rows, ({ id }) => id).map(({ id, change, status, at }): WalletRecord => ({
      id: String(id),
      type: change < 0 ? 'tixian' : 'deposit',
      shenhe: status,
      original_value: dollarsOf(Math.abs(change)),
      currency: 'usd',
      addtime: String(at),
    }));
    return { details: records };
  },
};

/**
 * '2' keeps what came in, '3' what went out, and anything else keeps all.
 */
const asked = (type: string) => (change: number) => (type === '2' ? change > 0 : type === '3' ? change < 0 : true);

interface MoveRow {
  id: number;
  /** Hundredths of a coin, below 0 when they went away. */
  change: number;
  /**
   * Hundredths of a coin after this move, itself included.
   */
  balance: number;
  reason: string;
  subject: string;
  isRenewal: number;
  moved_at: number;
}

/** The user's moves, the latest first, each with the balance to which it led. */
const movesOf = ({ db, viewer = 0 }: Call, ids?: readonly number[]) =>
  db.all<MoveRow>(
    `SELECT * FROM (
       SELECT id, IIF(to_uid = ?1, amount, -amount) AS change, reason, subject, ${isRenewal} AS isRenewal, moved_at,
         SUM(IIF(to_uid = ?1, amount, -amount)) OVER (ORDER BY moved_at, id) AS balance
       FROM coin_moves m WHERE from_uid = ?1 OR to_uid = ?1)
     WHERE ?2 = '' OR id IN (SELECT value FROM json_each(?2)) ORDER BY moved_at DESC, id DESC`,
    viewer,
    ids ? JSON.stringify(ids) : '',
  );

const detailOf = (call: Call, { id, change, balance, moved_at, ...move }: MoveRow): CurrencyDetail => ({
  id: String(id),
  description: moveWords(call, move),
  type: change < 0 ? 'out' : 'in',
  original_value: amountOf(Math.abs(change)),
  fee: '0',
  actual_value: amountOf(balance),
  addtime: String(moved_at),
});

interface RecordRow {
  /**
   * Three tables share one list, so their ids are spread to stay distinct: number 5 becomes 15 in
   * the ledger, 16 among recharges and 17 among withdrawals.
   */
  id: number;
  change: number;
  /**
   * Rows of the ledger are given '2'. Recharges with that status are left out of their own table,
   * or they would be listed twice.
   */
  status: WalletRecord['shenhe'];
  at: number;
}

/** Money that came stands in the ledger; what waits for a payment, and withdrawals, have tables of their own. */
const recordsOf = ({ db, viewer = 0 }: Call) =>
  db.all<RecordRow>(
    `SELECT id * 3 AS id, amount AS change, '2' AS status, moved_at AS at FROM coin_moves WHERE to_uid = ?1 AND reason = 'recharge'
     UNION ALL SELECT id * 3 + 1, coins * 100, status, asked_at FROM recharges WHERE uid = ?1 AND status <> '2'
     UNION ALL SELECT id * 3 + 2, coins * -100, status, asked_at FROM withdrawals WHERE uid = ?1
     ORDER BY at DESC, id DESC`,
    viewer,
  );
