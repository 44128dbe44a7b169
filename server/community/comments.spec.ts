/*
 * Checks comments from writing to delivery: their text and mentions, repeated requests, the order
 * of replies, refusals and the live message. Every test begins with a new world and one post by
 * the author, so the reply counts start at 0. Comments are written through the public route and
 * read back as a guest, unless blocking is at issue.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { testTime, testWorld } from '../test-world.ts';

let world: ReturnType<typeof testWorld>;
let aid: number;
const [reader, author, other] = [1001, 1002, 1003];
const comment_type = 'community_article';

beforeEach(() => {
  world = testWorld();
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  aid = world.db.insert('posts', { uid: author, content: '正文', ...at });
});

type Place = { floorid?: string; reply_id?: string; request_id?: string };
/**
 * Returns the id, which later calls pass as floorid or reply_id.
 */
const say = async (viewer: number, content: string, place: Place = {}) =>
  (await world.ask(viewer, 'common/user_action/do_comment', { comment_type, target_id: aid, content, ...place })).id;
/**
 * Without a floorid it lists the floors themselves, with one the replies under it.
 */
const floors = (floorid = '') => world.ask(0, 'common/general/get_comment', { comment_type, target_id: aid, floorid });

test('a comment is stored as typed, delivered without markup, and told to everybody', async () => {
  await say(reader, '@陆一鸣 a<b & #金价#');
  const at = [{ uid: '1003', nickname: '陆一鸣' }];
  // The mention at the start has moved from the text into the at field, and the special characters
  // are escaped.
  expect(await floors()).toMatchObject([{ content: 'a&lt;b &amp; #金价#', at }]);
  // The live message and the post's preview keep the mention in the text instead.
  const record = { content: '@陆一鸣 a&lt;b &amp; #金价#', nickname: '唐小满' };
  expect(world.said.slice(0, 1)).toMatchObject([
    { action: 'community_comment', extras: [{ ...record, aid: String(aid) }] },
  ]);
  const post = await world.ask(0, 'community/article/article_details', { aid });
  expect(post).toMatchObject({ reply: '1', comments: [record] });
});

test('who corrects a comment whose answer got lost has one, as he wrote it last', async () => {
  const id = await say(reader, '@陆一鸣 金价会长', { request_id: 'a' });
  // The same request_id with other words changes the first comment rather than adding one.
  expect(await say(reader, '金价会涨', { request_id: 'a' })).toBe(id);
  // The corrected text mentions nobody, so the old mention must be gone as well.
  expect(await floors()).toMatchObject([{ id, content: '金价会涨', at: [] }]);
  expect(await world.ask(0, 'community/article/article_details', { aid })).toMatchObject({ reply: '1' });
});

test('replies stand under their floor, the newest first, and say whom they answer', async () => {
  const floorid = await say(reader, '一楼');
  const reply_id = await say(author, '回一楼', { floorid });
  await say(other, '回作者', { floorid, reply_id });
  expect(await floors()).toMatchObject([{ id: floorid, count_floor: '2', is_author: '0' }]);
  // The second reply was given a reply_id and so names whom it answers; the first answers the
  // floor itself.
  expect(await floors(floorid)).toMatchObject([
    { content: '回作者', reply_to: { nickname: '何知夏' } },
    { content: '回一楼', is_author: '1' },
  ]);
  await world.ask(reader, 'members/ban/do_ban', { uid: String(other) });
  const query = { comment_type, target_id: aid, floorid: '' };
  // The floor had two replies. After the reader blocks the writer of one, he is told of one.
  expect(await world.ask(reader, 'common/general/get_comment', query)).toMatchObject([{ count_floor: '1' }]);
});

test.each([
  ['no words', '  ', {}],
  ['an unwanted offer', '加微信 带你赚', {}],
  ['a floor that is not there', '好', { floorid: '999999' }],
  ['a reply that is not on this floor', '好', { floorid: 'first', reply_id: '1' }],
])('a comment with %s is refused and counts nothing', async (_case, content, place) => {
  const first = await say(reader, '一楼');
  // The table can't know the id of a comment not yet written, so the word first is replaced here
  // with the real one.
  await expect(
    say(reader, content, 'floorid' in place && place.floorid === 'first' ? { ...place, floorid: first } : place),
  ).rejects.toThrow();
  // The 1 is the valid first comment; the refused one has added nothing.
  expect(await world.ask(0, 'community/article/article_details', { aid })).toMatchObject({ reply: '1' });
});

test('a live comment passes by whoever has blocked its author', async () => {
  const told = vi.spyOn(world.world.sockets, 'sendToAll');
  await world.ask(reader, 'members/ban/do_ban', { uid: other });
  await say(other, '大家好');
  // The second argument lists those to be left out: the reader, who has blocked the writer, but
  // not the author of the post.
  expect(told.mock.lastCall?.[1]).toContain(reader);
  expect(told.mock.lastCall?.[1]).not.toContain(author);
});
