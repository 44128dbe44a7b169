/*
 * Checks the figures of creators from outside, by sending requests to a test world as different
 * users. Most tests read the figures, let somebody act and read them again, so they compare
 * differences and don't depend on what the world holds at first. Where two requests show the same
 * number, they are held against each other. Time moves only when a test moves the clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { Call } from '../../base/call.ts';
import { day } from '../../base/durations.ts';
import { isNewReading } from '../../base/readings.ts';
import { testWorld } from '../../test-world.ts';

const [reader, creator, newcomer] = [1001, 1002, 1005];

let world: ReturnType<typeof testWorld>;
// Tests delete articles, give tips and shift the clock, so each starts with a world of its own.
beforeEach(() => {
  world = testWorld();
});

/**
 * The creator's free article with the highest id. It is looked up at each call, so a test that
 * deletes it must keep the id: a later call would find another one.
 */
const article = () =>
  world.db.count(
    `SELECT MAX(id) FROM posts WHERE uid = ? AND type = '2' AND price = 0 AND deleted_at IS NULL`,
    creator,
  );

test('what a reader does with an article stands in its figures, in those of its kind and of all content', async () => {
  const id = article();
  const target = { target_id: id, like_type: 'community_article' };
  // Gives eight numbers: the totals of readings, likes, replies and shares, then the same four for
  // today. On the way it checks that the last day of the curve agrees with today's counts.
  const figures = async (query: object) => {
    const data = await world.ask(creator, 'members/content_count/content_key_data', query);
    const curve = await world.ask(creator, 'members/content_count/trend_chart_data', { time_type: 1, ...query });
    const { readnum, likenum, replynum, sharenum } = data.today_count;
    const lastDay = Object.values(curve)
      .at(-1)
      ?.map(({ count }) => count);
    expect(lastDay).toEqual([readnum, likenum, replynum, sharenum]);
    const totals = [data.total_readnum, data.total_likenum, data.total_replynum, data.total_sharenum].map(Number);
    return [...totals, readnum, likenum, replynum, sharenum];
  };
  // From wide to narrow: all content, the kind of the article, the article alone. The last one is
  // read again below as `before[2]`.
  const queries = [{}, { type: '2' }, { type: '2', id }];
  const others = [{ type: '1' }, { type: '3' }, { type: '4' }];
  // Both have to be read before the reader does anything, or there is nothing to compare with.
  const [before, othersBefore] = [await Promise.all(queries.map(figures)), await Promise.all(others.map(figures))];

  await world.ask(reader, 'community/article/article_details', { aid: id });
  await world.ask(reader, 'common/user_action/do_like', target);
  const comment = { comment_type: 'community_article', target_id: id, content: '好文章', request_id: 'a' };
  await world.ask(reader, 'common/user_action/do_comment', comment);
  const share = { moulde: 'community_article', target_id: id, type: '2', group_id: '', content_type: '2' };
  await world.ask(reader, 'common/user_share_action/user_share_log', share);

  // One reading, one like, one comment and one share raise all eight numbers by one, in each of
  // the three scopes. The other kinds must stay as they were.
  expect(await Promise.all(queries.map(figures))).toEqual(before.map((counts) => counts.map((count) => count + 1)));
  expect(await Promise.all(others.map(figures))).toEqual(othersBefore);
  const [today] = await world.ask(creator, 'members/content_count/content_count_list', { time_type: 3 });
  // The answer can be null, as it is for a guest, hence the empty object.
  const { my_data } = (await world.ask(creator, 'members/my_publish/my_all_data', {})) ?? {};
  expect(today).toMatchObject({ total_readnum: my_data?.today_readnum, total_likenum: my_data?.today_likenum });
  await world.ask(reader, 'common/user_action/del_like', target);
  // Index 5 is today's likes, after four totals and today's readings. A like taken back leaves no
  // trace in its day.
  expect((await figures({ type: '2', id }))[5]).toBe(before[2]?.[5]);
});

test('a reading counts once, whatever its reader does on the way, and the looks of the author never', async () => {
  const aid = article();
  const readings = () => world.db.count('SELECT readings FROM posts WHERE id = ?', aid);
  const read = (uid: number) => world.ask(uid, 'community/article/article_details', { aid });
  // Measures how many readings the given reads have added, whatever the number was before.
  const counted = async (reads: () => Promise<unknown>) => {
    const before = readings();
    await reads();
    return readings() - before;
  };
  expect(await counted(() => read(creator))).toBe(0);
  // Three reads by two people, sent together, so the reader's second one must not count even while
  // the first is under way.
  expect(await counted(() => Promise.all([reader, reader, newcomer].map(read)))).toBe(2);
  // A day later the same reader counts again.
  world.clock.now += day;
  expect(await counted(() => read(reader))).toBe(1);
  // The answer is awaited before the table is read, so it must already include the reading that it
  // caused.
  expect((await read(newcomer)).readtimes).toBe(String(readings()));
  // A guest who signs in to read on.
  const device = { token: '', installId: 'new phone', timeZone: 'Asia/Shanghai', language: 'zh_CN' } as const;
  // The order matters: the guest comes first and is new, then the same installation returns with a
  // user and is not. The calls differ in nothing but the viewer.
  const isNew = [undefined, newcomer].map((viewer) =>
    isNewReading(new Call(world.world, { ...device, viewer }), 'question', 1, creator),
  );
  expect(isNew).toEqual([true, false]);
});

test('figures are for whom they are about', async () => {
  const id = article();
  // Both requests must refuse a stranger. The curve has to check this itself, as its counts alone
  // would just be zeros.
  for (const uid of [reader, newcomer]) {
    await expect(world.ask(uid, 'members/content_count/content_key_data', { id })).rejects.toThrow('不是你');
    await expect(world.ask(uid, 'members/content_count/trend_chart_data', { id, time_type: 1 })).rejects.toThrow();
  }
  // Without a user the list of one's own content is refused, while the home still answers, with an
  // empty list.
  await expect(world.ask(0, 'members/my_publish/get', { type: '1' })).rejects.toThrow();
  expect((await world.ask(0, 'common/creator_home/get', {})).my_content).toEqual([]);
  expect((await world.ask(creator, 'common/creator_home/get', {})).my_content).toHaveLength(3);
});

test('fans who come and go change the day, and the last total is that of the home', async () => {
  const days = () => world.ask(creator, 'members/fans_count/fans_count_list', { time_type: 2 });
  const before = await days();
  // Following, leaving and following again gains two and loses one, so the day grows by one.
  await world.ask(newcomer, 'community/attention/do_attention', { uid: creator });
  await world.ask(newcomer, 'community/attention/del_attention', { uid: creator });
  await world.ask(newcomer, 'community/attention/do_attention', { uid: creator });
  const [today, yesterday] = await days();
  const one = (text = '') => Number(text);
  expect(one(today?.increase_fans)).toBe(one(before[0]?.increase_fans) + 2);
  expect(one(today?.growth_fans)).toBe(one(before[0]?.growth_fans) + 1);
  // Today's steps must not leak into yesterday, although its total is worked out from today's.
  expect(yesterday).toEqual(before[1]);
  // Range 2 covers 15 days.
  expect(before).toHaveLength(15);
  const { fans } = await world.ask(creator, 'members/userinfo/get_userdata', {});
  expect(today?.now_fans).toBe(fans);
  // Today's total less today's growth is where yesterday ended.
  expect(one(today?.now_fans) - one(today?.growth_fans)).toBe(one(yesterday?.now_fans));
});

test('a tip is an earning of its day and its kind, and nothing else', async () => {
  const list = (type: string) => world.ask(creator, 'members/profit_count/profit_list', { type, pageSize: 200 });
  // The first row is the newest day. The fallback is an empty text, which `Number` turns into 0.
  const today = async () =>
    (await world.ask(creator, 'members/profit_count/profit_count_list', { time_type: 1 }))[0] ?? { total_reward: '' };
  // The list of article sales is kept to show later that a tip doesn't appear in it.
  const [before, ofArticles] = [await today(), await list('get_article_profit')];
  const tip = { aid: article(), reward_value: 5, request_id: 'a' };
  await world.ask(reader, 'community/article/reward_to_author', tip);
  const after = await today();
  expect(Number(after.total_reward) - Number(before.total_reward)).toBe(5);
  const [earning] = await list('get_article_reword');
  expect(earning).toMatchObject({ nickname: '唐小满', value: '5' });
  // The earning outlives the article and must still show the same title.
  await world.ask(creator, 'community/article/delete_article', { aid: tip.aid });
  expect((await list('get_article_reword'))[0]?.title).toBe(earning?.title);
  expect(await list('get_article_profit')).toEqual(ofArticles);
  // On the next day the first row is a new one, with nothing earned yet.
  world.clock.now += day;
  expect((await today()).total_reward).toBe('0');
});

test('every kind lists its own, and what is deleted is gone', async () => {
  const get = (type: string, page = 1) => world.ask(creator, 'members/my_publish/get', { type, page, pageSize: 20 });
  // The world holds 25 of this kind: a full page of 20, then 5.
  expect([(await get('3')).length, (await get('3', 2)).length]).toEqual([20, 5]);
  for (const type of ['1', '2', '5', '6', '7', '8']) expect((await get(type)).length).toBeGreaterThan(0);
  const [first] = await get('2');
  const aid = first?.id ?? '';
  await world.ask(creator, 'community/article/delete_article', { aid });
  // His second phone still shows it.
  await world.ask(creator, 'community/article/delete_article', { aid });
  // Deleting twice is fine for the author, but somebody else is refused even when the article is
  // already gone.
  await expect(world.ask(reader, 'community/article/delete_article', { aid })).rejects.toThrow();
  const question = { content: '有人会回答吗？', description: '', type: 0, is_anonymous: 0, is_visit: 0 };
  const { id } = await world.ask(creator, 'qa/question/add', question);
  // The same user twice, one after the other: the second deletion must pass without an error.
  for (const asker of [creator, creator]) await world.ask(asker, 'qa/question/do_delete', { id });
  expect((await get('5')).map((one) => one.id)).not.toContain(id);
  expect((await get('2')).map(({ id }) => id)).not.toContain(first?.id);
  // Kind "2" covers the same posts in both lists, so the article has to be missing from this one
  // too.
  expect(
    (await world.ask(creator, 'members/content_count/content_list', { type: '2' })).map(({ id }) => id),
  ).not.toContain(first?.id);
});
