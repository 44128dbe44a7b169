/*
 * Checks news through the same requests a client sends: lists and single articles, their counters,
 * the US figures, strategies and the encyclopedia. Reading needs no account and is asked as user
 * 0, while likes, comments and shares come from two members. Counters are compared with values
 * read earlier in the same test, in a world made anew for each.
 */
import { beforeEach, expect, test } from 'vitest';
import { testTime, testWorld } from '../test-world.ts';
import { dayNumber, dayText } from './rhythm.ts';

const [reader, other] = [1001, 1002];
let world: ReturnType<typeof testWorld>;
beforeEach(() => {
  world = testWorld();
});

/**
 * Opening an article this way also raises its readtimes by one, so tests that call it repeatedly
 * don't compare that counter.
 */
const one = async (article_id: string) => (await world.ask(0, 'news/article/get', { article_id }))[0];
/**
 * The id of some article with canreply '0', as text because requests carry ids that way.
 */
const closed = () => String(world.db.count(`SELECT id FROM news_articles WHERE canreply = '0'`));

test('lists articles by column and by special topic, and counts who reads one whole', async () => {
  const all = await world.ask(0, 'news/article/get', { page: 1, pageSize: 30, column_id: '', article_id: '' });
  const gold = await world.ask(0, 'news/article/get', { page: 1, pageSize: 30, column_id: 'commodity' });
  const [topic] = await world.ask(0, 'news/specialtopic/get', { page: 1, pageSize: 30 });
  const inTopic = await world.ask(0, 'news/article/get', { specialtopic_id: topic?.id });
  // The product is above zero only if both lists have entries.
  expect(gold.length * inTopic.length).toBeGreaterThan(0);
  expect(gold.length).toBeLessThan(all.length);
  expect(all[0]).not.toHaveProperty('content');
  const before = Number(all[0]?.readtimes);
  // Being listed didn't count as a reading; opening the article did, and the answer already
  // includes it.
  expect(await one(all[0]?.id ?? '')).toMatchObject({ readtimes: String(before + 1), canreply: '1' });
  expect(await one('999999')).toBeUndefined();
});

test('likes, comments and shares of an article count, and a closed one takes no comments', async () => {
  const [{ id = '' } = {}] = await world.ask(0, 'news/article/get', {});
  // Reads the three counters anew at each call, in the order likes, comments, shares.
  const counts = async () => {
    const { lcount, rcount, tcount } = (await one(id)) ?? {};
    return [lcount, rcount, tcount].map(Number);
  };
  const [likes = 0, replies = 0, shares = 0] = await counts();
  const comment = { comment_type: 'news_article', target_id: id, content: '先等数据' };
  const floor = await world.ask(reader, 'common/user_action/do_comment', comment);
  // An answer below another comment counts like a comment of its own, hence replies + 2.
  await world.ask(other, 'common/user_action/do_comment', { ...comment, floorid: floor.id, content: '我也等' });
  await world.ask(reader, 'common/user_action/do_like', { like_type: 'news_article', target_id: id });
  const share = { moulde: 'news_article', type: '2', target_id: id };
  await world.ask(reader, 'common/user_share_action/user_share_log', share);
  expect(await counts()).toEqual([likes + 1, replies + 2, shares + 1]);
  await world.ask(reader, 'common/user_action/del_like', { like_type: 'news_article', target_id: id });
  // Taking the like back lowers that counter alone.
  expect(await counts()).toEqual([likes, replies + 2, shares + 1]);
  const refused = world.ask(reader, 'common/user_action/do_comment', { ...comment, target_id: closed() });
  await expect(refused).rejects.toThrow('不接受评论');
});

test('US data are the releases of the calendar', async () => {
  const data = await world.ask(0, 'news/economic_calendar/get_usa_data', { page: 1, pageSize: 100 });
  // Comparing sets also fails on an empty list, which the check with every below would let pass.
  expect(new Set(data.map(({ COUNTRY_CN }) => COUNTRY_CN))).toEqual(new Set(['美国']));
  expect(data.every(({ ACTUAL_PRICE }) => ACTUAL_PRICE)).toBe(true);
  const [latest] = data;
  // With index_id the answer is the history of one indicator, oldest first, so the latest release
  // moves from the first place to the last.
  const query = { page: 1, pageSize: 100, index_id: latest?.IDX_ID };
  const history = await world.ask(0, 'news/economic_calendar/get_usa_data', query);
  expect(history).toHaveLength(100);
  expect(history.at(-1)).toEqual(latest);
  // Times are written from year to second with fixed widths, so sorting them as text sorts them by
  // time.
  expect(history.map(({ PUBLISH_TIME }) => PUBLISH_TIME)).toEqual(history.map((row) => row.PUBLISH_TIME).sort());
  // " 24" sorts after every hour of the day, so releases up to the end of today pass and
  // tomorrow's fail. A missing time becomes '9', which fails as well.
  expect((latest?.PUBLISH_TIME ?? '9') <= `${dayText(dayNumber(testTime))} 24`).toBe(true);
});

test('strategies are written in three languages', () => {
  const words = world.db.all<{ words: string }>('SELECT title_en || paragraph_en AS words FROM strategies');
  expect(words).toHaveLength(5);
  // Finds Chinese left in the English texts, and the word "undefined" where a template had no
  // value.
  expect(words.filter(({ words }) => /\p{Script=Han}|undefined/u.test(words))).toEqual([]);
});

test('every strategy and every entry of the encyclopedia opens', async () => {
  const strategies = await world.ask(0, 'common/general/get_strategies', {});
  for (const { id } of strategies)
    expect((await world.ask(0, 'news/tradingcentral/details', { id })).paragraph).toMatch(/^<p>/);
  const entries = await world.ask(0, 'cms/investment_encyclopedia/get', {});
  expect(entries.length).toBeGreaterThan(20);
  expect((await world.ask(0, 'cms/investment_encyclopedia/info', { id: entries[0]?.id ?? '' })).content).toMatch(
    /^<p>/,
  );
});
