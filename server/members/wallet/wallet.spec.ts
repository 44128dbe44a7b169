/*
 * Drives the wallet through a test world: binding cards, withdrawing, recharging and saving
 * addresses, each asked as a given user and then checked against balances, statuses or lists. Most
 * requests carry a request_id, and many are sent twice, since a client that lost the answer must
 * be able to repeat a request without a second effect. Each test gets a new world, so balances are
 * compared with a value read inside the same test. Time moves only through wait, which advances
 * the clock and then runs the due work.
 */
import { beforeEach, expect, test } from 'vitest';
import { doWhatIsDue } from '../../due.ts';
import { testTime, testWorld } from '../../test-world.ts';
import { settleRecharge, rechargeOf } from './deposit.ts';

const [reader, economist, newcomer] = [1001, 1002, 1005];
/**
 * Its digits pass the Luhn check: the sum is 20, a multiple of ten. The last four, 0009, are what
 * the masked number shows later.
 */
const card = '6222 0000 0000 0009';

let world: ReturnType<typeof testWorld>;
/**
 * The database holds hundredths of a coin, so 50000 there reads as 500 here, the unit in which
 * requests give their value.
 */
const coins = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
/**
 * Both steps are needed: moving the clock alone changes no status until doWhatIsDue has run.
 */
const wait = (seconds: number) => {
  world.clock.now += seconds;
  doWhatIsDue(world.world);
};

beforeEach(() => {
  world = testWorld();
});

/**
 * Binds a card as a user whose first answer was lost: the same form goes out twice with one
 * request_id and must not be refused. It returns the id of the first card listed, so a test that
 * binds two cards relies on the newest being listed first.
 */
async function bindCard(uid: number, card_number = card, request_id = 'a') {
  const upload_id = world.db.insert('bank_card_photos', { uid, name: 'photo.jpg', taken_at: testTime });
  const form = { upload_id, card_number, bank_name: '东岸银行', request_id };
  await world.ask(uid, 'members/userinfo/confirm_bank_card', form);
  // The answer got lost.
  await world.ask(uid, 'members/userinfo/confirm_bank_card', form);
  return (await world.ask(uid, 'members/userinfo/find_my_bank_card', {}))[0]?.id ?? '';
}

test('every history of the demo adds up to its balance, and never lay below nothing', async () => {
  // The join gives a move one row for each user in it, counted as plus for the receiver and minus
  // for the payer. The running sum then finds any moment below zero: +500 followed by -700 would
  // yield a row with -200. Ties in moved_at are settled by the id, as in the history itself.
  const below = `SELECT uid FROM (SELECT uid, SUM(IIF(to_uid = uid, amount, -amount))
    OVER (PARTITION BY uid ORDER BY moved_at, m.id) AS balance FROM users JOIN coin_moves m ON uid IN (from_uid, to_uid)) WHERE balance < 0`;
  expect(world.db.all(below)).toEqual([]);
  for (const uid of [reader, economist]) {
    const { details } = await world.ask(uid, 'members/withdraw/currency_details', { type: 1, pageSize: 50 });
    // The latest move comes first, and the balance to which it led must be what the user has now.
    expect(Number(details[0]?.actual_value)).toBe(coins(uid));
    const gone = details.filter(({ type }) => type === 'out').length;
    const out = await world.ask(uid, 'members/withdraw/currency_details', { type: 3, pageSize: 50 });
    // The mixed page spends part of its 50 places on incoming moves, so the page of outgoing ones
    // alone holds at least as many of them.
    expect(out.details.length).toBeGreaterThanOrEqual(gone);
    expect(out.details.every(({ type }) => type === 'out')).toBe(true);
  }
});

test('a withdrawal leaves once, and what fails comes back once', async () => {
  const [good, bad] = [await bindCard(economist), await bindCard(economist, '6222000012390000', 'b')];
  const before = coins(economist);
  const ask = (bank_id: string, value: number | string, request_id: string) =>
    world.ask(economist, 'members/userinfo/user_tixian', { bank_id, value, request_id });
  await ask(good, 1000, 'x');
  // The same request again takes nothing more, while the same request_id with another value is
  // refused instead of being answered as a repeat.
  await ask(good, 1000, 'x');
  await expect(ask(good, 1500, 'x')).rejects.toThrow('上一次');
  expect(coins(economist)).toBe(before - 1000);
  await ask(bad, 1200, 'y');
  const states = async () =>
    (await world.ask(economist, 'members/withdraw/wallet_details', { type: 3 })).details.map(({ shenhe }) => shenhe);
  // Both withdrawals have started, and the coins of both are already gone from the balance.
  expect(await states()).toEqual(['1', '1']);
  // A card can't be removed while a withdrawal to it is still under way.
  await expect(world.ask(economist, 'members/userinfo/del_bank_card', { id: good })).rejects.toThrow('到账');
  wait(61);
  expect(await states()).toEqual(['2', '2']);
  wait(61);
  wait(61);
  // Sorted because one ends as '3' and the other as '4', and their order in the list is not what
  // is tested. The 1200 of the failed one are back, which leaves only the 1000 missing.
  expect((await states()).toSorted()).toEqual(['3', '4']);
  expect(coins(economist)).toBe(before - 1000);
  // From another phone: what has failed isn't done.
  await ask(bad, 1200, 'z');
  // The failed 1200 can be asked for again under a new request_id: 1000 + 1200 = 2200 are gone
  // now.
  expect(coins(economist)).toBe(before - 2200);
});

// Below the minimum, not a whole number, above the maximum, and within both limits but more than
// may be withdrawn. The second column is a part of the message, which shows that the right rule
// refused.
test.each([
  ['999', '1,000'],
  ['1000.5', '整数'],
  ['20001', '20,000'],
  ['19999', '可提现'],
])('%s coins are not withdrawn', async (value, reason) => {
  const bank_id = await bindCard(economist);
  const before = coins(economist);
  await expect(world.ask(economist, 'members/userinfo/user_tixian', { bank_id, value })).rejects.toThrow(reason);
  expect(coins(economist)).toBe(before);
});

test('nobody withdraws what he paid in, nor to a card of somebody else', async () => {
  const bank_id = await bindCard(economist);
  const value = 1000;
  await expect(world.ask(reader, 'members/userinfo/user_tixian', { bank_id, value })).rejects.toThrow('银行卡');
  // The same number and request_id as the economist's are accepted here, so both count per user.
  const own = await bindCard(reader);
  await expect(world.ask(reader, 'members/userinfo/user_tixian', { bank_id: own, value })).rejects.toThrow('可提现');
});

test('a card is bound with a right number alone, of which four digits are kept', async () => {
  // The digits of this number have a Luhn sum of 11, so it is refused before anything is bound.
  await expect(bindCard(newcomer, '6222000000000000')).rejects.toThrow('卡号');
  await bindCard(newcomer);
  expect(await world.ask(newcomer, 'members/userinfo/find_my_bank_card', {})).toEqual([
    expect.objectContaining({ name: '东岸银行', num: '**** **** **** 0009' }),
  ]);
  // The join brings the rows of both tables into one text, so a single search covers the cards and
  // the remembered requests.
  expect(JSON.stringify(world.db.all('SELECT * FROM bank_cards, creations'))).not.toContain('62220000');
  // With a new request_id this is no repeat but a second binding of the same card, which is
  // refused.
  await expect(bindCard(newcomer, card, 'c')).rejects.toThrow('已经绑定');
});

test('recharged coins come once, however often the payment is confirmed', async () => {
  const order = { value: 500, payid: '1', request_id: 'a' };
  const { id, pay_url } = await world.ask(newcomer, 'members/deposit/recharge', order);
  expect(await world.ask(newcomer, 'members/deposit/recharge', order)).toEqual({ id, pay_url });
  await expect(world.ask(newcomer, 'members/deposit/recharge', { value: 5001, payid: '3' })).rejects.toThrow('5,000');
  // Unlike a withdrawal, a recharge with a known request_id but another value is accepted as a new
  // order.
  const another = await world.ask(newcomer, 'members/deposit/recharge', { ...order, value: 100 });
  expect(another.id).not.toBe(id);
  const recharge = rechargeOf(world.db, pay_url.split('/').pop() ?? '');
  if (!recharge) throw new Error('no payment page');
  // The first confirmation settles the order. The second must not add another 500, and the late
  // report of a failure must not take them back.
  for (const isPaid of [true, true, false]) settleRecharge({ db: world.db, now: testTime }, recharge, isPaid);
  expect([coins(newcomer), await world.ask(newcomer, 'members/deposit/get_recharge', { id })]).toEqual([
    500,
    { status: '2' },
  ]);
  // Coins that were paid in raise the balance but not what can be withdrawn.
  expect((await world.ask(newcomer, 'members/profit_count/profit_key_data', {})).tixian_count).toBe('0');
});

test('there is one default address, and what is typed after a lost answer is another one', async () => {
  const form = { consignee: '唐小满', area_code: '+852', phone: '61234567', region: '香港', address: '中环 1 号' };
  const save = (change: object) =>
    world.ask(reader, 'members/address/save_address', { ...form, is_default: '1', ...change });
  const first = await save({ request_id: 'a' });
  // A repeat returns the stored address, but the same request_id with other content is refused, so
  // that the new text isn't silently lost.
  expect(await save({ request_id: 'a' })).toEqual(first);
  await expect(save({ request_id: 'a', address: '中环 2 号' })).rejects.toThrow('已经成功');
  const second = await save({ request_id: 'b', address: '中环 2 号' });
  // The second address was saved as default too, which took the mark from the first; the default
  // one is listed first.
  const all = await world.ask(reader, 'members/address/get_address', {});
  expect(all.map(({ id, is_default, address }) => [id, is_default, address])).toEqual([
    [second.id, '1', '中环 2 号'],
    [first.id, '0', '中环 1 号'],
  ]);
  // What was there is changed as often as somebody sends it.
  for (const address of ['中环 3 号', '中环 4 号', '中环 3 号'])
    expect(await save({ id: second.id, request_id: 'c', address })).toMatchObject({ id: second.id, address });
  await expect(world.ask(newcomer, 'members/address/save_address', { ...form, id: first.id })).rejects.toThrow(
    '不存在',
  );
  // What another phone has corrected meanwhile stays.
  const change = (what: object) => world.ask(reader, 'members/address/save_address', { id: second.id, ...what });
  // Only the changed fields are sent. The zip that follows must keep this phone and the default
  // mark.
  await change({ phone: '69876543' });
  expect(await change({ zip: '999077' })).toMatchObject({ phone: '69876543', zip: '999077', is_default: '1' });
  await expect(change({ consignee: ' ' })).rejects.toThrow('姓名');
  // What is required depends on the area code: +86 asks for a province, city and district, +886
  // for EZ WAY.
  for (const [change, reason] of [
    [{ area_code: '+86', phone: '13800138001' }, '省市区'],
    [{ area_code: '+886' }, 'EZ WAY'],
    [{ phone: '1' }, '手机号'],
  ] as const)
    await expect(save(change)).rejects.toThrow(reason);
});
