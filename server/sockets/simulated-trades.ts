import type { World } from '../base/call.ts';
import { minute } from '../base/durations.ts';
import type { Symbol } from '../base/trading/market.ts';
import type { Position } from '../base/trading/position.ts';
import { trade } from '../base/trading/trade.ts';
import { pick } from '../files/drawings/random.ts';

/**
 * The owner of an account opens a position; the next time he closes it. It has the size of his last one, and the same
 * product unless another is named.
 */
export function takeTurn({ db, sockets, now }: World, accountId: number, symbol?: Symbol): void {
  const last = db.get<Position & { isFresh: number }>(
    `SELECT *, close_at IS NULL AND open_at >= (SELECT COALESCE(MAX(close_at), 0) FROM trade_orders WHERE account_id = ?1)
       AS isFresh FROM trade_orders WHERE account_id = ?1 ORDER BY ticket DESC`,
    accountId,
  );
  const chosen = symbol ?? last?.symbol ?? 'XAUUSD';
  const market = { db, sockets, now: now() };
  if (last?.isFresh && last.symbol === chosen) trade(market, accountId, { ticket: last.ticket });
  else trade(market, accountId, { symbol: chosen, direction: pick(Math.random, [0, 1]), lots: last?.lots ?? 0.1 });
}

/** Prices need a while to move: what is closed at once has brought nothing. At the time ?1, of an account "a". */
const hasWaited = `NOT EXISTS (SELECT 1 FROM trade_orders o WHERE o.account_id = a.id AND o.open_at > ?1 - ${3 * minute})`;

/** One of the traders trades; whoever signs in decides for himself. */
export function somebodyTrades(world: World): void {
  const account = world.db.get<{ id: number }>(
    `SELECT a.id FROM trade_accounts a JOIN users USING (uid)
     WHERE is_played AND closed_at IS NULL AND ${hasWaited} ORDER BY RANDOM() LIMIT 1`,
    world.now(),
  );
  if (account) takeTurn(world, account.id);
}

/** One of those in a contest opens a position, or closes it. */
export function somebodyCompetes(world: World): void {
  const entry = world.db.get<{ account_id: number }>(
    `SELECT account_id FROM contest_entries e JOIN contests c ON c.id = contest_id AND ?1 BETWEEN begin_at AND end_at
     JOIN trade_accounts a ON a.id = account_id JOIN users u ON u.uid = e.uid
     WHERE e.status = '2' AND is_played AND closed_at IS NULL AND ${hasWaited} ORDER BY RANDOM() LIMIT 1`,
    world.now(),
  );
  if (entry) takeTurn(world, entry.account_id);
}
