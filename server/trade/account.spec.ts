/*
 * Puts the routes of trading accounts through binding, reading, charts and refusals. Each test
 * works on its own copy of the demo world, so what one binds or rewrites doesn't reach the next.
 * Requests are made in simplified Chinese and in the time zone of Shanghai, so refusals are
 * recognised by a word of their Chinese text, and days are counted as they fall there.
 */
import { beforeEach, expect, test } from 'vitest';
import { dayIn } from '../base/days.ts';
import { day, hour } from '../base/durations.ts';
import { testTime, testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
/**
 * The reader starts without a trading account; the trader has a published one and one of his own.
 */
const [reader, trader] = [1005, 1003];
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
  // Shows that there is something to withhold, so the refusals below don't merely come from an
  // account without orders.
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
  // Nothing but the clock changes between the two readings. The same number of positions with
  // other profits means that they were priced anew.
  world.clock.now += hour;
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
    // A set keeps the order of insertion, so this also checks that the latest day comes first.
    // Seven days back to today, both included, makes eight.
    expect([...days]).toEqual(Array.from({ length: 8 }, (_, ago) => dayIn('Asia/Shanghai', testTime - ago * day)));
  }
});

const credentials = { account: '80216649', password: 'vant2027' };

test('an account is bound with its password, by one person, who may repeat the request', async () => {
  // Copies the stored password of a known account, so that the same password opens the new one,
  // which belongs to nobody yet.
  world.db.run(`INSERT INTO trade_accounts (company_code, account, password, deposit, opened_at)
    SELECT 'LANSHI', '555', password, 100, 0 FROM trade_accounts WHERE account = '80216649'`);
  const wish = { trade_company_code: 'LANSHI', account: '555', password: 'vant2027', is_signal: '1' };
  const bind = (uid: number, body: object = {}) => world.ask(uid, 'trade/account/bind', { ...wish, ...body });
  await expect(bind(reader, { password: 'guess' })).rejects.toThrow('密码不对');
  const hasAccount = async () => (await world.ask(reader, 'members/userinfo/get_userdata', {})).has_trade_account;
  expect(await hasAccount()).toBe('0');
  const { id } = await bind(reader);
  expect(await hasAccount()).toBe('1');
  // The answer to a repeated request is the same id, not a refusal that the account is taken.
  expect(await bind(reader)).toEqual({ id });
  // The trader gives the right password and is still refused: knowing it isn't enough while
  // another user holds the account.
  await expect(bind(trader)).rejects.toThrow('别人');
  const isSignal = () => world.db.count('SELECT is_signal FROM users WHERE uid = ?', reader);
  expect(isSignal()).toBe(1);
  await expect(world.ask(trader, 'trade/account/update_password', { id, password: 'another1' })).rejects.toThrow(
    '账户',
  );
  await world.ask(reader, 'trade/account/update_password', { id, password: 'another1' });
  // Even the owner has to give the new password once it is changed.
  await expect(bind(reader)).rejects.toThrow('密码不对');
  await world.ask(reader, 'trade/account/unbind', { id });
  // This was the reader's only published account, so losing it also ends his standing as a signal
  // sender.
  expect([isSignal(), await accountsOf(reader)]).toEqual([0, []]);
  // Unbinding keeps the row and its changed password, so the next owner gets the same id.
  expect(await bind(trader, { password: 'another1' })).toEqual({ id });
});

test('an account that others copy stays published', async () => {
  // Without is_signal the request means "not published", which is refused as long as somebody
  // copies the account.
  const wish = { trade_company_code: 'YUNFAN', ...credentials };
  await expect(world.ask(trader, 'trade/account/bind', wish)).rejects.toThrow('停止公开');
  await world.ask(trader, 'trade/account/bind', { ...wish, is_signal: '1' });
});

test('a balance stands for each day of a year, from the one on which the account was opened', async () => {
  const [account] = await accountsOf(trader);
  const ask = async (time_value: string) =>
    (await world.ask(trader, 'trade/account_analysis/growth', { account_id: account?.id ?? '', time_value })).list;
  const today = dayIn('Asia/Shanghai', testTime);
  // Later in the day than it is now.
  world.db.run('UPDATE trade_accounts SET opened_at = ? WHERE id = ?', testTime - 3 * day + 7200, account?.id ?? '');
  // It is 16:00 in Shanghai and the account was opened at 18:00 three days ago. That is less than
  // 72 hours, yet it touches four dates, and each needs its balance.
  expect((await ask('')).map(({ time }) => time)).toEqual(
    [3, 2, 1, 0].map((ago) => dayIn('Asia/Shanghai', testTime - ago * day)),
  );
  // Opened long before last year, the account has a balance on every day of it, from the first to
  // the last.
  world.db.run('UPDATE trade_accounts SET opened_at = 0 WHERE id = ?', account?.id ?? '');
  const days = await ask(String(Number(today.slice(0, 4)) - 1));
  expect([days[0]?.time.slice(5), days.at(-1)?.time.slice(5)]).toEqual(['01-01', '12-31']);
});

test('the password of an account cannot be guessed', async () => {
  const guess = (password: string) =>
    world.ask(reader, 'trade/account/check_account_able', { company_code: 'YUNFAN', ...credentials, password });
  // Five wrong tries use up what is allowed, so the sixth is turned away although its password is
  // right.
  for (let tries = 0; tries < 5; tries++) await expect(guess(`no ${tries}`)).rejects.toThrow('密码不对');
  await expect(guess('vant2027')).rejects.toThrow('过多');
});

test('figures of an account agree with each other, and are closed unless it is published', async () => {
  // Accounts come in the order of their ids, and the published one has the lower id.
  const [published, own] = (await accountsOf(trader)).map(({ id }) => id) as [string, string];
  await expect(world.ask(0, 'trade/account/count_grade', { account_id: own })).rejects.toThrow('账户');
  const { details, account_info } = await world.ask(0, 'trade/account/count_grade', { account_id: published });
  const balances = await world.ask(0, 'trade/account_analysis/growth', { account_id: published });
  // The chart ends today, so its last point has to be the present balance. Its values are numbers,
  // which drop closing zeros, hence the two fixed decimals.
  expect(balances.list.at(-1)?.value.toFixed(2)).toBe(account_info.AccountBalance);
  // Wide enough to take in all closed orders, as the total has no limits of time.
  const days = { time_type: 'day', time_from: '2000-01-01', time_to: '2099-01-01' };
  const { list } = await world.ask(0, 'trade/account_analysis/profit_and_loss', { account_id: published, ...days });
  const sum = list.reduce((all, { profit, loss }) => all + profit - loss, 0);
  // Each day is rounded to cents before it is added up, so the sum may be off by a few cents from
  // the total, which is rounded once.
  expect(sum).toBeCloseTo(Number(details.total_profit), 1);
  expect(Number(details.buy_count) + Number(details.sell_count)).toBe(Number(details.total_orders));
});
