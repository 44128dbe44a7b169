/*
 * Exercises circles from the outside: what the lists show to whom, pinning and muting, the home
 * page, ratings, and the chat that belongs to a circle. The circles come with the test world and
 * are looked up by name, so the tests depend on its names, owners and memberships. Some states are
 * written straight into the database, such as a mute or an owner's reply, and the clock is moved
 * by hand. Each test starts with a fresh world.
 */
import { beforeEach, expect, test } from 'vitest';
import { testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
/**
 * 0 is a visitor who has not signed in; 1005, further down, is somebody outside the circle.
 */
const [guest, reader, owner, trader] = [0, 1001, 1002, 1003];

beforeEach(() => {
  world = testWorld();
});

const idOf = (name: string) => String(world.db.count('SELECT id FROM groups WHERE name = ?', name));
/**
 * A large page, so that a name that is missing is missing from the list and not just from its
 * first page.
 */
const names = async (uid: number, query: object) =>
  (await world.ask(uid, 'community/group/get', { pageSize: 200, ...query })).map(({ name }) => name);

test('lists leave out what is gone and what others have under review, and guests have none of their own', async () => {
  const [gone, reviewed] = ['年货涨价观察组', '黄金夜谈'];
  expect(await names(reader, {})).not.toContain(gone);
  expect(await names(reader, {})).not.toContain(reviewed);
  expect(await names(trader, { mine: '1', sort_type: 'new' })).toEqual(['黄金日内交流圈', '收盘对账室', reviewed]);
  // Asked for by its id, even a circle that is gone comes back, as this way skips the filters of
  // the list.
  expect(await names(reader, { group_id: idOf(gone) })).toEqual([gone]);
  for (const own of [{ join: '1' }, { mine: '1' }, { type_mine: 'add_article' }]) {
    expect(await names(guest, own)).toEqual([]);
  }
  const types = await world.ask(reader, 'community/group/get_topic_type', {});
  expect(await names(reader, { topic_type: types[0] })).toEqual(['黄金日内交流圈']);
  // The keyword runs across two words, 日内 and 交流, so it has to match as plain characters.
  expect(await names(reader, { keyword: '内交' })).toEqual(['黄金日内交流圈']);
});

test('pinned circles come first, and who is muted cannot post', async () => {
  const [pinned, muted] = [idOf('定投打卡群'), idOf('新手村')];
  await world.ask(reader, 'community/group/top_group', { group_id: pinned, status: '1' });
  expect((await names(reader, { join: '1', sort_type: 'top' }))[0]).toBe('定投打卡群');
  await world.ask(reader, 'community/group/top_group', { group_id: pinned, status: '2' });
  expect((await names(reader, { join: '1', sort_type: 'top' }))[0]).toBe('宏观早餐会');
  const until = world.clock.now + 60;
  world.db.run('UPDATE group_members SET mute_end_at = ? WHERE group_id = ? AND uid = ?', until, muted, reader);
  const post = () => world.ask(reader, 'community/article/add', { content: '早', group_ids: [muted] });
  expect(await names(reader, { type_mine: 'add_article' })).not.toContain('新手村');
  await expect(post()).rejects.toThrow('禁言，2027-01-15 16:01');
  // Now the clock equals `mute_end_at` exactly, and the mute is already over.
  world.clock.now += 60;
  await post();
});

test('the home of a circle has its people, its role holders their progress, and a closed one its preview alone', async () => {
  const group_id = idOf('宏观早餐会');
  const { group_member, owner_level, group_detail } = await world.ask(owner, 'community/group/get_detail_group', {
    group_id,
  });
  // The creator comes first, then an administrator, then a plain member. The creator counts as an
  // administrator too, hence '11'.
  expect(group_member.map(({ creator, is_admin }) => creator + is_admin).slice(0, 3)).toEqual(['11', '01', '00']);
  expect(group_detail.admin_person).toContain(String(owner));
  expect(owner_level).toMatchObject({ group_role: 'creator', is_finish: 0 });
  expect(Number(group_member[0]?.owner_level)).toBe(owner_level?.owner_level);
  const closed = { group_id: idOf('数据手账') };
  // Somebody who hasn't joined still gets the price, but neither levels nor fee settings.
  expect(await world.ask(reader, 'community/group/get_detail_group', closed)).toMatchObject({
    group_detail: { joined: '0', pay_type: '1', monthly_payvalue: '25' },
    owner_level: null,
    fee_settings: null,
  });
  await expect(world.ask(reader, 'community/group/get_member', closed)).rejects.toThrow('成员');
  const members = await world.ask(owner, 'community/group/get_member', { ...closed, pageSize: 200 });
  expect(members[0]).toMatchObject({ uid: String(owner), creator: '1' });
  // The number that outsiders see is the count of the very members whom they may not list.
  expect(String(members.length)).toBe((await world.ask(reader, 'community/group/get', closed))[0]?.join_number);
});

test('each member rates a circle once, and the average follows', async () => {
  const group_id = Number(idOf('宏观早餐会'));
  // Ratings that the test world brings along would count in the average.
  world.db.run('DELETE FROM group_ratings');
  const rate = (uid: number, rate_of_group: number, comment = '好') =>
    world.ask(uid, 'community/group_rate/insert', { group_id, rate_of_group, comment });
  // Only members may rate; whoever is in the circle already is skipped by OR IGNORE.
  for (const uid of [reader, trader]) {
    world.db.run('INSERT OR IGNORE INTO group_members (group_id, uid, joined_at) VALUES (?, ?, 0)', group_id, uid);
  }
  await rate(reader, 1);
  await rate(trader, 5);
  const target_id = world.db.count('SELECT id FROM group_ratings WHERE uid = ?', reader);
  const reply = { comment_type: 'community_group_rate', target_id, uid: owner, content: '怎么了？', added_at: 0 };
  world.db.insert('comments', reply);
  // One second later, so that the changed rating sorts before the other whatever their ids.
  world.clock.now += 1;
  await rate(reader, 4, '改主意了');
  // The 1 is replaced, so the average is (4 + 5) / 2 = 4.5 from two ratings, and the owner's reply
  // has gone with the old words.
  const result = await world.ask(guest, 'community/group_rate/search', { group_id });
  expect([result.average, result.count]).toEqual([4.5, '2']);
  expect(result.list.map(({ comment, comment_reply }) => [comment, comment_reply])).toEqual([
    ['改主意了', null],
    ['好', null],
  ]);
  // `target_id` is the id from before the change. The rating has another one now, so an answer to
  // the old words is refused.
  const late = { comment_type: 'community_group_rate', target_id, content: '谢谢五星', request_id: 'late' };
  await expect(world.ask(owner, 'common/user_action/do_comment', late)).rejects.toThrow('修改过');
  // From a phone that knows nothing of the second one.
  const fromElsewhere = { group_id, rate_of_group: 2, comment: '没看过', rate_id: target_id };
  await expect(world.ask(reader, 'community/group_rate/insert', fromElsewhere)).rejects.toThrow('已经评价过');
  // The owner himself, somebody outside, six stars, none, and 501 characters, one above the limit.
  for (const refused of [
    rate(owner, 5),
    rate(1005, 5),
    rate(reader, 6),
    rate(reader, 0),
    rate(reader, 5, '长'.repeat(501)),
  ]) {
    await expect(refused).rejects.toThrow();
  }
  world.db.run('UPDATE group_members SET mute_end_at = ? WHERE uid = ?', world.clock.now + 60, reader);
  await expect(rate(reader, 1)).rejects.toThrow('禁言');
});

test('the owner opens the chat of a circle, and its members join it', async () => {
  const cgroup_id = idOf('宏观早餐会');
  const chat = (uid: number) => world.ask(uid, 'wchat/wgroup/cgroup_to_wgroup', { cgroup_id });
  // There is no chat yet, and a plain member can't open it.
  await expect(chat(reader)).rejects.toThrow('圈主');
  const { id } = await chat(owner);
  expect(await chat(owner)).toEqual({ id, name: '宏观早餐会', join_in: '1' });
  expect((await chat(reader)).id).toBe(id);
  expect(world.said).toContainEqual({ to: reader, action: 'wchat-contacts', chats_id: id });
  await expect(chat(1005)).rejects.toThrow('加入');
  // With no uid given he takes himself out of the circle, and his place in the chat goes with it.
  await world.ask(reader, 'community/group/kick_out_member', { group_id: cgroup_id });
  expect(world.db.get('SELECT 1 FROM chat_members WHERE chat_id = ? AND uid = ?', id, reader)).toBeUndefined();
  // His phones still show it in their lists, and perhaps its open room.
  const refusal = '你不在这个会话中';
  expect(world.said).toContainEqual({ to: reader, action: 'wchat-contacts', chats_id: id, refusal });
});

test('the chat of a dissolved circle can be read, but nobody writes there', async () => {
  const cgroup_id = idOf('宏观早餐会');
  const { id: wgroup_id = '' } = (await world.ask(owner, 'wchat/wgroup/cgroup_to_wgroup', { cgroup_id })) ?? {};
  await world.ask(reader, 'wchat/wgroup/cgroup_to_wgroup', { cgroup_id });
  const write = () => world.ask(reader, 'wchat/wmsg/send_msg', { wgroup_id, content: '早' });
  await write();
  await world.ask(owner, 'community/group/dissolution', { group_id: cgroup_id });
  await expect(write()).rejects.toThrow('解散');
  // Newest first: the dissolution left a notice in the chat, and the refused second message left
  // nothing.
  const [last, before] = await world.ask(reader, 'wchat/wmsg/get_wmsgs', { wgroup_id });
  expect([last?.content, before?.content]).toEqual(['群聊已解散', '早']);
});
