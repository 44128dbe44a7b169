import { endBounties } from '../community/bounties.ts';
import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';
import { seedAnnouncements } from './announcements.ts';
import { seedContests } from './contests.ts';
import { seedCourses } from './courses.ts';
import { seedGroups } from './groups.ts';
import { circleLines, seedRunning } from './groups/running.ts';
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
  endBounties({ db, now });
  seedReadings(db, now);
  seedShares(db, now);
  ['review', 'nfp', 'bonds', 'notes37', 'stoploss'].forEach((key, index) => {
    const post_id = ground.keys.get(key) as number;
    db.insert('collected_posts', { uid: uids.get('唐小满') as number, post_id, collected_at: now - index * 700 });
  });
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

/** All written posts, the oldest first. */
export const writtenCommunity = (): WrittenPost[] =>
  [
    ...[traderPosts, readerPosts, writerPosts, articles, contestPosts, morePosts].flatMap(writtenPosts),
    ...recurringPosts(),
    ...explainedPosts(),
  ].sort((one, other) => other.age - one.age);

const mixed = (uids: number[]): number[] => {
  const draw = random(12);
  return uids
    .map((uid) => ({ uid, place: draw() }))
    .sort((one, other) => one.place - other.place)
    .map(({ uid }) => uid);
};
