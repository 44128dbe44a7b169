/*
 * Checks that the demo's history is possible and looks lived in. The first test runs once for each
 * pair of a name and a query, where the query sets the time at which something happened beside the
 * earliest time at which it could have. The second looks at the seconds and hours at which posts
 * were published. Both work on the seeded test database and only read from it.
 */
import { expect, test } from 'vitest';
import { testDatabase } from '../test-world.ts';

/**
 * Registration under the short name "at", ready to be joined to other tables. Joined by "uid IN
 * (one, other)" it gives a row for each side, so both sides of a follow or a payment must have
 * registered by then.
 */
const people = `(SELECT uid, registered_at AS at FROM users)`;

/** Rows that can't be: each names what came too early, by a query of "came" and "could". */
test.each<[string, string]>([
  [
    'comments',
    `SELECT c.added_at AS came, published_at AS could FROM comments c JOIN posts p ON p.id = target_id
     WHERE comment_type = 'community_article'`,
  ],
  [
    'likes',
    `SELECT liked_at AS came, published_at AS could FROM likes JOIN posts p ON p.id = target_id
     WHERE like_type = 'community_article'`,
  ],
  ['tips', 'SELECT tipped_at AS came, published_at AS could FROM tips JOIN posts ON posts.id = post_id'],
  ['purchases', 'SELECT bought_at AS came, published_at AS could FROM post_purchases JOIN posts ON id = post_id'],
  [
    'quotes',
    `SELECT p.published_at AS came, q.published_at AS could FROM posts p JOIN posts q ON q.id = p.quote_id
     WHERE p.quote_module = 'community_article'`,
  ],
  [
    'posts with orders',
    'SELECT published_at AS came, figures_at AS could FROM shown_orders JOIN posts ON id = post_id',
  ],
  [
    'posts in topics',
    `SELECT published_at AS came, t.added_at AS could FROM post_topics
     JOIN posts p ON p.id = post_id JOIN topics t ON t.id = topic_id`,
  ],
  [
    'posts in circles',
    `SELECT published_at AS came, COALESCE(joined_at, published_at + 1) AS could FROM post_groups g
     JOIN posts p ON p.id = post_id LEFT JOIN group_members m ON m.group_id = g.group_id AND m.uid = p.uid`,
  ],
  ['members', 'SELECT joined_at AS came, added_at AS could FROM group_members JOIN groups ON id = group_id'],
  [
    'ratings',
    'SELECT rated_at AS came, joined_at AS could FROM group_ratings JOIN group_members USING (group_id, uid)',
  ],
  ['notices of circles', 'SELECT sent_at AS came, added_at AS could FROM notices JOIN groups g ON g.id = group_id'],
  ['answers', 'SELECT a.added_at AS came, q.added_at AS could FROM answers a JOIN questions q ON q.id = question_id'],
  [
    'followers',
    `SELECT done_at AS came, at AS could FROM follow_history JOIN ${people} p ON p.uid IN (follow_history.uid, followed_uid)`,
  ],
  ['newcomers in circles', `SELECT joined_at AS came, at AS could FROM group_members JOIN ${people} USING (uid)`],
  ['payments', `SELECT moved_at AS came, at AS could FROM coin_moves JOIN ${people} ON uid IN (from_uid, to_uid)`],
])('no %s in the demo came before they could', (_what, rows) => {
  const db = testDatabase();
  // Without rows the next check would pass and prove nothing, for example after a type or a module
  // in a WHERE has been renamed.
  expect(db.count(`SELECT COUNT(*) FROM (${rows})`)).toBeGreaterThan(0);
  // Equal times pass. A NULL would drop out of the comparison, so the query for circles puts
  // published_at + 1 where an author has no membership, which makes his post fail.
  expect(db.all(`SELECT * FROM (${rows}) WHERE came < could`)).toEqual([]);
});

test('people write in the demo each at a minute of their own, by day', () => {
  const db = testDatabase();
  // Groups by the second within the hour: 7,230 and 10,830 both fall under 30. Posts planted at
  // round ages would crowd into one such group.
  const minutes =
    'SELECT COUNT(*) AS posts FROM posts, world WHERE published_at < planted_at GROUP BY published_at % 3600';
  expect(db.count(`SELECT MAX(posts) FROM (${minutes})`)).toBeLessThan(5);
  // The text has two digits, so BETWEEN compares it properly: '01' to '06' covers 1:00 to 6:59 in
  // China.
  const hour = `strftime('%H', published_at, 'unixepoch', '+8 hours')`;
  expect(db.count(`SELECT COUNT(*) FROM posts WHERE ${hour} BETWEEN '01' AND '06'`)).toBe(0);
});
