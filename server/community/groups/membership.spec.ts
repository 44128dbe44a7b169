/*
 * Drives circle membership through the API of a test world: paying, leaving, renewal,
 * applications, dissolving and notices. Before each test the seeded data is levelled, so that
 * balances and notices come from that test alone. A test then makes its own circle with `begin`,
 * moves the clock by hand and checks coins, access to the circle's post and the notices sent.
 * Coins are stored in hundredths but compared as whole ones, and requests that share a
 * `request_id` count as one.
 */
import { beforeEach, expect, test } from 'vitest';
import { circleEvents } from '../../../contract/common/message.ts';
import { day, hour } from '../../base/durations.ts';
import type { Value } from '../../db/database.ts';
import { doWhatIsDue } from '../../due.ts';
import { demoPassword } from '../../seed/people.ts';
import { testTime, testWorld } from '../../test-world.ts';
import { letIn } from './membership.ts';
import { openGroup } from './records.ts';

let world: ReturnType<typeof testWorld>;
const [reader, owner, other] = [1001, 1002, 1003];
/**
 * Values of `subscription_type`. `priceOf` uses them as positions counted from 1, so 1 takes
 * `payvalue` and 2 takes `monthly_payvalue`.
 */
const [permanent, monthly] = [1, 2];
/**
 * Whole gold coins, unlike `users.coins`: 60 for ever, 25 for a month.
 */
const fees = { pay_type: '1', payvalue: 60, monthly_payvalue: 25 };

beforeEach(() => {
  world = testWorld();
  // 10000 hundredths are 100 coins each, the starting point of the sums below.
  world.db.run('UPDATE users SET coins = 10000 WHERE uid <= 1005');
  world.db.run('DELETE FROM notices');
  // Nobody gets other coins meanwhile.
  world.db.run('UPDATE posts SET bounty_left = 0');
  world.db.run('UPDATE contests SET awarded_at = 0');
  // Seeded memberships lose their end, so that moving the clock by months doesn't make them run
  // out.
  world.db.run('UPDATE group_members SET end_at = NULL');
});

/** A circle of its owner alone, with one post. */
function begin(group: Record<string, Value> = fees) {
  // What a test passes comes last and wins over these defaults.
  const about = { name: '圈子', cover: '0', description: '', uid: owner, added_at: testTime };
  const group_id = world.db.insert('groups', { ...about, ...group });
  // The owner takes up a place, too: a circle with `places` 1 is full from the start.
  world.db.insert('group_members', { group_id, uid: owner, is_admin: '1', joined_at: testTime });
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  const aid = world.db.insert('posts', { uid: owner, content: '正文', ...at });
  world.db.insert('post_groups', { post_id: aid, group_id });
  return { group_id, aid };
}

/**
 * Without an `order` this is the same request "a" each time. A test that means a new payment by
 * the same user has to pass another `request_id`.
 */
const join = (group_id: number, order: object = {}, uid = reader) =>
  world.ask(uid, 'community/group/pay_to_join', {
    group_id,
    subscription_type: monthly,
    pay_number: '25',
    password: demoPassword,
    request_id: 'a',
    ...order,
  });
/**
 * Naming no member, the asker takes himself out.
 */
const leave = (group_id: number, uid = reader) => world.ask(uid, 'community/group/kick_out_member', { group_id });
const coins = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
/**
 * Any refusal counts as not being able to read, whatever its reason.
 */
const reads = (aid: number, uid = reader) =>
  world.ask(uid, 'community/article/article_details', { aid }).then(
    () => true,
    () => false,
  );
const detail = async (group_id: number, uid = reader) =>
  (await world.askWhole(uid, 'community/group/get_detail_group', { group_id })).data;
/**
 * Notices of type "8" share that number, so they are told apart by their `audit_type`; the others
 * go by their type. Oldest first.
 */
const heard = (uid: number) =>
  world.db.all<{ said: string }>(
    `SELECT IIF(type = '8', audit_type, type) AS said FROM notices WHERE uid = ? ORDER BY id`,
    uid,
  );

test('who pays is in at once and pays once; leaving within 72 hours gives the coins back, once', async () => {
  const { group_id, aid } = begin();
  expect(await reads(aid)).toBe(false);
  // A repeated tap and a second request race each other, yet only 25 of the 100 coins may go.
  await Promise.all([join(group_id), join(group_id), join(group_id, { request_id: 'b' })]);
  expect([coins(reader), await reads(aid)]).toEqual([75, true]);
  await expect(join(group_id, { subscription_type: permanent, pay_number: 60, request_id: 'c' })).rejects.toThrow(
    '成员',
  );
  expect((await detail(group_id)).fee_settings).toMatchObject({
    subscription_type: monthly,
    renew: 0,
    pay_value: '25',
  });
  // One second before the limit. `refund` takes payments made after now minus 72 hours, so at 72
  // hours exactly this one would no longer count.
  world.clock.now += 72 * hour - 1;
  await leave(group_id);
  // Leaving again finds neither a membership nor a payment still to give back: the balance below
  // is 75 + 25 = 100, not 125.
  await leave(group_id);
  // The first request, from a phone that has only now found a network.
  await expect(join(group_id)).rejects.toThrow('已经成功');
  expect([coins(reader), await reads(aid)]).toEqual([100, false]);
  expect(heard(owner).map(({ said }) => said)).toEqual([circleEvents.member_paid, circleEvents.member_refunded]);
  await join(group_id, { request_id: 'd' });
  // Counted from the second payment, which is now an hour too old to come back, so the balance
  // stays at 75.
  world.clock.now += 73 * hour;
  await leave(group_id);
  expect([coins(reader), await reads(aid)]).toEqual([75, false]);
});

// Each row gives a name, the circle and what differs from the usual order. The price row offers 25
// where the circle now asks 30; the coins row needs 101 and he has 100; the full circle has its
// one place taken by the owner.
test.each<[string, Record<string, Value>, object]>([
  ['a wrong password', fees, { password: 'wrong' }],
  ['a price of yesterday', { ...fees, monthly_payvalue: 30 }, {}],
  ['a period that is not offered', fees, { subscription_type: 4, pay_number: 0 }],
  ['too few coins', { ...fees, monthly_payvalue: 101 }, { pay_number: 101 }],
  ['a full circle', { ...fees, places: 1 }, {}],
  ['a free circle', { monthly_payvalue: 25 }, {}],
  ['a circle under review', { ...fees, status: '0' }, {}],
])('%s costs nothing', async (_what, group, order) => {
  const { group_id, aid } = begin(group);
  await expect(join(group_id, order)).rejects.toThrow();
  expect(coins(reader)).toBe(100);
  expect(world.db.get('SELECT 1 FROM group_members WHERE group_id = ? AND uid = ?', group_id, reader)).toBeUndefined();
  // The free circle has no `pay_type`, and its post isn't closed to outsiders in the first place.
  if (group['pay_type']) expect(await reads(aid)).toBe(false);
});

test('who was muted still is when he leaves and joins again', async () => {
  const { group_id } = begin();
  await join(group_id);
  world.db.run('UPDATE group_members SET mute_end_at = ? WHERE uid = ?', testTime + day, reader);
  // Leaving copies the mute into `group_departures`, and joining takes it from the latest
  // departure. Without that copy the new membership would start unmuted.
  await leave(group_id);
  await join(group_id, { request_id: 'b' });
  // Asks for the circles in which he may post, which is where a mute shows.
  const openTo = () => world.ask(reader, 'community/group/get', { join: '1', type_mine: 'add_article', pageSize: 100 });
  const isOpen = async () => (await openTo()).some(({ id }) => Number(id) === group_id);
  expect(await isOpen()).toBe(false);
  world.clock.now += day + 1;
  expect(await isOpen()).toBe(true);
});

test('a promotion counts while it runs, and for ever is without end', async () => {
  // The promotion lowers the price for ever from 60 to 40. Its bounds lie a day to either side
  // because `priceOf` leaves out the bounds themselves.
  const sale = { ...fees, sales_payvalue: 40, sales_begin_at: testTime - day, sales_end_at: testTime + day };
  const order = { subscription_type: permanent, pay_number: 40, renew: 1 };
  const { group_id } = begin(sale);
  await join(group_id, order);
  // He asked for renewal, but a membership without end has nothing to renew, so the flag is stored
  // as 0.
  expect((await detail(group_id)).fee_settings).toMatchObject({ renew: 0, endtime: '0', pay_value: '40' });
  // The new circle has the same dates, counted from `testTime`, so its promotion ended a day ago
  // and the price is 60 again.
  world.clock.now += 2 * day;
  await expect(join(begin(sale).group_id, { ...order, request_id: 'b' }, other)).rejects.toThrow('价格');
});

test('a paid time is renewed once, for who wants it and can pay, and otherwise ends', async () => {
  // At 45 a month, 100 coins last for two payments: 55 are left, then 10, and a third must fail.
  const { group_id, aid } = begin({ ...fees, monthly_payvalue: 45 });
  const order = { pay_number: 45, renew: 1 };
  await join(group_id, order);
  await join(group_id, { ...order, renew: 0 }, other);
  // Days count from `testTime`, not from the last call. The due work runs twice to show that a
  // second run neither charges nor notifies again.
  const after = (days: number) => {
    world.clock.now = testTime + days * day;
    doWhatIsDue(world.world);
    doWhatIsDue(world.world);
  };
  const payments = () =>
    [reader, other].map((uid) =>
      world.db.count(
        `SELECT COUNT(*) FROM coin_moves WHERE from_uid = ? AND reason = 'group' AND subject = ?`,
        uid,
        String(group_id),
      ),
    );
  after(30);
  expect([coins(reader), ...payments()]).toEqual([55, 1, 1]);
  // A calendar month has at most 31 days, so the first one is over by now: one member pays again,
  // 55 - 45 = 10, and the other is out.
  after(32);
  expect([coins(reader), ...payments()]).toEqual([10, 2, 1]);
  expect([await reads(aid), await reads(aid, other)]).toEqual([true, false]);
  // Whose time had ended joins anew.
  await join(group_id, { ...order, renew: 0, request_id: 'b' }, other);
  // Descriptions of the coin moves and the states of the orders, newest first. A renewal differs
  // from joining in both: "2" against "1".
  const paidFor = async (uid: number) => {
    const { details } = await world.ask(uid, 'members/withdraw/currency_details', { type: 3, pageSize: 2 });
    const orders = await world.ask(uid, 'members/my_order/get_order', { type: '5', pageSize: 2 });
    return [details.map(({ description }) => description), orders.map(({ pay_status }) => pay_status)];
  };
  expect(await Promise.all([reader, other].map(paidFor))).toEqual([
    [
      ['续费圈子《圈子》', '加入圈子《圈子》'],
      ['2', '1'],
    ],
    [
      ['加入圈子《圈子》', '加入圈子《圈子》'],
      ['1', '1'],
    ],
  ]);
  // Two months are at most 62 days. With 10 coins against a price of 45 the renewal fails, the
  // membership ends and the 10 coins stay.
  after(63);
  expect([coins(reader), await reads(aid)]).toEqual([10, false]);
  expect(heard(reader).map(({ said }) => said)).toEqual([circleEvents.renewed, circleEvents.renewal_failed]);
  // His second membership has run out meanwhile as well, so only the notices of the first are
  // compared.
  expect(
    heard(other)
      .map(({ said }) => said)
      .slice(0, 2),
  ).toEqual([circleEvents.ends_soon, circleEvents.ended]);
});

test('who does not renew is reminded once a day in the last three days', async () => {
  const { group_id } = begin();
  await join(group_id);
  const alerts = async () =>
    (await world.askWhole(reader, 'community/group/get_detail_group', { group_id })).beside.extras?.alert;
  const said = [await alerts()];
  // The repeated 28.5 is a second look on the same day and stays silent; 29.5 falls on the next
  // day and reminds again.
  for (const days of [28.5, 28.5, 29.5]) {
    world.clock.now = testTime + days * day;
    said.push(await alerts());
  }
  expect(said.map(Boolean)).toEqual([false, true, false, true]);
});

test('a dissolved circle gives back what was just paid, the rest of the income and the pledge, once', async () => {
  const { group_id, aid } = begin();
  // `begin` writes the circle straight into its table, so the pledge needs its own row: 50,000
  // hundredths are 500 coins. The owner's balance isn't lowered for it.
  world.db.insert('coin_moves', {
    from_uid: owner,
    amount: 50_000,
    reason: 'group_pledge',
    subject: String(group_id),
    request_id: 'pledge',
    moved_at: testTime,
  });
  await join(group_id);
  // Four days put the first payment of 25 beyond the 72 hours, so it becomes income, while the 60
  // paid next can still go back.
  world.clock.now += 4 * day;
  await join(group_id, { subscription_type: permanent, pay_number: 60 }, other);
  const dissolve = (uid: number) => world.ask(uid, 'community/group/dissolution', { group_id });
  await expect(dissolve(reader)).rejects.toThrow('圈主');
  expect(await world.ask(owner, 'community/group/dissolution_terms', { group_id })).toEqual({
    ...{ members: '2', refunded: '60', income: '25', pledge: '500' },
  });
  await dissolve(owner);
  // Dissolving twice must not pay out twice. The owner ends with 100 + 25 + 500 = 625, and the
  // late joiner is back at 100.
  await dissolve(owner);
  expect([coins(reader), coins(other), coins(owner)]).toEqual([75, 100, 100 + 25 + 500]);
  expect([await reads(aid), await reads(aid, owner)]).toEqual([false, true]);
  const accounts = async (uid: number) =>
    (await world.ask(uid, 'common/message/community_type_message', { type: '3' })).map(({ account }) => account);
  expect(await accounts(other)).toEqual(['+60 金币']);
  // Newest first. The 525 are the income of 25 and the pledge of 500 in one sum.
  expect(await accounts(owner)).toEqual(['+525 金币', '陆一鸣 · +60 金币', '唐小满 · +25 金币']);
  expect(await world.ask(reader, 'community/group/get', { group_id })).toMatchObject([{ status: '2', joined: '0' }]);
  await expect(join(group_id, { request_id: 'b' })).rejects.toThrow('解散');
});

test('whoever has closed his account asks for nothing back, and the owner is told so', async () => {
  const { group_id } = begin();
  await join(group_id);
  await world.ask(reader, 'members/close_account/send_sms', {});
  // The code is read from the table, since no message reaches a phone here.
  const code = world.db.get<{ code: string }>("SELECT code FROM sms_codes WHERE purpose = 'close_account'")!.code;
  await world.ask(reader, 'members/close_account/go_close', { verification_code: code });
  const terms = await world.ask(owner, 'community/group/dissolution_terms', { group_id });
  // The payment is fresh, but `refundableOf` leaves out closed accounts, so the 25 count as
  // income.
  expect(terms).toMatchObject({ refunded: '0', income: '25' });
  await world.ask(owner, 'community/group/dissolution', { group_id });
  expect(coins(owner)).toBe(100 + 25);
});

test('a free circle asks, keeps the answers, and lets in who was agreed to, while there is room', async () => {
  // Two places, one of them the owner's, leave room for a single applicant.
  const { group_id } = begin({ questions: '["为什么？"]', places: 2 });
  const apply = (uid: number) => world.ask(uid, 'community/group/add_join_apply', { group_id, answers: ['想学'] });
  expect(await world.ask(reader, 'community/group/get_questions', { group_id })).toEqual([{ question: '为什么？' }]);
  await apply(reader);
  // Asking again keeps one application and sends the owner no second notice, hence two of each
  // below for three requests.
  await apply(reader);
  await apply(other);
  expect(await world.ask(reader, 'community/group/get', { group_id })).toMatchObject([
    { joined: '0', apply_status: '0' },
  ]);
  // The questions go away after the answers came in; each application must still hold the wording
  // it answered.
  world.db.run(`UPDATE groups SET questions = '[]' WHERE id = ?`, group_id);
  const answers = world.db.all<{ answers: string }>(
    'SELECT answers FROM group_applications WHERE group_id = ?',
    group_id,
  );
  expect(answers.map((one) => JSON.parse(one.answers) as unknown)).toEqual([
    [{ question: '为什么？', answer: '想学' }],
    [{ question: '为什么？', answer: '想学' }],
  ]);
  const call = { ...world.world, now: testTime };
  const circle = openGroup(world.db, group_id);
  // The first one in takes the last place. The same user again and the other one both get false
  // because `hasRoom` counts the members anew on each call.
  expect([reader, reader, other].map((uid) => letIn(call, circle, uid))).toEqual([true, false, false]);
  expect(heard(owner).map(({ said }) => said)).toEqual(['group_join_apply_add', 'group_join_apply_add']);
  expect(heard(reader).map(({ said }) => said)).toEqual(['group_join_apply_agree']);
  await expect(apply(reader)).rejects.toThrow('成员');
  await expect(world.ask(reader, 'community/group/add_join_apply', { group_id: begin().group_id })).rejects.toThrow(
    '付费',
  );
  await expect(leave(group_id, owner)).rejects.toThrow('圈主');
});

test('who waits may find better words, answers what he was asked, and hears when the circle is closed', async () => {
  const { group_id } = begin({ questions: '["为什么？"]' });
  // The question he saw goes along with the answer, so that a change in between can be noticed.
  const apply = (answer: string, question = '为什么？') =>
    world.ask(reader, 'community/group/add_join_apply', { group_id, answers: [answer], questions: [question] });
  await apply('想学');
  // Nobody else is let in any more, but he is waiting already.
  world.db.run('UPDATE groups SET places = 1 WHERE id = ?', group_id);
  await apply('想学，也想教');
  // His answer belongs to the old question, so it is refused and the application keeps the words
  // accepted before.
  world.db.run(`UPDATE groups SET questions = '["谁介绍的？"]' WHERE id = ?`, group_id);
  await expect(apply('因为有趣')).rejects.toThrow('改了问题');
  const applications = await world.ask(owner, 'community/group/get_join_apply', { group_id });
  expect(applications.map(({ qa }) => qa)).toEqual([[{ question: '为什么？', answer: '想学，也想教' }]]);
  expect(heard(owner).map(({ said }) => said)).toEqual(['group_join_apply_add']);
  await world.ask(owner, 'community/group/dissolution', { group_id });
  expect(heard(reader).map(({ said }) => said)).toEqual([circleEvents.dissolved]);
  // An `apply_status` of "1" means that he isn't waiting any more; `groupRecords` gives "0" only
  // for an open application.
  expect(await world.ask(reader, 'community/group/get', { group_id })).toMatchObject([
    { status: '2', apply_status: '1' },
  ]);
});

test('members hear of a new post in their circle, unless they want no notices or are named in it', async () => {
  const { group_id } = begin({});
  // Written straight into the table, so that joining itself causes no notices.
  for (const uid of [reader, other, 1004]) world.db.insert('group_members', { group_id, uid, joined_at: testTime });
  await world.ask(other, 'community/group/accept_notice', { group_id, accept_notice: '0' });
  await world.ask(owner, 'community/article/add', { content: '@唐小满 开会', group_ids: [group_id] });
  // Whoever is named hears of that alone and not of the post a second time; the one who switched
  // notices off hears nothing.
  expect([reader, other, 1004].map((uid) => heard(uid).map(({ said }) => said))).toEqual([
    ['send_article_at_me'],
    [],
    ['group_article_notice'],
  ]);
});
