/*
 * Checks what different viewers get to see of posts, and what they may do with them. A fresh world
 * is filled before each test; helpers add posts or groups to it directly, while reading, liking,
 * voting and hiding go through real requests. Time stands still unless a test moves the clock, so
 * scheduled posts and ends of votes can be met to the second.
 */
import { beforeEach, expect, test } from 'vitest';
import { isListed } from '../base/post-row.ts';
import type { Value } from '../db/database.ts';
import { testTime, testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
/**
 * The guest is uid 0, a viewer who isn't signed in. The newcomer follows nobody at first.
 */
const [reader, author, other, newcomer, guest] = [1001, 1002, 1003, 1005, 0];
/**
 * 200 characters, longer than what strangers get to see of a paid post.
 */
const text = '正文'.repeat(100);

beforeEach(() => {
  world = testWorld();
});

/**
 * The id comes back as a number, whereas requests return ids as strings; comparisons below convert
 * between them.
 */
const publish = (post: Record<string, Value> = {}) => {
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  return world.db.insert('posts', { uid: author, content: text, ...at, ...post });
};

/**
 * The post belongs to the author, who owns the group but gets no member row here.
 */
const inGroup = (pay_type: string, post: Record<string, Value> = {}) => {
  const group = { name: '圈子', cover: '0', description: '', uid: author, pay_type, added_at: testTime };
  const group_id = world.db.insert('groups', group);
  const id = publish(post);
  world.db.insert('post_groups', { post_id: id, group_id });
  return { id, group_id };
};

const feed = async (viewer: number, sort: string, page: number, update_data = '') =>
  (await world.ask(viewer, 'community/article/get_article', { sort, page, pageSize: 30, update_data })).map(
    ({ id }) => id,
  );

test.each(['recommend', 'new', 'hot'])('%s: pages hold each post once while others come and go', async (sort) => {
  // Counted before anything changes: these are the posts that a reader who began now should see.
  const all = world.db.count(
    `SELECT COUNT(*) FROM posts p JOIN users u USING (uid) WHERE ${isListed}`,
    reader,
    testTime,
  );
  const seen = await feed(reader, sort, 1);
  // Runs up to the last page: with 100 posts, pages 2, 3 and 4, as 4 * 30 < 130 but 5 * 30 isn't.
  for (let page = 2; page * 30 < all + 30; page++) {
    publish();
    // Takes away a post of the first page, which has been seen already. Pages cut by a plain
    // offset would now skip or repeat posts.
    world.db.run('UPDATE posts SET deleted_at = ? WHERE id = ?', testTime, Number(seen[page]));
    seen.push(...(await feed(reader, sort, page)));
  }
  expect(new Set(seen).size).toBe(seen.length);
  // The posts published on the way are left out, and the deleted ones were counted when they were
  // seen, so the total is that of the beginning.
  expect(seen).toHaveLength(all);
});

test('recommendations keep their order until the reader asks for others', async () => {
  const first = await feed(reader, 'recommend', 1);
  expect(await feed(reader, 'recommend', 1)).toEqual(first);
  // The last argument is the reader's wish for a new selection; without it the same order comes
  // again.
  expect(await feed(reader, 'recommend', 1, '1')).not.toEqual(first);
});

test('the follow feed holds followed authors only, and nothing for who follows nobody', async () => {
  expect((await feed(reader, 'attention', 1)).length).toBeGreaterThan(20);
  expect(await feed(newcomer, 'attention', 1)).toEqual([]);
  expect(await feed(guest, 'attention', 1)).toEqual([]);
  await world.ask(newcomer, 'community/attention/do_attention', { uid: author });
  const posts = await world.ask(newcomer, 'community/article/get_article', { sort: 'attention' });
  // After following one author the feed holds his posts and nobody else's.
  expect(new Set(posts.map(({ uid }) => uid))).toEqual(new Set([String(author)]));
  expect(posts[0]?.attention_author).toBe('1');
});

test('now and then the follow feed has somebody else in it, if its reader wants that', async () => {
  const authors = async (viewer: number, no_atac: string) => {
    const posts = await world.ask(viewer, 'community/article/get_article', {
      sort: 'attention',
      pageSize: 40,
      no_atac,
    });
    return posts.map(({ attention_author }) => attention_author);
  };
  const mixed = await authors(reader, '0');
  // Two strangers or more among 40 posts, but none among the first seven. The setting '1' keeps
  // them out altogether, and who follows nobody gets no strangers either.
  expect(mixed.filter((isFollowed) => isFollowed === '0').length).toBeGreaterThan(1);
  expect(mixed.slice(0, 7)).not.toContain('0');
  expect(await authors(reader, '1')).not.toContain('0');
  expect(await authors(newcomer, '0')).toEqual([]);
});

test('what a reader hides, what is deleted and who is blocked leave the lists', async () => {
  // One post for each reason to be missing: hidden by the reader, deleted by its author, not yet
  // published, and, below, written by somebody blocked.
  const [hidden, gone, scheduled] = [publish(), publish({ uid: reader }), publish({ published_at: testTime + 60 })];
  const blocked = publish({ uid: other });
  await world.ask(reader, 'community/article/uninterested', { aid: hidden });
  await world.ask(reader, 'community/article/delete_article', { aid: gone });
  await world.ask(reader, 'members/ban/do_ban', { uid: other });
  const ids = await feed(reader, 'new', 1);
  for (const id of [hidden, gone, scheduled, blocked]) expect(ids).not.toContain(String(id));
  // Exactly at its publishing time the scheduled post appears.
  world.clock.now += 60;
  expect(await feed(reader, 'new', 1)).toContain(String(scheduled));
  // The reader may hide this post, but deleting it is up to its author.
  await expect(world.ask(reader, 'community/article/delete_article', { aid: hidden })).rejects.toThrow();
});

test('of a paid post strangers see the beginning only, in lists too', async () => {
  const id = publish({ price: 5, images: '["/a.jpg"]' });
  const [listed] = await world.ask(reader, 'community/article/get_article', { aid: id });
  // List and details must hold back the same things, for a signed-in reader as for a guest.
  for (const post of [listed, await world.ask(guest, 'community/article/article_details', { aid: id })]) {
    expect(post).toMatchObject({ is_buy: '0', join_group: '1', images: [] });
    // 91 of the 200 characters; the images are missing altogether.
    expect(post?.content).toHaveLength(91);
  }
  const whole = await world.ask(author, 'community/article/article_details', { aid: id });
  expect(whole).toMatchObject({ content: text, images: ['/a.jpg'], is_buy: '1', join_group: '1' });
  const comment = { comment_type: 'community_article', target_id: id, content: '好' };
  await expect(world.ask(reader, 'common/user_action/do_comment', comment)).rejects.toThrow();
  // The author counts as having bought his own post, so he can comment where the reader was
  // refused.
  await world.ask(author, 'common/user_action/do_comment', comment);
});

test('a closed group shows its list to members only', async () => {
  const { group_id } = inGroup('1');
  const list = () => world.ask(reader, 'community/article/get_article', { group_id });
  // Asking for the list of a closed group is an error with its own code, not an empty list.
  await expect(list()).rejects.toMatchObject({ errcode: '0122' });
  world.db.insert('group_members', { group_id, uid: reader, joined_at: testTime });
  expect(await list()).toHaveLength(1);
});

test('likes count once for each user, and members of a group alone can like there', async () => {
  const id = publish();
  const like = { target_id: id, like_type: 'community_article' };
  const count = async () => (await world.ask(guest, 'community/article/article_details', { aid: id })).like;
  await world.ask(reader, 'common/user_action/do_like', like);
  // A repeated like is accepted but doesn't count: two users make 2. Taking one back twice leaves
  // 1, not 0.
  await world.ask(reader, 'common/user_action/do_like', like);
  await world.ask(other, 'common/user_action/do_like', like);
  expect(await count()).toBe('2');
  await world.ask(reader, 'common/user_action/del_like', like);
  await world.ask(reader, 'common/user_action/del_like', like);
  expect(await count()).toBe('1');
  // This group is of the open kind, yet a like there still takes membership.
  const outside = { target_id: inGroup('0').id, like_type: 'community_article' };
  await expect(world.ask(reader, 'common/user_action/do_like', outside)).rejects.toThrow();
});

test('a vote counts once, for an option of its own post, until the end', async () => {
  const id = publish({ vote_title: '哪边？', vote_end_at: testTime + 60 });
  const option = () => world.db.insert('vote_options', { kind: 'post', target_id: id, content: '这边' });
  const [one, two] = [option(), option()];
  const vote = (viewer: number, option_id: number) =>
    world.ask(viewer, 'community/article/vote', { aid: id, option_id });
  // The counts come in the order of the options, so the vote for the second one shows as 0 and 1.
  // Sending it again gives the same answer and adds nothing.
  expect(await vote(reader, two)).toMatchObject({ voted: String(two), voteoption: [{ value: '0' }, { value: '1' }] });
  // The answer was lost; another phone doesn't know yet.
  expect(await vote(reader, two)).toMatchObject({ voted: String(two), voteoption: [{ value: '0' }, { value: '1' }] });
  // Changing to another option is refused, but the error carries the choice that stands, so that
  // the client can show it.
  await expect(vote(reader, one)).rejects.toMatchObject({ data: { voted: String(two) } });
  // An option that isn't one of this post's own is refused.
  await expect(vote(other, 1)).rejects.toThrow();
  // The vote is closed at the very second of its end, not after it.
  world.clock.now += 60;
  await expect(vote(other, one)).rejects.toThrow();
});

test('a topic is found with and without its # signs', async () => {
  const lists = ['黄金', '#黄金#'].map((name) =>
    Promise.all([
      world.ask(guest, 'community/topic/get', { title: name }),
      world.ask(guest, 'community/article/get_article', { topic_title: name }),
    ]),
  );
  for (const [topics, posts] of await Promise.all(lists)) {
    // Either spelling leads to the same topic, whose title keeps its signs.
    expect(topics[0]).toMatchObject({ title: '#黄金#', voteoption: { voted: '0' } });
    expect(posts.length).toBeGreaterThan(9);
  }
});

test('search finds all typed words, in titles first, and neither markup nor what is to be paid for', async () => {
  const article = { type: '2', title: '鲸落', content: '<table><tr><td>深海</td></tr></table>' };
  // The post with the word in its title is a minute older, so it comes first because of the title
  // and not because of its age.
  const [inText, inTitle] = [publish(article), publish({ title: '深海', published_at: testTime - 60 })];
  // This one holds the word too, but finding it would tell what its paid text says.
  publish({ content: '深海', price: 5 });
  const search = async (keyword: string) =>
    (await world.ask(reader, 'community/article/get_article', { keyword })).map(({ id }) => Number(id));
  expect(await search('深海')).toEqual([inTitle, inText]);
  // The words may be spread over title and text: one is in each here.
  expect(await search('鲸落 深海')).toEqual([inText]);
  // The name of a tag in the content is no text and finds nothing.
  expect(await search('table')).toEqual([]);
});

test('a quote says no more of a paid post than its author lets everybody read', async () => {
  // The reader hasn't paid for the quoted post, so what he sees depends on the preview setting:
  // its first words with '1', a line naming the author with '2'.
  const quoted = async (support_preview: string) => {
    const quote_id = publish({ price: 10, support_preview });
    const aid = publish({ quote_module: 'community_article', quote_id });
    return (await world.ask(reader, 'community/article/article_details', { aid })).quote?.title;
  };
  expect(await quoted('1')).toMatch(/^正文/);
  expect(await quoted('2')).toMatch(/的帖子$/);
});
