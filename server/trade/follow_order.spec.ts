/*
 * Follows a reader who copies a trader, from making a subscription to its end and its profit. Each
 * test has its own copy of the demo world, in which the reader already runs subscription 88120, so
 * that one shows up beside whatever a test adds. Time moves only with the clock of the world, and
 * subscriptions run out only when doWhatIsDue is called.
 */
import { beforeEach, expect, test } from 'vitest';
import { day } from '../base/durations.ts';
import { trade } from '../base/trading/trade.ts';
import { doWhatIsDue } from '../due.ts';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
const [reader, trader] = [1001, 1003];
const gold = { category_code: 'SYMBOL', operate: 'i', value: '["XAUUSD"]' } as const;

beforeEach(() => {
  world = testWorld();
});

/**
 * The query selects an id, so the number that comes back is that id and not a count.
 */
const accountOf = (uid: number, isSignal = '1') =>
  world.db.count('SELECT id FROM trade_accounts WHERE uid = ? AND is_signal = ?', uid, isSignal);
/**
 * A request that is accepted as it stands; changes replace whole members, so other rules take the
 * place of gold. It is built at each call, as the account ids come from the current world.
 */
const wish = (changes: object = {}) => ({
  request_id: 'one',
  trade_account_id: accountOf(reader, '0'),
  followed_user_id: trader,
  followed_trade_account_id: accountOf(trader),
  dates: '14',
  rules: [gold],
  ...changes,
});
const running = async () => {
  const { list } = await world.ask(reader, 'trade/follow_order/search_my_order', { status: '1' });
  return list.map(({ id }) => id);
};

test('a subscription whose answer got lost is made once, and ends by itself', async () => {
  const { id } = await world.ask(reader, 'trade/follow_order/insert', wish());
  // The same request_id marks this as a repetition, which gets the first id and adds nothing.
  expect(await world.ask(reader, 'trade/follow_order/insert', wish())).toEqual({ id });
  expect(await running()).toEqual([id, '88120']);
  await expect(world.ask(trader, 'trade/follow_order/close', { id })).rejects.toThrow('订阅');
  // A running subscription ties the copying account too, not just the copied one.
  await expect(world.ask(reader, 'trade/account/unbind', { id: accountOf(reader, '0') })).rejects.toThrow('进行中');
  // Exactly the 14 days that were asked for, so it is due at this very second.
  world.clock.now += 14 * day;
  doWhatIsDue(world.world);
  expect(await running()).toEqual(['88120']);
});

test('whoever has cancelled a subscription can make the same one again', async () => {
  const { id } = await world.ask(reader, 'trade/follow_order/insert', wish());
  await world.ask(reader, 'trade/follow_order/close', { id });
  // Again with the request_id of the first, which no longer counts as a repetition once that one
  // is cancelled.
  const { id: next } = await world.ask(reader, 'trade/follow_order/insert', wish());
  expect(await running()).toEqual([next, '88120']);
});

test('equal rules run once; others may run beside them, and the trader counts one person', async () => {
  const { id } = await world.ask(reader, 'trade/follow_order/insert', wish());
  // The refusal names the subscription that already runs with these rules.
  await expect(world.ask(reader, 'trade/follow_order/insert', wish({ request_id: 'two' }))).rejects.toThrow(id);
  const signals = async () => {
    const { list } = await world.ask(reader, 'trade/account/search_accounts_by_signal', { uid: trader });
    return list[0];
  };
  // Read when the reader already copies this trader, so a further subscription of his must leave
  // the number as it is.
  const before = (await signals())?.subscribers;
  const silver = { ...gold, value: '["XAGUSD"]' };
  const next = await world.ask(reader, 'trade/follow_order/insert', wish({ request_id: 'three', rules: [silver] }));
  expect(await signals()).toMatchObject({ subscribers: before, follow_order_id: next.id });
});

test('what is still open counts at the price of today, also once the subscription is cancelled', async () => {
  const copied = 'follow_order_id IN (SELECT id FROM follow_orders WHERE uid = 1001)';
  // Clears the reader's copied orders, so that the sums below come from the next trade alone.
  world.db.run(`DELETE FROM trade_orders WHERE ${copied}`);
  const market = { db: world.db, sockets: world.world.sockets, now: world.clock.now };
  // The trader buys, and the running subscription copies the order for the reader.
  trade(market, accountOf(trader), { symbol: 'XAUUSD', direction: 0, lots: 0.3 });
  await world.ask(reader, 'trade/follow_order/close', { id: '88120' });
  // The clock stands still, so the price does too, and raising the opening price by 50 makes a
  // known loss: 0.3 lots of 100 units each, times 50, is 1500.
  world.db.run(`UPDATE trade_orders SET open_price = open_price + 50 WHERE ${copied}`);
  const { list } = await world.ask(reader, 'trade/follow_order/search_my_order', { status: '3' });
  expect(list[0]).toMatchObject({ id: '88120', profit: '-1500.00', open_orders: '1', lots: '0.30' });
  const sums = { follow_order_count: '1', follow_lots: '0.30', follow_profit: '-1500.00' };
  expect(await world.ask(reader, 'trade/follow_order/count_follow', {})).toEqual(sums);
});

test('nobody copies, or is copied, once he has closed his user account; his trading account is free then', async () => {
  // Sets just the mark of a closed user account; the subscriptions end in the next step.
  world.db.run('UPDATE users SET closed_at = ? WHERE uid = ?', world.clock.now, trader);
  doWhatIsDue(world.world);
  // Subscription 88120 is gone as well, though it is the copied trader who left and not the
  // reader.
  expect(await running()).toEqual([]);
  const credentials = { trade_company_code: 'YUNFAN', account: '80216649', password: 'vant2027' };
  await expect(world.ask(reader, 'trade/account/bind', credentials)).resolves.toBeTruthy();
});

// The changes are functions because this table is built before beforeEach has made a world to look
// up accounts in.
test.each<[string, () => object, string]>([
  ['an account of others', () => ({ trade_account_id: accountOf(trader) }), '账户'],
  ['a closed account', () => ({ followed_trade_account_id: accountOf(trader, '0') }), '公开'],
  ['another period', () => ({ dates: '1' }), '日期'],
  ['a product that is not traded', () => ({ rules: [{ ...gold, value: '["TULIPS"]' }] }), '品种'],
  ['an operator that does not fit', () => ({ rules: [{ ...gold, operate: 'g' }] }), '品种'],
  ['a hundredfold', () => ({ rules: [{ category_code: 'UFL', operate: 'lt', value: '150' }] }), '手数'],
])('nobody subscribes with %s', async (_what, changes, words) => {
  await expect(world.ask(reader, 'trade/follow_order/insert', wish(changes()))).rejects.toThrow(words);
});

test('who copies a trader, and what that brings, is for those who send signals', async () => {
  const time_limit = '2027-01-08 - 2027-01-15';
  const ask = (viewer: number) =>
    world.ask(viewer, 'trade/statistics/signal_follow_total', { signal_uid: trader, time_limit });
  // The reader has no published account, so these numbers aren't for him.
  await expect(ask(reader)).rejects.toThrow('提供者');
  const { data_list } = await ask(trader);
  expect(data_list.map(({ total }) => total)).toEqual(expect.arrayContaining([expect.any(Number)]));
  // The 8th to the 15th, both included, makes eight days.
  expect(data_list).toHaveLength(8);
  expect(data_list.at(-1)?.total).toBeGreaterThan(0);
});
