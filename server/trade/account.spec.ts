import { beforeEach, expect, test } from 'vitest';
import { dayIn } from '../base/days.ts';
import { testTime, testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
const [reader, trader] = [1005, 1003];
const day = 86_400;
const midnight = (seconds: number) => `${dayIn('Asia/Shanghai', seconds)} 00:00:00`;

beforeEach(() => {
  world = testWorld();
});

const accountsOf = async (uid: number) => (await world.ask(uid, 'trade/account/search_my_accounts', {})).list;

test('accounts and orders answer to their owner alone, without a password', async () => {
  const [account] = await accountsOf(trader);
  expect(account).not.toHaveProperty('password');
  expect(await accountsOf(reader)).toEqual([]);
  const account_id = account?.id ?? '';
  expect(await world.ask(trader, 'trade/account/get_open_order', { account_id })).not.toEqual([]);
  await expect(world.ask(reader, 'trade/account/get_open_order', { account_id })).rejects.toThrow('账户');
  await expect(world.ask(reader, 'trade/account/get_order_history', { account_id })).rejects.toThrow('账户');
});

test('open positions follow the market', async () => {
  const [account] = await accountsOf(trader);
  const profits = async () =>
    (await world.ask(trader, 'trade/account/get_open_order', { account_id: account?.id ?? '' })).map(
      (one) => one.profit,
    );
  const before = await profits();
  world.clock.now += 3600;
  const after = await profits();
  expect(after).toHaveLength(before.length);
  expect(after).not.toEqual(before);
});

test('the history has orders of each of the last seven days, today included, and none from before', async () => {
  for (const { id: account_id } of await accountsOf(trader)) {
    const orders = await world.ask(trader, 'trade/account/get_order_history', {
      account_id,
      order_time_from: midnight(testTime - 7 * day),
      order_time_to: midnight(testTime),
    });
    const days = new Set(orders.map(({ closeTime }) => dayIn('Asia/Shanghai', closeTime)));
    expect([...days]).toEqual(Array.from({ length: 8 }, (_, ago) => dayIn('Asia/Shanghai', testTime - ago * day)));
  }
});
