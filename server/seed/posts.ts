import { returnBounty } from '../community/bounties.ts';
import { hour } from '../base/durations.ts';
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';
import { seedAnnouncements } from './announcements.ts';
import { seedContests } from './contests.ts';
import { seedCourses } from './courses.ts';
import { seedGroups } from './groups.ts';
import { seedMemberships } from './groups/memberships.ts';
import { circleLines, seedRunning } from './groups/running.ts';
import { circleTopics } from './groups/table.ts';
import { seedLiveCourses } from './live-courses.ts';
import { seedNews } from './news.ts';
import { people } from './people.ts';
import { articles } from './posts/articles.ts';
import { contestPosts } from './posts/contests.ts';
import { explainedPosts } from './posts/explained.ts';
import { type Ground, uidOf } from './posts/ground.ts';
import { morePosts } from './posts/more.ts';
import { type WrittenPost, writtenPosts } from './posts/parse.ts';
import { plant } from './posts/plant.ts';
import { readerPosts } from './posts/readers.ts';
import { recurringPosts } from './posts/series.ts';
import { traderPosts } from './posts/traders.ts';
import { writerPosts } from './posts/writers.ts';
import { seedQuestions } from './questions.ts';
import { seedTopics } from './topics.ts';

/** What people have written, and all that stands around it. */
export function seedCommunity(db: Database, now: number): void {
  const uids = new Map(people.map(({ nickname, uid }) => [nickname, uid]));
  // The demo accounts are still to like, vote and buy for themselves.
  const readers = people.filter(({ uid, gid }) => uid > 1100 && gid !== '21' && gid !== '30');
  const crowd = mixed(readers.map(({ uid }) => uid));
  const groups = seedGroups(db, now, people);
  seedRunning(db, now, groups, crowd);
  seedMemberships(db, now, groups);
  const ground: Ground = { db, now, uids, crowd, groups, keys: new Map() };
  seedTopics(db, now, crowd);
  seedNews(ground);
  const teaching = { db, now, uidOf: (nickname: string) => uidOf(ground, nickname), crowd };
  seedLiveCourses(teaching);
  seedCourses(teaching);
  seedQuestions(ground);
  seedContests(db, now);
  seedAnnouncements(db);
  // Their ids follow the time.
  for (const post of writtenCommunity()) plant(ground, post);
  for (const post of circleLines(people, crowd)) plant(ground, post);
  tellCircles(ground);
  arriveFirst(db);
  seedReadings(db, now);
  seedShares(db, now);
  ['review', 'nfp', 'bonds', 'notes37', 'stoploss'].forEach((key, index) => {
    const post_id = ground.keys.get(key) as number;
    db.insert('collected_posts', { uid: uids.get('唐小满') as number, post_id, collected_at: now - index * 700 });
  });
}

/** What was left of a bounty went back when it ended. */
export function returnBounties(db: Database, now: number): void {
  const over = db.all<{ id: number; end: number }>(
    'SELECT id, bounty_end_at AS end FROM posts WHERE bounty_left > 0 AND bounty_end_at <= ?',
    now,
  );
  for (const { id, end } of over) returnBounty({ db, now: end }, id);
}

/** People tell their circle what they write about its subject. The demo accounts choose for themselves. */
function tellCircles({ db, groups }: Ground): void {
  for (const line of circleTopics.trim().split('\n')) {
    const [circle = '', titles = ''] = line.split(': ');
    db.run(
      `INSERT INTO post_groups (post_id, group_id) SELECT DISTINCT p.id, g.id FROM posts p
       JOIN post_topics ON post_id = p.id JOIN topics t ON t.id = topic_id JOIN groups g ON g.id = ?
       WHERE t.title IN (SELECT value FROM json_each(?)) AND p.uid > 1100 AND p.published_at > g.added_at
         AND p.price = 0 AND contest_id IS NULL AND p.id NOT IN (SELECT post_id FROM post_groups)`,
      groups.get(circle) ?? 0,
      JSON.stringify(titles.split(', ')),
    );
  }
}

/** Whoever has written in a circle was a member by then, and a topic is as old as its first post. */
function arriveFirst(db: Database): void {
  const first = `SELECT group_id, uid, MIN(published_at) - ${hour} AS at FROM post_groups JOIN posts ON id = post_id GROUP BY group_id, uid`;
  db.run(`INSERT INTO group_members (group_id, uid, joined_at) SELECT * FROM (${first}) WHERE true
    ON CONFLICT DO UPDATE SET joined_at = MIN(joined_at, excluded.joined_at)`);
  db.run(`UPDATE topics SET added_at = MIN(added_at, first) FROM (
      SELECT topic_id, MIN(published_at) AS first FROM post_topics JOIN posts ON id = post_id GROUP BY topic_id)
    WHERE topic_id = topics.id`);
}

/** Half of a post's readings came on its first day, half of the rest on the next, and so on, all at one hour. */
function seedReadings(db: Database, now: number): void {
  db.run(
    `WITH RECURSIVE days (day) AS (SELECT 0 UNION ALL SELECT day + 1 FROM days WHERE day < 9)
     INSERT INTO post_readings (post_id, hour_at, readings)
     SELECT id, published_at + day * 86400 AS hour_at,
       (readings >> day) - IIF(day = 9 OR published_at + (day + 1) * 86400 > ?1, 0, readings >> (day + 1))
     FROM posts, days WHERE published_at + day * 86400 <= ?1 AND readings >> day > 0`,
    now,
  );
}

/** Some of those who liked a post have shared it a little later. */
function seedShares(db: Database, now: number): void {
  db.run(
    `INSERT INTO shares (uid, module, target_id, share_type, group_id, content_type, shared_at)
     SELECT l.uid, like_type, target_id, '2', '', p.type, MIN(liked_at + 90, ?) FROM likes l JOIN posts p ON p.id = target_id
     WHERE like_type = 'community_article' AND l.uid > 1100 AND (l.uid * 7 + target_id) % 11 = 0`,
    now,
  );
}

/** All written posts, the oldest first. No two people wrote at the same second. */
export const writtenCommunity = (): WrittenPost[] =>
  [
    ...[traderPosts, readerPosts, writerPosts, articles, contestPosts, morePosts].flatMap(writtenPosts),
    ...recurringPosts(),
    ...explainedPosts(),
  ]
    .map((post) => ({ ...post, age: post.age && Math.round(post.age * (1 + delayOf(post) / 25)) }))
    .sort((one, other) => other.age - one.age);

const delayOf = ({ nickname, content }: WrittenPost): number =>
  random(content.length * 1000 + (nickname.codePointAt(0) ?? 0))();

const mixed = (uids: number[]): number[] => {
  const draw = random(12);
  return uids
    .map((uid) => ({ uid, place: draw() }))
    .sort((one, other) => one.place - other.place)
    .map(({ uid }) => uid);
};
