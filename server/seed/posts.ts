import type { Database } from '../db/database.ts';
import { people } from './people.ts';
import { writtenPosts } from './posts/parse.ts';
import { type Ground, plant } from './posts/plant.ts';
import { shortPosts } from './posts/short.ts';

/** What people have written, the oldest first: their ids follow the time. */
export function seedPosts(db: Database, now: number): void {
  const ground: Ground = {
    db,
    now,
    uids: new Map(people.map(({ nickname, uid }) => [nickname, uid])),
    crowd: people.filter(({ gid }) => gid === '1').map(({ uid }) => uid),
    topics: new Map(),
    groups: new Map(),
  };
  const posts = writtenPosts(shortPosts).sort((one, other) => other.age - one.age);
  for (const post of posts) plant(ground, post);
}
