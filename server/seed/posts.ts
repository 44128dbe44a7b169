import type { Database } from '../db/database.ts';
import { random } from '../files/drawings/random.ts';
import { seedAnnouncements } from './announcements.ts';
import { seedContest } from './contest.ts';
import { seedGroups } from './groups.ts';
import { seedLive } from './live.ts';
import { seedNews } from './news.ts';
import { people, traders } from './people.ts';
import { type WrittenPost, writtenPosts } from './posts/parse.ts';
import type { Ground } from './posts/ground.ts';
import { plant } from './posts/plant.ts';
import { readerPosts } from './posts/readers.ts';
import { recurringPosts } from './posts/series.ts';
import { traderPosts } from './posts/traders.ts';
import { writerPosts } from './posts/writers.ts';
import { articles } from './posts/articles.ts';
import { seedTopics } from './topics.ts';

/** What people have written, and all that stands around it. */
export function seedCommunity(db: Database, now: number): void {
  const uids = new Map(people.map(({ nickname, uid }) => [nickname, uid]));
  const readers = people.filter(({ gid }) => gid !== '21' && gid !== '30');
  const crowd = mixed(readers.map(({ uid }) => uid));
  const groups = seedGroups(db, now, people);
  const topics = seedTopics(db, now, crowd);
  seedNews(db, now);
  seedLive(db, now, uids);
  seedContest(db, now, traders.slice(0, 24));
  seedAnnouncements(db);
  const ground: Ground = { db, now, uids, crowd, topics, groups, keys: new Map() };
  // Their ids follow the time.
  for (const post of writtenCommunity()) plant(ground, post);
}

/** All written posts, the oldest first. */
export const writtenCommunity = (): WrittenPost[] =>
  [...[traderPosts, readerPosts, writerPosts, articles].flatMap(writtenPosts), ...recurringPosts()].sort(
    (one, other) => other.age - one.age,
  );

const mixed = (uids: number[]): number[] => {
  const draw = random(12);
  return uids
    .map((uid) => ({ uid, place: draw() }))
    .sort((one, other) => one.place - other.place)
    .map(({ uid }) => uid);
};
