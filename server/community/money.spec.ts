/*
 * Tries out tips, paid posts and bounties through the same requests a client sends, and checks the
 * purses after them. Each test starts from a fresh world in which the people concerned hold 100
 * coins. Posts and groups are written straight into the database, so publishing costs nothing
 * here, not even for a bounty. Much of this is about repeats: a request sent twice, or twice at
 * once, must move coins once.
 */
import { beforeEach, expect, test } from 'vitest';
import { minute } from '../base/durations.ts';
import type { Value } from '../db/database.ts';
import { doWhatIsDue } from '../due.ts';
import { demoPassword } from '../seed/people.ts';
import { testTime, testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
const [reader, author, other] = [1001, 1002, 1003];

beforeEach(() => {
  world = testWorld();
  // The table holds hundredths: 10000 here is what the user data request reports as 100.
  world.db.run('UPDATE users SET coins = 10000 WHERE uid <= 1005');
});

/**
 * Fields given by the test come last and so win over the defaults.
 */
const publish = (post: Record<string, Value>) =>
  world.db.insert('posts', {
    uid: author,
    content: '正文',
    added_at: testTime,
    updated_at: testTime,
    published_at: testTime,
    ...post,
  });
const coins = async (uid: number) => Number((await world.ask(uid, 'members/userinfo/get_userdata', {})).dianquan);
/**
 * The reader comes first, then the author, in all the expected pairs below.
 */
const purses = async () => [await coins(reader), await coins(author)];

test('a tip moves coins once however often it is sent, and the tippers are ranked', async () => {
  const aid = publish({});
  const tip = (viewer: number, reward_value: number, request_id: string, words = '') =>
    world.ask(viewer, 'community/article/reward_to_author', { aid, reward_value, words, request_id });
  // The repeat by the reader is dropped, but the same id from another user is a tip of its own. So
  // the author gets 30 + 20 + 15 = 65, and the reader pays 30.
  await tip(reader, 30, 'a');
  await tip(reader, 30, 'a');
  await tip(other, 20, 'a', '谢谢');
  await tip(other, 15, 'b');
  expect(await purses()).toEqual([70, 165]);
  const ranking = await world.ask(0, 'community/article/user_reward', { aid });
  // The second tip of 1003 came without words, so his earlier thanks stay beside the sum of 35.
  expect(ranking.map(({ uid, value, words }) => [uid, value, words])).toEqual([
    ['1003', '35', '谢谢'],
    ['1001', '30', ''],
  ]);
  // One coin more than the reader has left, nothing, a negative amount, and an author tipping
  // himself.
  for (const [viewer, value] of [
    [reader, 71],
    [reader, 0],
    [reader, -5],
    [author, 5],
  ] as const) {
    // Each case has its own request id, so that none of them can pass for a repeat of an earlier
    // tip.
    await expect(tip(viewer, value, `bad ${viewer} ${value}`)).rejects.toThrow();
  }
  expect(await purses()).toEqual([70, 165]);
});

test('a paid post is bought once, with the right password, by who can pay', async () => {
  const aid = publish({ price: 60 });
  const buy = (password: string, post = aid, payvalue = 60) =>
    world.ask(reader, 'community/article/buy', { aid: post, payvalue, password });
  await expect(buy('wrong')).rejects.toThrow();
  // The password is right here, but the price the buyer agreed to isn't that of the post.
  await expect(buy(demoPassword, aid, 50)).rejects.toThrow();
  expect(await purses()).toEqual([100, 100]);
  // Both requests must succeed, though the second finds the post already bought and pays nothing.
  await Promise.all([buy(demoPassword), buy(demoPassword)]);
  expect(await purses()).toEqual([40, 160]);
  expect(await world.ask(reader, 'community/article/article_details', { aid })).toMatchObject({ is_buy: '1' });
  // After the first purchase the reader has 40 coins, one too few for this post. The failed
  // payment must not leave a purchase behind.
  const dearer = publish({ price: 41 });
  await expect(buy(demoPassword, dearer, 41)).rejects.toThrow();
  expect(await world.ask(reader, 'community/article/article_details', { aid: dearer })).toMatchObject({ is_buy: '0' });
});

test('nobody buys what he could not read, in a closed group', async () => {
  const aid = publish({ price: 60 });
  const group = { name: '圈子', cover: '0', description: '', uid: author, pay_type: '1', added_at: testTime };
  const group_id = world.db.insert('groups', group);
  world.db.insert('post_groups', { post_id: aid, group_id });
  const buy = () => world.ask(reader, 'community/article/buy', { aid, payvalue: 60, password: demoPassword });
  await expect(buy()).rejects.toThrow();
  expect(await purses()).toEqual([100, 100]);
  // Membership is the one thing that changes between the refused and the accepted purchase.
  world.db.insert('group_members', { group_id, uid: reader, joined_at: testTime });
  await buy();
  expect(await purses()).toEqual([40, 160]);
});

test('the password of a payment cannot be guessed, not even by many tries at once', async () => {
  const aid = publish({ price: 60 });
  const buy = (password: string) => world.ask(reader, 'community/article/buy', { aid, payvalue: 60, password });
  // Nineteen wrong passwords and then the right one, all under way together. The right one must
  // fail as well, or trying many at once would get round the limit on guesses.
  const guesses = Array.from({ length: 20 }, (_, index) => buy(index < 19 ? `guess ${index}` : demoPassword));
  expect((await Promise.allSettled(guesses)).map(({ status }) => status)).not.toContain('fulfilled');
  expect(await purses()).toEqual([100, 100]);
  // After a quarter of an hour the same password is accepted again.
  world.clock.now += 15 * minute;
  await buy(demoPassword);
  expect(await purses()).toEqual([40, 160]);
});

test('a bounty pays each answer once, by its author, while it runs and lasts', async () => {
  // 50 coins at 30 an answer: the first gets 30, the second the 20 that are left, and the third
  // finds nothing.
  const aid = publish({ type: '4', bounty: 50, bounty_left: 50, bounty_share: 30, bounty_end_at: testTime + 60 });
  const answer = async (viewer: number) =>
    (
      await world.ask(viewer, 'common/user_action/do_comment', {
        comment_type: 'community_article',
        target_id: aid,
        content: '答案',
      })
    ).id;
  const adopt = (viewer: number, rid: string) =>
    world.ask(viewer, 'community/article/reward_select_reply', { rid, aid });
  const [first, second, third, own] = [
    await answer(reader),
    await answer(reader),
    await answer(other),
    await answer(author),
  ];
  // A reader can't adopt, not even his own answer, and the author can't pay himself.
  await expect(adopt(reader, first)).rejects.toThrow();
  await expect(adopt(author, own)).rejects.toThrow();
  await adopt(author, first);
  // Adopting the same answer again is accepted without a second payment.
  await adopt(author, first);
  await adopt(author, second);
  await expect(adopt(author, third)).rejects.toThrow();
  // The reader wrote both paid answers: 100 + 30 + 20. The author's purse stays as it was, since
  // the bounty was put into the table directly.
  expect(await purses()).toEqual([150, 100]);
  expect(await world.ask(0, 'community/article/article_details', { aid })).toMatchObject({
    rewardlast: '0',
    rewardlist: [{ id: first, accept: '1' }, { id: second }],
  });
  // Once the viewer has blocked the answerer, his paid answers leave the list for that viewer.
  await world.ask(other, 'members/ban/do_ban', { uid: reader });
  expect(await world.ask(other, 'community/article/article_details', { aid })).toMatchObject({ rewardlist: [] });
  const over = publish({ type: '4', bounty: 50, bounty_left: 50, bounty_share: 30, bounty_end_at: testTime });
  await expect(world.ask(author, 'community/article/reward_select_reply', { rid: first, aid: over })).rejects.toThrow();
});

test('what is left of a bounty goes back to its author, once, when it is deleted or over', async () => {
  // 20 of the 50 coins count as spent already, so each of the two posts has 30 to give back.
  const bounty = { type: '4', bounty: 50, bounty_left: 30, bounty_share: 20 };
  const aid = publish({ ...bounty, bounty_end_at: testTime + 60 });
  publish({ ...bounty, bounty_end_at: testTime + 30 });
  await world.ask(author, 'community/article/delete_article', { aid });
  expect(await coins(author)).toBe(130);
  // Now both ends have passed. The second run must find nothing to do, and the deleted post must
  // not be refunded again: 130 + 30 = 160.
  world.clock.now += 90;
  doWhatIsDue(world.world);
  doWhatIsDue(world.world);
  expect(await coins(author)).toBe(160);
});

test('who has bought a post goes on reading it after it was deleted, and does nothing else there', async () => {
  const aid = publish({ price: 60 });
  await world.ask(reader, 'community/article/buy', { aid, payvalue: 60, password: demoPassword });
  await world.ask(author, 'community/article/delete_article', { aid });
  expect(await world.ask(reader, 'community/article/article_details', { aid })).toMatchObject({ content: '正文' });
  await expect(world.ask(other, 'community/article/article_details', { aid })).rejects.toThrow();
  const tip = { aid, reward_value: 5, request_id: 'a' };
  await expect(world.ask(reader, 'community/article/reward_to_author', tip)).rejects.toThrow();
  // Access by purchase opens the details, but it doesn't bring the deleted post back into the
  // lists.
  expect(await world.ask(reader, 'community/article/get_article', { aid })).toEqual([]);
  const kept = async (uid: number) => (await world.ask(uid, 'community/collect/get', {})).list.map(({ id }) => id);
  // Both have the post among their collected ones, yet it is shown just to the one who bought it.
  for (const uid of [reader, other]) world.db.run('INSERT INTO collected_posts VALUES (?, ?, ?)', uid, aid, testTime);
  expect([(await kept(reader)).includes(String(aid)), (await kept(other)).includes(String(aid))]).toEqual([
    true,
    false,
  ]);
  // Nobody would get the coins of a tip.
  world.db.run('UPDATE posts SET deleted_at = NULL WHERE id = ?', aid);
  // The post is back, so it is the author's closed account that stands in the way of the tip.
  world.db.run('UPDATE users SET closed_at = ? WHERE uid = ?', testTime, author);
  await expect(world.ask(reader, 'community/article/reward_to_author', tip)).rejects.toThrow();
  // A closed author doesn't keep the buyer from collecting the post anew.
  await world.ask(reader, 'community/collect/del_collect', { aid });
  await world.ask(reader, 'community/collect/do_collect', { aid });
  expect(await kept(reader)).toContain(String(aid));
});
