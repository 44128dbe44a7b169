/*
 * Checks who gets which notice by sending requests as different users to a test world, then
 * reading back the notices table, the unread count and the messages to phones. Each test begins
 * with a new world emptied of notices and a post by the reader. The id of that post is in `aid`,
 * which `say` reads at every call, so comments go under whatever post it holds then.
 */
import { beforeEach, expect, test } from 'vitest';
import { doWhatIsDue } from '../due.ts';
import { testTime, testWorld } from '../test-world.ts';
import { notify } from './notices.ts';

let world: ReturnType<typeof testWorld>;
let aid: number;
const [reader, author, other, blocked] = [1001, 1002, 1003, 1518];
const comment_type = 'community_article';

beforeEach(() => {
  world = testWorld();
  world.db.run('DELETE FROM notices');
  aid = publish();
});

function publish(post = {}): number {
  const at = { added_at: testTime, updated_at: testTime, published_at: testTime };
  return world.db.insert('posts', { uid: reader, content: '正文', ...at, ...post });
}

const say = async (uid: number, content: string, place = {}) =>
  (await world.ask(uid, 'common/user_action/do_comment', { comment_type, target_id: aid, content, ...place })).id;
const noticesOf = (uid: number) =>
  world.db
    .all<{ type: string; from_uid: number }>('SELECT type, from_uid FROM notices WHERE uid = ? ORDER BY id', uid)
    .map(({ type, from_uid }) => `${type} ${from_uid}`);
const unread = async (uid: number) => (await world.ask(uid, 'common/message/count_unread', {})).community_count;

test('whoever is answered, named, tipped or followed hears of it once', async () => {
  const floorid = await say(author, '写得好');
  const reply_id = await say(reader, '@陆一鸣 @何知夏 谢谢', { floorid });
  // The reader owns both the post and the reply that is answered here, yet gets a single notice
  // for this comment.
  await say(other, '不客气', { floorid, reply_id });
  await world.ask(author, 'community/article/reward_to_author', { aid, reward_value: 5, request_id: 'a' });
  for (const step of ['do', 'del', 'do'] as const) {
    await world.ask(other, `community/attention/${step}_attention`, { uid: reader });
  }
  expect(noticesOf(reader)).toEqual([
    `reply_my_article ${author}`,
    `reply_my_reply ${other}`,
    `reward_me ${author}`,
    `attention_me ${other}`,
  ]);
  expect(noticesOf(author)).toEqual([`reply_my_reply ${reader}`]);
  expect(noticesOf(other)).toEqual([`reply_at_me ${reader}`]);
  expect(await unread(reader)).toBe('4');
  const told = world.said.filter(({ action, to }) => action === 'community-notice' && to === reader);
  // One more than the four notices: following again replaces the old row, but the phones are told
  // both times.
  expect(told).toHaveLength(5);
});

test('nobody hears of his own doings, of whom he blocked, or of what is closed to him', async () => {
  await say(reader, '自己顶一下');
  await say(blocked, '你好');
  expect(noticesOf(reader)).toEqual([]);
  aid = publish({ uid: author, private: 'only_me' });
  await say(author, '@唐小满 看这个');
  expect(noticesOf(reader)).toEqual([]);
});

test('the notice of a scheduled post comes with the post, or not at all', async () => {
  const [kept, gone] = [
    publish({ uid: author, published_at: testTime + 60 }),
    publish({ uid: author, published_at: testTime + 60 }),
  ];
  for (const post_id of [kept, gone]) {
    // Without sockets this only stores the row, with `sent_at` 60 seconds ahead and `is_told` 0.
    notify({ db: world.db, now: testTime }, { type: 'send_article_at_me', to: reader, from: author, post_id });
  }
  await world.ask(author, 'community/article/delete_article', { aid: gone });
  expect(await unread(reader)).toBe('0');
  const told = () => world.said.filter(({ action, to }) => action === 'community-notice' && to === reader).length;
  doWhatIsDue(world.world);
  expect(told()).toBe(0);
  world.clock.now += 60;
  expect(await unread(reader)).toBe('1');
  // The second round finds nothing to tell, since the first has set `is_told`.
  for (let again = 0; again < 2; again++) doWhatIsDue(world.world);
  expect(told()).toBe(1);
});
