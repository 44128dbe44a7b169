/*
 * Checks which things can be liked and commented on, by making the requests of two users and then
 * reading the counters in the database. Each test gets a new world, so counts don't carry over
 * from one to the next.
 */
import { beforeEach, expect, test } from 'vitest';
import { testWorld } from './test-world.ts';

let world: ReturnType<typeof testWorld>;
const [reader, author] = [1001, 1002];
beforeEach(() => {
  world = testWorld();
});

const like = (like_type: string, target_id: string | number) =>
  world.ask(reader, 'common/user_action/do_like', { like_type, target_id });
const say = (comment_type: string, target_id: string | number) =>
  world.ask(author, 'common/user_action/do_comment', { comment_type, target_id, content: '好' });

test('a thing is liked once, however its id is written, and a comment under its own kind only', async () => {
  // count hands back the number that the query selects, here the id of a post and not an amount.
  const id = world.db.count(
    `SELECT id FROM posts WHERE uid = ? AND id NOT IN (SELECT post_id FROM post_groups)`,
    author,
  );
  const likes = () => world.db.count('SELECT likes FROM posts WHERE id = ?', id);
  const before = likes();
  // For a post 5 these are 5, " 5" and "5.0". One like in the end shows that all three name the
  // same target.
  for (const written of [id, ` ${id}`, `${id}.0`]) await like('community_article', written);
  expect(likes()).toBe(before + 1);

  const comment = await say('community_article', id);
  // The comment hangs on a community article, so the kind for news must fail. The count of 1 below
  // also shows that the failed try left nothing behind.
  await expect(like('news_article_comment', comment.id)).rejects.toThrow();
  await like('community_reply', comment.id);
  expect(world.db.count('SELECT likes FROM comments WHERE id = ?', Number(comment.id))).toBe(1);
});

// "constructor" is there because plain objects inherit a property of that name: a careless lookup
// in the table of kinds would find something.
test.each([
  ['a news article that does not exist', 'news_article', 999_999],
  ['a kind that takes no comments', 'edu_course', 1],
  ['a kind that nobody knows', 'constructor', 1],
  ['something whose id is a word', 'community_article', 'one'],
])('a comment on %s is refused', async (_what, comment_type, id) => {
  await expect(say(comment_type, id)).rejects.toThrow();
});

test('news articles count their comments, and kinds outside the table can be liked', async () => {
  await say('news_article', 1);
  expect(world.db.count('SELECT replies FROM news_articles WHERE id = 1')).toBe(1);
  // Inherited by plain objects too, but here the like must be stored under its kind as given.
  await like('toString', 7);
  expect(world.db.count(`SELECT COUNT(*) FROM likes WHERE like_type = 'toString'`)).toBe(1);
});
