import type { FollowRule } from '../../../contract/trade/follow_order.ts';
import { tellOfOrder } from '../contests/orders.ts';
import { fundsOf } from './funds.ts';
import { priceAt, profitOf } from './market.ts';
import type { Market, Opening, Position } from './position.ts';
import { ruleAgainst } from './rules.ts';
import { renewShown } from './shown-orders.ts';
import { type Subscription, tellFollower, type ToldTrade } from './tell-follower.ts';

/** Of a copy: its subscription, and the ticket of the trader's position. */
interface Origin {
  follow_order_id: number;
  copied_ticket: number;
}

/**
 * Opens a position of an account at the price of the moment, or closes the one with a ticket; those who copy the account
 * do the same. All trades of the world go through here. Gives the ticket: undefined when the account has nothing left to
 * trade with, or no such open position.
 */
export function trade(
  market: Market,
  accountId: number,
  wish: Opening | { ticket: number },
  origin?: Origin,
): number | undefined {
  return market.db.transaction(() =>
    'ticket' in wish ? close(market, accountId, wish.ticket) : open(market, accountId, wish, origin),
  );
}

function open(market: Market, account_id: number, opening: Opening, origin?: Origin): number | undefined {
  const { db, now } = market;
  if (fundsOf(db, now, account_id).equity <= 0) return undefined;
  const latest = db.count('SELECT MAX(ticket) FROM trade_orders WHERE account_id = ?', account_id);
  const ticket = (latest || account_id * 100_000) + 1;
  const position = { account_id, ticket, open_price: priceAt(db, opening.symbol, now), ...opening };
  db.insert('trade_orders', { ...position, open_at: now, ...origin });
  // A copy is never copied again, or two accounts that copy each other would trade for ever.
  if (!origin) openCopies(market, position);
  return ticket;
}

function close(market: Market, accountId: number, ticket: number): number | undefined {
  const { db, now } = market;
  const position = db.get<Position>(
    'SELECT * FROM trade_orders WHERE account_id = ? AND ticket = ? AND close_at IS NULL',
    accountId,
    ticket,
  );
  if (!position) return undefined;
  const { symbol, direction, lots, open_price } = position;
  const close_price = priceAt(db, symbol, now);
  db.run(
    'UPDATE trade_orders SET close_price = ?, close_at = ?, profit = ? WHERE account_id = ? AND ticket = ?',
    close_price,
    now,
    profitOf(symbol, direction, lots, open_price, close_price),
    accountId,
    ticket,
  );
  renewShown(db, now, accountId, ticket);
  tellOfOrder(market, { account_id: accountId, ticket });
  closeCopies(market, position, close_price);
  return ticket;
}

/** Every account that copies this one opens the same, unless the rules of all its subscriptions are against that. */
function openCopies(market: Market, position: Position): void {
  const { symbol, direction, lots, open_price: price, take_profit = 0, stop_loss = 0 } = position;
  const told = { symbol, direction, lots, price };
  for (const { subscription, against } of subscriptionsOn(market, position)) {
    if (against) {
      tellFollower(market, subscription, against, told);
      continue;
    }
    const origin = { follow_order_id: subscription.id, copied_ticket: position.ticket };
    const copy = trade(market, subscription.account_id, { symbol, direction, lots, take_profit, stop_loss }, origin);
    tellFollower(market, subscription, copy === undefined ? 'trade_open_fail' : 'trade_open_success', told);
  }
}

/** One for each account, however many it has: the oldest that lets the trade in, if any does. */
function subscriptionsOn({ db, now }: Market, position: Position) {
  const all = db
    .all<Subscription>(
      `SELECT * FROM follow_orders WHERE followed_account_id = ? AND status = '1' AND end_at > ? ORDER BY id`,
      position.account_id,
      now,
    )
    .map((subscription) => {
      const against = ruleAgainst(JSON.parse(subscription.rules) as FollowRule[], position);
      return { subscription, against };
    });
  const inOrder = [...all.filter(({ against }) => !against), ...all.filter(({ against }) => against)];
  const accounts = inOrder.map(({ subscription }) => subscription.account_id);
  return inOrder.filter((_, place) => accounts.indexOf(accounts[place] as number) === place);
}

/** What a subscription has opened closes with the trader's position, also when the subscription is over by then. */
function closeCopies(market: Market, { account_id, ticket }: Position, price: number): void {
  const copies = market.db.all<Subscription & ToldTrade & { copy: number }>(
    `SELECT f.*, o.ticket AS copy, symbol, direction, lots FROM follow_orders f JOIN trade_orders o ON o.follow_order_id = f.id
     WHERE followed_account_id = ? AND copied_ticket = ? AND close_at IS NULL`,
    account_id,
    ticket,
  );
  for (const copy of copies) {
    const { symbol, direction, lots } = copy;
    trade(market, copy.account_id, { ticket: copy.copy });
    tellFollower(market, copy, 'trade_close_success', { symbol, direction, lots, price });
  }
}

/** Closes the positions whose price has reached a level that was set for them. Copies wait for the trader's own. */
export function closeReached(market: Market): void {
  const { db, now } = market;
  const positions = db.all<Required<Position>>(
    `SELECT * FROM trade_orders WHERE close_at IS NULL AND follow_order_id IS NULL AND (take_profit OR stop_loss)`,
  );
  for (const { account_id, ticket, symbol, direction, take_profit, stop_loss } of positions) {
    const towards = direction ? -1 : 1;
    const price = priceAt(db, symbol, now);
    const hasWon = take_profit && (price - take_profit) * towards >= 0;
    const hasLost = stop_loss && (price - stop_loss) * towards <= 0;
    if (hasWon || hasLost) trade(market, account_id, { ticket });
  }
}
