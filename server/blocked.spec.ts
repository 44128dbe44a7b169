/*
 * Checks that somebody whom the reader has blocked disappears from lists and from what a live room
 * sends. The list cases share one world: each asks a route, blocks a person found in the answer,
 * asks again and lifts the block. The last test starts a server of its own and listens with two
 * real sockets, one of the reader and one of a person who has blocked nobody in the test.
 */
import { io } from 'socket.io-client';
import { expect, test } from 'vitest';
import type { Route } from '../contract/index.ts';
import { tellRoomOf } from './live/audience.ts';
import { openSession } from './members/sign-in/sessions.ts';
import { testServer, testWorld } from './test-world.ts';

const [reader, writer] = [1001, 1002];
/**
 * Shared by all cases of the list test, so what one of them changes is still there for the next.
 */
const { db, ask, clock } = testWorld();
/**
 * Hands the clock to the single placeholder of each query, so that only what has happened by now
 * is picked.
 */
const first = (sql: string) => db.count(sql, clock.now);

const tipped = first('SELECT post_id FROM tips JOIN posts p ON p.id = post_id WHERE p.published_at < ? LIMIT 1');
/**
 * The question with the most answers, which makes it likelier that somebody other than the reader
 * is among them.
 */
const answered = first(`SELECT question_id FROM answers a JOIN questions q ON q.id = question_id
  WHERE question_type = '0' AND a.status = '1' AND a.added_at < ? GROUP BY 1 ORDER BY COUNT(*) DESC`);
const rated =
  first(`SELECT a.uid FROM answer_ratings r JOIN answers a ON a.id = answer_id JOIN questions q ON q.id = question_id
  WHERE is_anonymous = '0' AND rated_at < ?`);
const course = first('SELECT course_id FROM course_ratings WHERE rated_at < ?');
const circle = first('SELECT group_id FROM group_ratings WHERE rated_at < ?');
/**
 * Likewise the post with the most comments of the first level; replies and deleted ones don't
 * count.
 */
const commented = first(`SELECT target_id FROM comments WHERE comment_type = 'community_article' AND floor_id = 0
  AND deleted_at IS NULL AND added_at < ? GROUP BY 1 ORDER BY COUNT(*) DESC`);

/** Every list in which people speak or are offered to the reader, and what calls them there. */
const lists: [route: Route, body: object, uidIn?: string][] = [
  ['common/general/get_comment', { comment_type: 'community_article', target_id: commented, floorid: '' }],
  ['common/message/community_type_message', { type: '' }],
  ['community/article/get_article', {}],
  ['community/article/user_reward', { aid: tipped }],
  ['community/group/get', {}, 'create_uid'],
  ['community/group/recommend_group', {}, 'create_uid'],
  ['community/group_rate/search', { group_id: circle }],
  ['community/video/get', {}, 'expert_uid'],
  ['edu/course/search', { course_category_ids: [] }],
  ['edu/course/search_all', {}],
  ['edu/course_rate/search', { course_id: course, rate: '', my_rate: '' }],
  ['live/course/get', {}, 'teacher_uid'],
  ['live/course/get_banner', {}, 'teacher_uid'],
  ['live/message/get', { rid: 7001 }],
  ['members/members/get', {}],
  ['members/members/recommend_u', {}],
  ['news/analyst/get', {}],
  ['qa/answer/search', { question_id: answered }],
  ['qa/answer_rate/get', { answer_uid: rated }],
  ['qa/question/recommend_answer', {}],
  ['qa/question/recommend_answer_c', {}],
  ['qa/question/search_all', {}],
  ['qa/visit/search', {}, 'answer_uid'],
  ['trade/account/signals', {}],
  ['wchat/friend/get_my_apply', {}, 'friend_uid'],
  ['wchat/friend/search_to_friend', { keyword: '小' }],
];

/** All who are called so, however deep they stand. */
const peopleIn = (answer: unknown, member: string): number[] =>
  [...JSON.stringify(answer).matchAll(new RegExp(`"${member}":"?(\\d+)`, 'g'))].map(([, uid]) => Number(uid));

test.each(lists)('%s leaves out whom the reader has blocked', async (route, body, member = 'uid') => {
  const people = async () => peopleIn(await ask(reader, route, body as never), member);
  // Zero is passed over as well as the reader, since neither is a person to block.
  const somebody = (await people()).findLast((uid) => uid && uid !== reader);
  // An empty list would pass the check after the block without showing anything, so there must be
  // somebody to leave out.
  expect(somebody).toBeDefined();
  await ask(reader, 'members/ban/do_ban', { uid: somebody! });
  expect(await people()).not.toContain(somebody);
  // Lifts the block again, or this person would be missing from the lists of the later cases.
  await ask(reader, 'members/ban/del_ban', { uid: somebody! });
});

test('a live room tells nothing of somebody to those who have blocked him', async () => {
  const server = await testServer();
  const { world, url } = server;
  const rid = 7001;
  world.db.run('INSERT INTO blocks VALUES (?, ?, 1)', reader, writer);
  // Both phones open a session and join the same room. forceNew gives each its own connection;
  // otherwise the client could share one between sockets to the same address.
  const phones = [reader, 1003].map((uid) => {
    const socket = io(`${url}/tserver`, { transports: ['websocket'], forceNew: true });
    const heard: string[] = [];
    // Events without an id are ignored, so other traffic of the room doesn't disturb the
    // comparison.
    socket.on('d', ({ id }: { id?: string }) => id && heard.push(id));
    socket.emit('join_in', { secret_key: openSession(world.db, uid, world.now()).secret_key, live_room: String(rid) });
    return { socket, heard };
  });
  // Joining takes a while. A message sent before both are in the room could miss a phone and make
  // the result depend on timing.
  await expect.poll(() => world.db.count('SELECT COUNT(*) FROM live_visitors WHERE uid IS NOT NULL')).toBe(2);
  tellRoomOf(world, rid, writer, { action: 'live-callback-message', id: '1' });
  // The second message comes from somebody not blocked and goes out after the first. When the
  // reader has it but not '1', the first was withheld and is not merely late.
  tellRoomOf(world, rid, 1004, { action: 'live-callback-message', id: '2' });
  await expect.poll(() => phones.map(({ heard }) => heard)).toEqual([['2'], ['1', '2']]);
  for (const { socket } of phones) socket.disconnect();
  await server.close();
});
