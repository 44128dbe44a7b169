/*
 * Checks trade, and the due work that closes positions, against a world built anew for each test.
 * The trader's gold trade goes through trade, which copies it to the reader's account by way of
 * subscription 88120, and the tests then look at trade_orders and at the notices the reader got.
 * Most tests compare the number of open positions before and after, because the world may already
 * hold some.
 */
import { beforeEach, expect, test } from 'vitest';
import type { FollowRule } from '../../../contract/trade/follow_order.ts';
import { doWhatIsDue } from '../../due.ts';
import { testWorld } from '../../test-world.ts';
import { hour } from '../durations.ts';
import { priceAt } from './market.ts';
import { trade } from './trade.ts';

let world: ReturnType<typeof testWorld>;
const [reader, trader] = [1001, 1003];
const gold = { symbol: 'XAUUSD', direction: 0, lots: 0.2 } as const;

beforeEach(() => {
  world = testWorld();
  // Without this, told would also give notices that came with the world, and the exact lists
  // expected below would not match.
  world.db.run('DELETE FROM trade_notices');
});

const accountOf = (uid: number) => world.db.count('SELECT id FROM trade_accounts WHERE uid = ? ORDER BY id', uid);
/**
 * Built again for each call, so that it carries the clock as it stands then; the first test moves
 * the clock between opening and closing.
 */
const market = () => ({ db: world.db, sockets: world.world.sockets, now: world.clock.now });
const openOf = (uid: number) =>
  world.db.all('SELECT * FROM trade_orders WHERE account_id = ? AND close_at IS NULL', accountOf(uid)).length;
const told = () =>
  world.db
    .all<{ type: string }>('SELECT type FROM trade_notices WHERE uid = ? ORDER BY id', reader)
    .map(({ type }) => type);
/**
 * Called without rules it stores an empty list, which lets the trade in.
 */
const setRules = (...rules: FollowRule[]) =>
  world.db.run('UPDATE follow_orders SET rules = ? WHERE id = 88120', JSON.stringify(rules));

test('a copy opens and closes with the position, also when the subscription is over by then', () => {
  const before = openOf(reader);
  const ticket = trade(market(), accountOf(trader), gold) ?? 0;
  expect(openOf(reader)).toBe(before + 1);
  expect(told()).toEqual(['trade_open_success']);
  // openCopies asks for status '1' but closeCopies doesn't look at the status. So the copy still
  // closes with the position, while the next gold trade is no longer copied.
  world.db.run(`UPDATE follow_orders SET status = '2'`);
  world.clock.now += hour;
  trade(market(), accountOf(trader), { ticket });
  expect(openOf(reader)).toBe(before);
  expect(told().slice(1)).toEqual(['trade_close_success']);
  trade(market(), accountOf(trader), gold);
  expect(openOf(reader)).toBe(before);
});

test('an account copies a trade once, through whichever of its subscriptions lets it in', async () => {
  // The oldest subscription now accepts only silver and is against gold. Of the two added ones,
  // both without rules, 90000 comes first by id, so it alone opens the copy and is named in the
  // notice.
  setRules({ category_code: 'SYMBOL', operate: 'i', value: '["XAGUSD"]' });
  const [first] = world.db.all<Record<string, never>>('SELECT * FROM follow_orders WHERE id = 88120');
  for (const id of [90_000, 90_001]) world.db.insert('follow_orders', { ...first, id, rules: '[]' });
  const before = openOf(reader);
  trade(market(), accountOf(trader), gold);
  expect(openOf(reader)).toBe(before + 1);
  const [notice, ...others] = await world.ask(reader, 'common/message/trade_message', {});
  expect(others).toEqual([]);
  expect(notice).toMatchObject({ type: 'trade_open_success', follow_order_id: '90000' });
  const price = priceAt(world.db, 'XAUUSD', world.clock.now).toFixed(2);
  expect(notice?.order).toEqual({ symbol: 'XAUUSD', order_direction: 'buy', lots: '0.20', price });
});

// Each rule is against a purchase of 0.2 lots of gold. The expected string is what ruleAgainst
// gives, which openCopies hands on as the type of the notice.
test.each<[FollowRule, string]>([
  [{ category_code: 'SYMBOL', operate: 'ni', value: '["XAUUSD"]' }, 'un_follow_SYMBOL'],
  [{ category_code: 'FTP', operate: 'e', value: '2' }, 'un_follow_FTP_buy'],
  [{ category_code: 'UFL', operate: 'g', value: '0.2' }, 'un_follow_UFL'],
])('%j keeps a trade out and says so', (rule, notice) => {
  setRules(rule);
  const before = openOf(reader);
  trade(market(), accountOf(trader), gold);
  expect(openOf(reader)).toBe(before);
  expect(told()).toEqual([notice]);
});

test('accounts that copy each other trade once, and an empty one opens nothing', () => {
  setRules();
  const [back] = world.db.all<Record<string, never>>('SELECT * FROM follow_orders WHERE id = 88120');
  // The reverse subscription: the trader's account now copies the reader's. If a copy were copied
  // too, the reader's would come back and the trader would have two new positions instead of one.
  world.db.insert('follow_orders', {
    ...back,
    id: 90_000,
    uid: trader,
    account_id: accountOf(trader),
    followed_uid: reader,
    followed_account_id: accountOf(reader),
  });
  const before = openOf(trader);
  trade(market(), accountOf(trader), gold);
  expect(openOf(trader)).toBe(before + 1);
  // Leaves the reader's account without equity, so open gives undefined for the copy and the
  // follower hears of a failure. The trader's own position opens all the same.
  world.db.run('UPDATE trade_accounts SET deposit = -1000000 WHERE uid = ?', reader);
  trade(market(), accountOf(trader), gold);
  expect(told().at(-1)).toBe('trade_open_fail');
});

test('a position closes once its price has reached a level', () => {
  const price = priceAt(world.db, 'XAUUSD', world.clock.now);
  // For a purchase the profit level lies above the price and the loss level below. With 500 on
  // either side neither is reached, so the first round leaves the position open.
  const ticket = trade(market(), accountOf(trader), { ...gold, take_profit: price + 500, stop_loss: price - 500 });
  const isOpen = () =>
    world.db.get('SELECT 1 FROM trade_orders WHERE ticket = ? AND close_at IS NULL', ticket ?? 0) !== undefined;
  doWhatIsDue(world.world);
  expect(isOpen()).toBe(true);
  // The clock stands still, so the price is the same. With the stop one above it, (price -
  // stop_loss) * 1 is -1, which counts as reached.
  world.db.run('UPDATE trade_orders SET stop_loss = ? WHERE ticket = ?', price + 1, ticket ?? 0);
  doWhatIsDue(world.world);
  expect(isOpen()).toBe(false);
});
