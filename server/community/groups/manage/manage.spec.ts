/*
 * Tests circle management through API requests against a fresh world for each test, with a clock
 * the tests can move. Circles are mostly written straight into the tables by begin, and the
 * requests then run as owner, admin, member or outsider. Results are read from the answers, from
 * the database and through small helpers for balances and notices.
 */
import { beforeEach, expect, test } from 'vitest';
import { circleEvents, memberMeasures } from '../../../../contract/common/message.ts';
import { momentIn } from '../../../base/days.ts';
import { day, hour } from '../../../base/durations.ts';
import type { Value } from '../../../db/database.ts';
import { demoPassword } from '../../../seed/people.ts';
import { testTime, testWorld } from '../../../test-world.ts';
import { circleMoves } from '../membership.ts';
import { approveCircles } from './creation.ts';

let world: ReturnType<typeof testWorld>;
/**
 * The first three become members of the circles that begin makes; the outsider stays out of them.
 */
const [member, owner, admin, outsider] = [1001, 1003, 1002, 1006];
const cover = '/vantorelle/upload/user/cover.png';

beforeEach(() => {
  world = testWorld();
  // Notices that come with the test world would otherwise show up in what heard returns.
  world.db.run('DELETE FROM notices');
  // The cover belongs to the owner and the other picture to the admin, so that a test can try a
  // picture which somebody else uploaded.
  for (const uid of [owner, admin]) {
    const upload = { uid, original_name: '', uploaded_at: testTime };
    world.db.insert('uploads', { ...upload, name: uid === owner ? 'cover.png' : 'other.png' });
  }
});

/**
 * Skips the request for creating a circle, and with it the pledge, the password and the review.
 * Fields given in group override the defaults. A new circle has three members, which the tests on
 * places and on member_num count on.
 */
function begin(group: Record<string, Value> = {}): number {
  const about = { name: '圈子', cover: '0', description: '介绍', topic_type: '宏观', added_at: testTime };
  const group_id = world.db.insert('groups', { ...about, uid: owner, ...group });
  for (const uid of [owner, admin, member])
    world.db.insert('group_members', { group_id, uid, is_admin: uid === member ? '0' : '1', joined_at: testTime });
  return group_id;
}

/**
 * Balances are stored in hundredths of a coin.
 */
const coins = (uid: number) => world.db.count('SELECT coins FROM users WHERE uid = ?', uid) / 100;
/**
 * Joins type and audit_type with a space; trim removes the space that is left over when a notice
 * has no audit_type, as with "withdrawal_success".
 */
const heard = (uid: number) =>
  world.db
    .all<{ said: string }>(`SELECT type || ' ' || COALESCE(audit_type, '') AS said FROM notices WHERE uid = ?`, uid)
    .map(({ said }) => said.trim());
/**
 * Writes a moment as a clock eight hours ahead of UTC shows it, which is how the requests here
 * send times. Second 0 becomes "1970-01-01 08:00:00"; slice drops the milliseconds and the Z.
 */
const shown = (seconds: number) => new Date((seconds + 8 * hour) * 1000).toISOString().slice(0, 19).replace('T', ' ');

const about = { name: '新圈子', description: '介绍', topic_type: '宏观', cover } as const;
const draft = { ...about, privacy_type: 'public', password: demoPassword } as const;

test('a circle is created once with its pledge, reviewed by the house, and the pledge comes back in the end', async () => {
  const before = coins(owner);
  const create = (body = {}) =>
    world.ask(owner, 'community/group/apply_add', { ...draft, questions: ['为什么？', ' '], request_id: 'a', ...body });
  // Two requests at once with the same request_id must make one circle and take one pledge of 500.
  await Promise.all([create(), create()]);
  const [circle] = await world.ask(owner, 'community/group/get', { mine: '1', keyword: '新圈子' });
  expect([circle?.status, circle?.joined, coins(owner)]).toEqual(['0', '1', before - 500]);
  const group_id = Number(circle?.id);
  // The blank second question is dropped before saving.
  expect(world.db.get('SELECT questions FROM groups WHERE id = ?', group_id)).toEqual({ questions: '["为什么？"]' });
  // Review approves a circle once it is 60 seconds old: nothing happens at 59, and the call at 70
  // must not send a second notice.
  approveCircles(world.world, testTime + 59);
  expect(heard(owner)).toEqual([]);
  approveCircles(world.world, testTime + 60);
  approveCircles(world.world, testTime + 70);
  expect(heard(owner)).toEqual(['group_join_create']);
  await world.ask(owner, 'community/group/dissolution', { group_id });
  // Dissolving gives back the whole 500, so the balance is again the starting point for the paid
  // circle below.
  expect(coins(owner)).toBe(before);

  const paid = { pay_type: '1', request_id: 'b' };
  // A paid circle needs one price at least, and none has been given yet.
  await expect(create(paid)).rejects.toThrow('至少设定一个价格');
  await expect(create({ ...paid, password: 'wrong' })).rejects.toThrow('密码');
  // One coin above the highest price.
  await expect(create({ ...paid, payvalue: '2001' })).rejects.toThrow('1 到 2000');
  // This picture was uploaded by the admin, so the owner can't use it.
  await expect(create({ request_id: 'c', cover: '/vantorelle/upload/user/other.png' })).rejects.toThrow('上传');
  // Other callers of the API send no password with a circle.
  await create({ ...paid, monthly_payvalue: '30', password: undefined });
  // A paid circle costs a pledge of 2000. That the difference is exactly this also shows that the
  // four refused attempts took nothing.
  expect(coins(owner)).toBe(before - 2000);
  await expect(world.ask(member, 'community/group/apply_add', draft)).rejects.toThrow('条件');
});

test('after a lost answer another circle does not replace the first one', async () => {
  const before = coins(owner);
  const create = (body = {}) => world.ask(owner, 'community/group/apply_add', { ...draft, request_id: 'a', ...body });
  await create();
  // The same request again, as a phone sends it when no answer arrived: it succeeds without a
  // second circle.
  await create();
  // The same request_id with other contents is refused, so that nobody takes the first circle for
  // the one just described.
  await expect(create({ name: '另一个圈子' })).rejects.toThrow('已经成功');
  await expect(create({ pay_type: '1', monthly_payvalue: '30' })).rejects.toThrow('已经成功');
  const circles = await world.ask(owner, 'community/group/get', { mine: '1', keyword: '圈子' });
  // Neither refused attempt left a circle behind or took a pledge.
  expect([circles.map(({ name }) => name), coins(owner)]).toEqual([['新圈子'], before - 500]);
});

test('demo accounts may create what the README shows: both kinds, the free one, and none', async () => {
  const free = async (uid: number) => {
    const flags = await world.ask(uid, 'community/group/check_group_condition', {});
    // The first five status flags are the conditions for a free circle, and all of them together
    // those for a paid one. The test therefore depends on the order in which the answer lists
    // them.
    const has = (names: string[]) => names.every((name) => flags[name as keyof typeof flags] === '1');
    const names = Object.keys(flags).filter((name) => name.endsWith('_status'));
    return [has(names.slice(0, 5)), has(names)];
  };
  // Each pair says whether the account may create a free circle and a paid one.
  expect([await free(owner), await free(admin), await free(1005)]).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
});

test('only who runs a circle leads it, and loses that with the next request', async () => {
  const group_id = begin();
  const apply = { group_id, uid: outsider, applied_at: testTime };
  const join_apply_id = world.db.insert('group_applications', apply);
  const flags = { group_top: '1', group_cream: '0', group_notice: '0', group_preview: '0' } as const;
  // Functions and not promises: a request is sent when the loop calls it, so each one meets the
  // rights that hold at that moment.
  const deeds = (uid: number) => [
    () => world.ask(uid, 'community/group/get_join_apply', { group_id }),
    () => world.ask(uid, 'community/group/manage_join_apply', { join_apply_id, status: '1' }),
    () =>
      world.ask(uid, 'community/group_bansend/ban_send', { group_id, ban_uid: member, etime: shown(testTime + day) }),
    () => world.ask(uid, 'community/group_bansend/cancel_ban', { group_id, ban_uid: member }),
    () => world.ask(uid, 'community/group_member/remove', { group_id, uid: outsider }),
    () => world.ask(uid, 'community/group/set_article_flags', { group_id, aid: 1, ...flags }),
    () => world.ask(uid, 'community/article/get_article', { group_id, group_content: '1' }),
  ];
  // Requests which an admin may not make either.
  const ownersOnly = (uid: number) => [
    () => world.ask(uid, 'community/group/update', { group_id, description: '别的' }),
    () => world.ask(uid, 'community/group_member/set_admin', { group_id, uid: admin, is_admin: '0' }),
    () => world.ask(uid, 'community/group/key_data', { group_id, time_type: 1 }),
    () => world.ask(uid, 'community/group/tixian_group', { group_id, gold_num: '1' }),
  ];
  // Both refusals, the one for owners and the one for owners and admins, begin with the words
  // matched here.
  for (const uid of [member, outsider]) {
    for (const deed of [...deeds(uid), ...ownersOnly(uid)]) await expect(deed()).rejects.toThrow('只有');
  }
  for (const deed of ownersOnly(admin)) await expect(deed()).rejects.toThrow('只有圈主');
  // The application is still waiting, so the refused attempts to accept it changed nothing. The
  // admin can read it, which proves that the later refusals come from losing the role.
  expect(await deeds(admin)[0]?.()).toMatchObject([{ status: '0', uid: String(outsider) }]);
  await world.ask(owner, 'community/group_member/set_admin', { group_id, uid: admin, is_admin: '0' });
  // The role is read from the membership on every request, so the same calls fail at once, without
  // a new login.
  for (const deed of deeds(admin)) await expect(deed()).rejects.toThrow('只有');
  // One notice, for the lost role; the refused requests told the admin nothing.
  expect(heard(admin)).toEqual([`8 ${circleEvents.no_longer_administrator}`]);
});

test('a post in two circles is pinned only where somebody has pinned it', async () => {
  const [here, there] = [begin(), begin()];
  const post = { uid: owner, content: '两个圈子', added_at: testTime, updated_at: testTime, published_at: testTime };
  const aid = world.db.insert('posts', post);
  // Marks belong to the pair of post and circle, so one post needs a row for each circle.
  for (const group_id of [here, there]) world.db.insert('post_groups', { post_id: aid, group_id });
  const flags = { group_top: '1', group_cream: '0', group_notice: '0', group_preview: '0' } as const;
  await world.ask(owner, 'community/group/set_article_flags', { group_id: here, aid, ...flags });
  const pinned = (group_id: number) => world.ask(member, 'community/article/get_article', { group_id, group_top: '1' });
  // Pinned in the first circle, the post must not turn up among the pinned ones of the second.
  expect([(await pinned(here)).length, (await pinned(there)).length]).toEqual([1, 0]);
});

test('marks that somebody else has set meanwhile stay, and a free circle has no preview', async () => {
  const group_id = begin();
  const post = { uid: member, content: '一笔', added_at: testTime, updated_at: testTime, published_at: testTime };
  const aid = world.db.insert('posts', post);
  world.db.insert('post_groups', { post_id: aid, group_id });
  // Sends just the given flags, as a client does that knows nothing of the others.
  const mark = (uid: number, flags: object) =>
    world.ask(uid, 'community/group/set_article_flags', { group_id, aid, ...flags });
  await mark(admin, { group_cream: '1' });
  // The owner doesn't mention group_cream, and the admin's "1" survives. The preview was asked for
  // but comes back as "0", because the circle is free.
  expect(await mark(owner, { group_top: '1', group_preview: '1' })).toEqual({
    ...{ group_top: '1', group_cream: '1', group_notice: '0', group_preview: '0' },
  });
  // One notice for each mark that was really set, and none for the preview.
  expect(heard(member)).toEqual([`8 ${circleEvents.post_made_essence}`, `8 ${circleEvents.post_pinned}`]);
});

test('the owner hears which paying member an administrator has removed, and what that costs', async () => {
  const group_id = begin({ pay_type: '1', monthly_payvalue: 25 });
  const order = { subscription_type: 2, pay_number: 25, password: demoPassword, request_id: 'a' };
  // begin has made this person a member without payment. Leaving first lets pay_to_join create a
  // paying membership, without which the owner would get no notice.
  await world.ask(member, 'community/group/kick_out_member', { group_id });
  await world.ask(member, 'community/group/pay_to_join', { group_id, ...order });
  await world.ask(admin, 'community/group_member/remove', { group_id, uid: member });
  const [notice] = await world.ask(owner, 'common/message/community_type_message', { type: '3' });
  // The sender is the admin who did it and not the owner, and the sum is negative: the 25 coins
  // paid went back in full.
  expect(notice).toMatchObject({ sendid: String(admin), account: '唐小满 · −25 金币' });
});

test('an application is decided once; a full circle leaves it waiting', async () => {
  // Three places, and begin fills all three.
  const group_id = begin({ places: 3 });
  const join_apply_id = world.db.insert('group_applications', { group_id, uid: outsider, applied_at: testTime });
  const decide = (status: '1' | '2') =>
    world.ask(admin, 'community/group/manage_join_apply', { join_apply_id, status });
  // The refusal leaves the application open, and the owner hears that the circle is full.
  await expect(decide('1')).rejects.toMatchObject({ errcode: '02' });
  expect(heard(owner)).toEqual([`8 ${circleEvents.full}`]);
  world.db.run('UPDATE groups SET places = 4 WHERE id = ?', group_id);
  // Accepting twice is the same decision and passes quietly; rejecting afterwards contradicts it
  // and is refused.
  await decide('1');
  await decide('1');
  await expect(decide('2')).rejects.toMatchObject({ errcode: '01' });
  expect(heard(outsider)).toEqual(['group_join_apply_agree']);
  const members = await world.ask(outsider, 'community/group/get_member', { group_id });
  // Owner and admin must come first. The rest of the actual answer is put back into the expected
  // list, so the order of ordinary members isn't tested.
  expect(members.map(({ uid }) => Number(uid))).toEqual([
    owner,
    admin,
    ...members.slice(2).map(({ uid }) => Number(uid)),
  ]);
  expect(members).toHaveLength(4);
});

test('who is muted writes nothing there until the time is over', async () => {
  const group_id = begin();
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  const aid = world.db.insert('posts', { uid: owner, content: '正文', ...at });
  world.db.insert('post_groups', { post_id: aid, group_id });
  const mute = (ban_uid: number, etime: string) =>
    world.ask(admin, 'community/group_bansend/ban_send', { group_id, ban_uid, btime: shown(testTime), etime });
  const say = (request_id: string) =>
    world.ask(member, 'common/user_action/do_comment', {
      comment_type: 'community_article',
      target_id: aid,
      content: '在',
      request_id,
    });
  const later = shown(testTime + 3 * hour);
  // Neither a missing end nor one that has already passed makes a mute.
  for (const etime of ['', shown(testTime - 1)])
    await expect(mute(member, etime)).rejects.toMatchObject({ errcode: '02' });
  // Those who run the circle can't be muted, not even by themselves; for a stranger the error code
  // is another one.
  for (const uid of [owner, admin]) await expect(mute(uid, later)).rejects.toMatchObject({ errcode: '02' });
  await expect(mute(outsider, later)).rejects.toMatchObject({ errcode: '01' });
  await mute(member, later);
  await mute(member, later);
  // The second, identical mute changes nothing and sends no second notice. Its length is measured
  // from btime to etime, here three hours.
  expect(heard(member)).toEqual([`administrator_ban_me ${memberMeasures.muted_3_hours}`]);
  await expect(say('a')).rejects.toThrow('禁言');
  expect((await world.ask(member, 'community/article/article_details', { aid })).ban_end).toBe(
    String(testTime + 3 * hour),
  );
  // Lists the circles in which the member may post; a muted circle has to be missing there.
  const writable = () => world.ask(member, 'community/group/get', { type_mine: 'add_article', keyword: '圈子' });
  const names = async () => (await writable()).map(({ id }) => Number(id));
  expect(await names()).not.toContain(group_id);
  const muted = await world.ask(admin, 'community/group/get_member', { group_id, ban_status: '1' });
  expect(muted.map(({ uid }) => Number(uid))).toEqual([member]);
  // Moves the clock to the very second at which the mute ends. Writing is allowed again from then
  // on, not one second later.
  world.clock.now += 3 * hour;
  await say('b');
  expect(await names()).toContain(group_id);
});

test('information: what may not be is refused and changes nothing, prices stay, empty texts too', async () => {
  const paid = begin({ pay_type: '1', payvalue: 600 });
  const save = (body: object, group_id = paid) => world.ask(owner, 'community/group/update', { group_id, ...body });
  const sale = { sales_payvalue: '500', btime: shown(testTime - day), etime: shown(testTime + day) };
  // In turn: a text over 200 characters, a price above the stored 600, a price with a fraction, a
  // promotion dearer than the regular price, one that ends as it begins, and a good text next to a
  // price over the limit.
  for (const wrong of [
    { description: '长'.repeat(201) },
    { payvalue: '700' },
    { monthly_payvalue: '1.5' },
    { ...sale, sales_payvalue: '601' },
    { ...sale, etime: sale.btime },
    { description: '新的', year_payvalue: '2001' },
  ])
    await expect(save(wrong)).rejects.toThrow();
  // Leading zeros are accepted, the empty description means no change, and a paid circle ignores
  // questions.
  await save({ ...sale, monthly_payvalue: '007', description: '', questions: ['不会有'] });
  // The old description also proves that the last wrong request, whose text alone was fine, saved
  // nothing.
  expect(world.db.get('SELECT * FROM groups WHERE id = ?', paid)).toMatchObject({
    ...{ description: '介绍', payvalue: 600, monthly_payvalue: 7, sales_payvalue: 500, questions: '[]' },
    sales_end_at: testTime + day,
  });
  // One successful save, one notice; the refused ones told nobody.
  expect(heard(member)).toEqual(['8']);
  const free = begin({ questions: '["为什么？"]' });
  const questions = () =>
    world.db.get<{ questions: string }>('SELECT questions FROM groups WHERE id = ?', free)?.questions;
  await save({ description: '新的' }, free);
  expect(questions()).toBe('["为什么？"]');
  // Blank questions are dropped and the others trimmed.
  await save({ questions: ['', ' 多久了？'] }, free);
  expect(questions()).toBe('["多久了？"]');
});

test('income can be moved once it is 72 hours old, and each transfer once', async () => {
  const group_id = begin({ pay_type: '1', payvalue: 600 });
  const { joined } = circleMoves;
  world.db.run('UPDATE users SET coins = 200000 WHERE uid = ?', outsider);
  // Writes a sale straight into the ledger with its time set back by age. No receiver means that
  // the coins went to the circle; the age also serves as request_id, so two sales need different
  // ages.
  const sell = (age: number, amount: number) =>
    world.db.insert('coin_moves', {
      ...{ from_uid: outsider, to_uid: null, amount: amount * 100, reason: joined, subject: String(group_id) },
      ...{ request_id: `${age}`, moved_at: testTime - age },
    });
  // 300 coins are past the 72 hours and 200 are not: profit shows 500, but 300 can be moved.
  sell(80 * hour, 300);
  sell(hour, 200);
  const figures = () => world.ask(owner, 'community/group/key_data', { group_id, time_type: 1 });
  expect(await figures()).toMatchObject({ profit_num: '500', cash_out_gold: '300', member_num: '3' });
  const days = (await figures()).days;
  // Eighty hours back still lies within the seven days, so the days add up to the whole profit.
  expect([days.length, days.reduce((sum, { profit_num }) => sum + profit_num, 0)]).toEqual([7, 500]);
  const before = coins(owner);
  const move = (gold_num: string, request_id: string) =>
    world.ask(owner, 'community/group/tixian_group', { group_id, gold_num, request_id });
  // Each wrong amount is its own request_id too, so that no attempt counts as a repeat of another.
  for (const wrong of ['301', '0', '1.5', '-3']) await expect(move(wrong, wrong)).rejects.toThrow('1 到 300');
  await Promise.all([move('300', 'a'), move('300', 'a')]);
  // The owner gets 300 once. Nothing more can be moved, as the other 200 may still be asked back.
  expect([coins(owner), (await figures()).cash_out_gold]).toEqual([before + 300, '0']);
  expect(heard(owner)).toEqual(['withdrawal_success']);
});

test('the owner answers a rating once, and a card makes room once', async () => {
  const group_id = begin();
  const target_id = world.db.insert('group_ratings', {
    group_id,
    uid: member,
    stars: 4,
    comment: '好',
    rated_at: testTime,
  });
  const answer = (uid: number, request_id: string) => {
    const reply = { comment_type: 'community_group_rate', target_id, content: '谢谢' };
    return world.ask(uid, 'common/user_action/do_comment', { ...reply, request_id });
  };
  // An admin runs the circle too, but the answer to a rating is the owner's.
  await expect(answer(admin, 'a')).rejects.toThrow('圈主');
  await answer(owner, 'a');
  // A new request_id doesn't help: the limit is one reply for each rating, not one for each
  // request.
  await expect(answer(owner, 'b')).rejects.toThrow('已经回复');
  const { list } = await world.ask(member, 'community/group_rate/search', { group_id });
  expect(list).toMatchObject([{ comment_status: '1', comment_reply: { comment: '谢谢' } }]);
  expect(heard(member)).toEqual(['group_rate_comment']);

  const goods_id = world.db.count(`SELECT id FROM goods WHERE type = 'expansion' AND amount = 50`);
  const user_goods_id = world.db.insert('user_goods', { goods_id, uid: owner, bought_at: testTime });
  const use = () => world.ask(owner, 'achievement/user_goods/do_use_goods', { user_goods_id, group_id });
  await use();
  await use();
  // The card adds 50 to 500 places. If the second use counted as well, this would be 600.
  expect(world.db.count('SELECT places FROM groups WHERE id = ?', group_id)).toBe(550);
});

test('reads times as the phone shows them, also when its clocks change', () => {
  const utc = (text: string) => Date.parse(text) / 1000;
  expect(momentIn('Asia/Shanghai', '2027-01-15 16:00:00')).toBe(utc('2027-01-15T08:00:00Z'));
  // Clocks in Berlin go from 02:00 to 03:00 that morning, so 03:30 is already two hours ahead of
  // UTC.
  expect(momentIn('Europe/Berlin', '2027-03-28 03:30:00')).toBe(utc('2027-03-28T01:30:00Z'));
  // The clocks went back in the night before; noon is one hour ahead.
  expect(momentIn('Europe/Berlin', '2027-10-31 12:00:00')).toBe(utc('2027-10-31T11:00:00Z'));
  // Texts that are no time, and years before 1000, give undefined and no wrong moment.
  expect(momentIn('UTC', 'soon')).toBeUndefined();
  expect(momentIn('UTC', '0999-01-01 12:00:00')).toBeUndefined();
});
