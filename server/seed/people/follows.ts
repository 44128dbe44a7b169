import type { Database } from '../../db/database.ts';
import { random } from '../../files/drawings/random.ts';
import { type Person, registeredAt } from './person.ts';

const day = 86_400;

/** How many of a hundred people follow this one. */
function fameOf({ uid, exp_level, gid }: Person): number {
  if (uid === 1002) return 160;
  if (uid === 1003) return 110;
  if (exp_level < 4) return 1;
  return exp_level * exp_level * 0.55 + (gid === '1' ? 0 : 14);
}

/** Who follows whom. Some of it came and went: the history has a row for each step. */
export function seedFollows(db: Database, people: readonly Person[], now: number): void {
  const draw = random(2027);
  const step = (uid: number, followed_uid: number, count: 1 | -1, done_at: number) =>
    db.insert('follow_history', { uid, followed_uid, step: count, done_at });
  for (const follower of people.filter(({ uid, gid }) => uid !== 50 && gid !== '21')) {
    const eagerness = 0.25 + draw() * 0.9;
    for (const followed of people) {
      const isDrawn = draw() * 100 < fameOf(followed) * eagerness;
      const since = Math.max(registeredAt(follower, now), registeredAt(followed, now), now - 300 * day);
      // More of it lately than long ago.
      const followed_at = now - 600 - Math.floor(draw() ** 2 * (now - since - 600));
      if (!isDrawn || follower === followed) continue;
      step(follower.uid, followed.uid, 1, followed_at);
      if (draw() < 0.06) step(follower.uid, followed.uid, -1, followed_at + Math.floor(draw() * (now - followed_at)));
      else db.insert('follows', { uid: follower.uid, followed_uid: followed.uid, followed_at });
    }
  }
}
