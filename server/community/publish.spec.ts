/*
 * Follows posts from publishing to what others see of them, through the same calls that a client
 * makes. Each test gets a world of its own, publishes as one user and then reads as another,
 * because most rules differ between author and reader. Waiting is played by moving world.clock.now
 * forward. The tests cover what hangs on a post, what is refused, repeated requests, review,
 * drafts, mentions, privacy and paid articles.
 */
import { beforeEach, expect, test } from 'vitest';
import type { ArticleAddRequest } from '../../contract/community/article.ts';
import { day } from '../base/durations.ts';
import { trade } from '../base/trading/trade.ts';
import { doWhatIsDue } from '../due.ts';
import { testWorld } from '../test-world.ts';

/**
 * Replaced before each test. The helpers below look it up when they are called, so they may be
 * defined once out here.
 */
let world: ReturnType<typeof testWorld>;
const [reader, economist, trader, newcomer] = [1001, 1002, 1003, 1005];
const guest = 0;

beforeEach(() => {
  world = testWorld();
  // The world comes with notices of its own; without them the unread counts start from zero and
  // can be compared exactly.
  world.db.run('DELETE FROM notices');
});

const publish = (uid: number, post: ArticleAddRequest) => world.ask(uid, 'community/article/add', post);
const read = (uid: number, aid: string) => world.ask(uid, 'community/article/article_details', { aid });
/**
 * Any failure counts as not readable, whatever its reason.
 */
const isReadBy = (uid: number, aid: string) =>
  read(uid, aid).then(
    () => true,
    () => false,
  );
/**
 * Undefined if the list is empty, which some tests expect.
 */
const newest = async (uid: number, query = {}) =>
  (await world.ask(uid, 'community/article/get_article', { sort: 'new', ...query }))[0]?.id;
const unread = async (uid: number) => (await world.ask(uid, 'common/message/count_unread', {})).community_count;
/**
 * The number that count returns is here the group's id, not a count.
 */
const groupOf = (name: string) => world.db.count('SELECT id FROM groups WHERE name = ?', name);
const picture = '/vantorelle/upload/user/one.jpg';
const article = { draft_id: '1', title: '标题', content: '<p>正文</p>' };

test('a post stands first in the newest feed, under its topics and in its group, with all that hangs on it', async () => {
  const group = groupOf('黄金日内交流圈');
  // Account and ticket are asked from the trading calls, because only an order of the author's own
  // may be shown.
  const { list } = await world.ask(trader, 'trade/account/search_my_accounts', {});
  const account_id = list[0]?.id ?? '';
  const [order] = await world.ask(trader, 'trade/account/get_open_order', { account_id });
  const post = {
    content: '@唐小满 今晚看这里 #新开的话题# <b>',
    images: [picture, '/vantorelle/upload/user/two.jpg'],
    vote_title: '涨还是跌？',
    vote_option: ['涨', '跌'],
    group_ids: [group],
    quote_module: 'community_article',
    quote_target_id: 1,
    show_off_order: { account_id, ticket: order?.ticket ?? '' },
  };
  const { id, status } = await publish(trader, post);
  expect(status).toBe('1');
  // The same post must lead the general list, its topic's and its group's. The topic is asked with
  // its # signs, which the query strips.
  for (const query of [{}, { topic_title: '#新开的话题#' }, { group_id: String(group) }]) {
    expect(await newest(reader, query)).toBe(id);
  }
  // The person addressed at the start moves from the text to at, and the rest is escaped. The
  // position is still open, hence close_time "0".
  expect(await read(reader, id)).toMatchObject({
    type: '1',
    at: [{ uid: String(reader) }],
    content: '今晚看这里 #新开的话题# &lt;b&gt;',
    images: post.images,
    voteoption: [{ content: '涨' }, { content: '跌' }],
    group_list: [{ id: String(group) }],
    quote: { source_id: '1' },
    show_off_order: { order_id: order?.ticket, profit: order?.profit, close_time: '0' },
  });
  expect(await unread(reader)).toBe('1');
  // Once the position closes, the post says how it has ended.
  const now = (world.clock.now += 600);
  // Closes the position behind the post's back: nothing is done to the post itself, so its new
  // figures must come from the trade.
  trade({ db: world.db, sockets: world.world.sockets, now }, Number(account_id), { ticket: Number(order?.ticket) });
  const { show_off_order } = await read(reader, id);
  expect(show_off_order).toMatchObject({ close_time: String(now), update_time: String(now) });
  expect(Number(show_off_order?.close_price)).toBeGreaterThan(0);
});

// Each case is laid over a valid text, so its one flaw is the reason for the refusal.
test.each<[string, Partial<ArticleAddRequest>]>([
  ['blank text', { content: ' \n' }],
  ['ten pictures', { images: Array.from({ length: 10 }, () => picture) }],
  ...['//example.com/one.jpg', 'http:example.com/one.jpg', 'https://example.com/vantorelle/upload/one.jpg'].map(
    (address): [string, Partial<ArticleAddRequest>] => [`the picture ${address}`, { images: [address] }],
  ),
  ['an endless text', { content: '长'.repeat(10_001) }],
  ['an endless option', { vote_title: '？', vote_option: ['一', '长'.repeat(31)] }],
  ['a vote with one option', { vote_title: '？', vote_option: ['一', ' '] }],
  ['a vote with five options', { vote_title: '？', vote_option: ['一', '二', '三', '四', '五'] }],
  ['a group of others', { group_ids: [15] }],
  ["another user's account", { show_off_order: { account_id: '1', ticket: '88214007' } }],
  ['an article without a title', { ...article, title: ' ' }],
  ['an article with a title of 201 characters', { ...article, title: '长'.repeat(201) }],
  ['an article of one picture', { ...article, content: '<p><img src="/one.jpg"></p>' }],
  ...['', '0', '-2', '2.5', 'free'].map((payvalue): [string, Partial<ArticleAddRequest>] => [
    `the price "${payvalue}"`,
    { ...article, payvalue },
  ]),
])('%s is not published', async (_what, post) => {
  // Makes sure that the economist is an outsider in group 15, whatever the world began with.
  world.db.run('DELETE FROM group_members WHERE group_id = 15 AND uid = ?', economist);
  const posts = () => world.db.count('SELECT COUNT(*) FROM posts');
  const before = posts();
  await expect(publish(economist, { content: '正文', ...post })).rejects.toThrow();
  // A refusal must also leave nothing behind: the number of posts is the same as before.
  expect(posts()).toBe(before);
});

test('nobody fills the lists of all others with endless articles', async () => {
  // The first 400,000 characters pass and the second are put off until tomorrow. The short post
  // afterwards still goes through, so it is the length that is limited and not the number of
  // posts.
  const endless = (draft_id: string) => publish(trader, { ...article, draft_id, content: '长'.repeat(400_000) });
  await endless('1');
  await expect(endless('2')).rejects.toThrow('明天再发');
  await publish(trader, { content: '短的还可以' });
});

test('an unknown order of an own account is refused', async () => {
  // The account does belong to the trader here, so only the ticket can be at fault; the table
  // above has the case of a foreign account.
  const show_off_order = { account_id: '1', ticket: '5' };
  await expect(publish(trader, { content: '正文', show_off_order })).rejects.toThrow('订单');
});

test('what is sent twice is published once, and tells once', async () => {
  const post = { content: '@唐小满 早', request_id: 'a' };
  const [first, second] = [await publish(economist, post), await publish(economist, post)];
  expect(second).toEqual(first);
  expect((await publish(economist, { ...post, request_id: 'b' })).id).not.toBe(first.id);
  // Three requests made two posts, "a" twice and "b" once, and the reader has one notice for each
  // post.
  expect(await unread(reader)).toBe('2');
});

test('who corrects a post whose answer got lost has one post, as he wrote it last, unless he has deleted it', async () => {
  const vote = { vote_title: '涨还是跌？', vote_option: ['涨', '跌'] };
  const post = { content: '@唐小满 今晚看这里 #新开的话题#', ...vote, request_id: 'a' };
  const { id } = await publish(economist, post);
  // The same request_id with other content: this is a correction of the first post, not a second
  // one.
  const better = { ...post, content: '今晚八点看这里', vote_option: ['涨', '跌', '平'] };
  expect((await publish(economist, better)).id).toBe(id);
  // The new version replaces the old one entirely: the mention is gone, and there are three
  // options rather than two and three together.
  expect(await read(reader, id)).toMatchObject({ content: better.content, at: [], voteoption: [{}, {}, {}] });
  expect(await newest(reader)).toBe(id);
  // The corrected text no longer names the topic, so the post must have left it.
  expect(await newest(reader, { topic_title: '#新开的话题#' })).toBeUndefined();
  await expect(publish(economist, { ...post, content: '' })).rejects.toThrow();

  await world.ask(economist, 'community/article/delete_article', { aid: id });
  // After the deletion the same request_id makes a new post instead of bringing the old one back.
  // Sending it once more finds that new one again.
  const anew = await publish(economist, better);
  expect([anew.id === id, await isReadBy(reader, anew.id)]).toEqual([false, true]);
  expect(await publish(economist, better)).toEqual(anew);
});

test('a link waits two minutes, in which only its author finds the post, its topic and its notice', async () => {
  const { id, status } = await publish(economist, { content: '@唐小满 看 example.com/a #链接里的话题#' });
  const topics = async () => (await world.ask(guest, 'community/topic/get', { title: '链接里的话题' })).length;
  // In this order: the author can read it, the reader can read it, the number of topics a guest
  // finds, the reader's unread notices.
  const seen = async () => [
    await isReadBy(economist, id),
    await isReadBy(reader, id),
    await topics(),
    await unread(reader),
  ];
  expect(status).toBe('0');
  const home = { author_uid: String(economist) };
  // While it waits, the post is missing even from the author's general list; only the list of his
  // own posts has it.
  expect([await newest(economist), await newest(reader, home)]).not.toContain(id);
  expect(await newest(economist, home)).toBe(id);
  expect((await read(economist, id)).review).toBe('waiting');
  expect(await seen()).toEqual([true, false, 0, '0']);
  // Passing the two minutes is enough here: the test runs no due work before it looks again.
  world.clock.now += 120;
  expect(await newest(reader)).toBe(id);
  expect(await seen()).toEqual([true, true, 1, '1']);
});

// Ways to get in touch outside are held back, while the names of the same services, order numbers,
// times and colours in a style must not be mistaken for them.
test.each([
  ['我的电话 138 0013 8000', false],
  ['QQ群：87654321', false],
  ['微信号 lu_jin88', false],
  ['想跟单的加微信', false],
  ['扫下面的二维码', false],
  ['微信支付 2026 年报读完了，QQ 音乐也看了', true],
  ['订单 88120037，2027-01-15 13:30 平仓，赚 138.50', true],
  ['<p style="color: #fff">颜色不是话题<img src="https://example.com/a.png"></p>', true, '2'],
])('"%s" is published: %s', async (content, isPublished, type = '1') => {
  const { id, status } = await publish(economist, type === '2' ? { ...article, content } : { content });
  expect(status).toBe(isPublished ? '1' : '0');
  // More than a year later a refused post is still hidden, so it isn't merely waiting longer than
  // one with a link.
  world.clock.now += 400 * day;
  expect(await isReadBy(reader, id)).toBe(isPublished);
  expect((await read(economist, id)).review).toBe(isPublished ? undefined : 'refused');
});

test('an article that is refused keeps its draft, and gives way to the mended one', async () => {
  const draft = { type: '2', title: '标题', content: '<p>加微信</p>' } as const;
  const { id: draft_id } = await world.ask(economist, 'community/draft/add_article_draft', draft);
  const isThere = () =>
    world.ask(economist, 'community/draft/get_article_draft', { id: draft_id }).then(
      () => true,
      () => false,
    );
  // The author still needs the draft to mend the text, so a refusal must not use it up.
  const refused = await publish(economist, { ...draft, draft_id });
  expect([refused.status, await isThere()]).toEqual(['0', true]);
  const mended = await publish(economist, { ...draft, draft_id, content: '<p>看 example.com</p>' });
  // The mended article has taken the refused one's place, so even the author no longer finds the
  // old id. It contains a link and waits itself, and the draft stays until it is out.
  expect([await isReadBy(economist, refused.id), mended.status, await isThere()]).toEqual([false, '0', true]);
  world.clock.now += 120;
  // The draft is expected to be gone only after the due work has run, unlike the readability of a
  // post, which follows from the clock.
  doWhatIsDue(world.world);
  expect([await isReadBy(reader, mended.id), await isThere()]).toEqual([true, false]);
});

test('a short post is published from its draft once, whichever phone has it open', async () => {
  const draft = { type: '1', content: '今晚先看数据，再决定要不要减仓' } as const;
  const { id: from_draft } = await world.ask(economist, 'community/draft/add_article_draft', draft);
  // Draft and request are separate marks: the draft stays the same in all calls, the request_id
  // tells a repeated sending from a new one.
  const send = (content: string, request_id: string) => publish(economist, { content, from_draft, request_id });
  const { id } = await send(draft.content, 'one');
  expect((await send(draft.content, 'one')).id).toBe(id);
  // A new request with just a full stop added still counts as the same post, as if a second phone
  // had sent the draft again.
  await expect(send(`${draft.content}。`, 'two')).rejects.toThrow('已经发布');
  await expect(world.ask(economist, 'community/draft/get_article_draft', { id: from_draft })).rejects.toThrow();
  // Whoever has written something else there means it.
  expect((await send('周末去哪儿爬山？', 'three')).id).not.toBe(id);
  expect(await isReadBy(reader, id)).toBe(true);
});

// A name that opens the text goes to at, and one further in stays where it was typed. Someone who
// is both appears in at and in named.
test.each([
  ['@唐小满 今晚全靠 @唐小满 和 @老街咖啡', '今晚全靠 @唐小满 和 @老街咖啡', ['唐小满'], ['唐小满', '老街咖啡']],
  ['全靠 @老街咖啡', '全靠 @老街咖啡', [], ['老街咖啡']],
])('of "%s" only whom it addresses stands before the text', async (typed, content, at, named) => {
  const post = await read(reader, (await publish(economist, { content: typed })).id);
  const names = (people: typeof post.at = []) => people.map(({ nickname }) => nickname);
  expect(post.content).toBe(content);
  // named is sorted on both sides, since its order isn't part of the rule.
  expect([names(post.at), names(post.named).toSorted()]).toEqual([at, named.toSorted()]);
});

test('what only its author may read leaves no trace for others', async () => {
  const post = { ...article, content: '<p>@唐小满 #只写给自己#</p>', private: 'only_me' as const };
  const { id, status } = await publish(economist, post);
  // Status "1" although nobody else can read it: private is a choice of the author, not a review.
  expect([status, await isReadBy(economist, id), await isReadBy(reader, id)]).toEqual(['1', true, false]);
  // The mention and the topic in the text would otherwise betray the post, by a notice or by a
  // topic that leads nowhere.
  expect(await unread(reader)).toBe('0');
  expect(await world.ask(reader, 'community/topic/get', { keyword: '只写给自己' })).toEqual([]);
});

test('an article keeps its markup, its price and its activity, and takes its draft along', async () => {
  const draft = { type: '2', title: '标题', content: '' } as const;
  const draft_id = (await world.ask(economist, 'community/draft/add_article_draft', draft)).id;
  const [proposal] = await world.ask(economist, 'cms/proposal/get_proposal', { cate_code: 'publish_article' });
  // Twenty sentences of 7 characters make 140, more than the 90 of a free beginning, so the
  // preview is sure to be cut.
  const content = `<h2>小标题</h2><p>${'第一句话很长。'.repeat(20)}</p>`;
  const post = {
    draft_id,
    title: '标题',
    content,
    images: [picture],
    payvalue: 5,
    join_proposal_id: proposal?.id ?? '',
  };
  const { id } = await publish(economist, { ...post, support_preview: '1' });
  expect(await read(economist, id)).toMatchObject({
    type: '2',
    content,
    images: post.images,
    payvalue: '5',
    proposal: { id: proposal?.id },
  });
  expect(await newest(reader, { join_proposal_id: proposal?.id })).toBe(id);
  // A reader who hasn't paid gets plain text: the heading on a line of its own, then the
  // beginning, ending in an ellipsis.
  expect((await read(reader, id)).content).toMatch(/^小标题\n第一句话.*…$/s);
  // A lost answer, and another price since then.
  await expect(publish(economist, { ...post, payvalue: 6 })).rejects.toThrow('已经发布');
  // With support_preview other than "1", nothing of the text is given away, not even its
  // beginning.
  const silent = await publish(economist, { ...post, draft_id: '1', support_preview: '2' });
  expect((await read(reader, silent.id)).content).toBe('');
  await expect(world.ask(economist, 'community/draft/get_article_draft', { id: draft_id })).rejects.toThrow();
  // The same kind of article is open to the economist at this price, so it is the newcomer who may
  // not charge yet.
  await expect(publish(newcomer, { ...article, payvalue: 5 })).rejects.toThrow('付费');
});
