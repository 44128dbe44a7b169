import { day } from '../../base/durations.ts';
import type { Database } from '../../db/database.ts';
import { random } from '../../files/drawings/random.ts';
import { type Person, registeredAt } from './person.ts';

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
  const history: [uid: number, followed: number, step: 1 | -1, at: number][] = [];
  const since = new Map(people.map((person) => [person, Math.max(registeredAt(person, now), now - 300 * day)]));
  for (const follower of people.filter(({ uid, gid }) => uid !== 50 && gid !== '21')) {
    const eagerness = follower.uid === 1001 ? 1 : 0.25 + draw() * 0.9;
    for (const followed of people) {
      if (draw() * 100 >= fameOf(followed) * eagerness || follower === followed) continue;
      const first = Math.max(since.get(follower) ?? 0, since.get(followed) ?? 0);
      // More of it lately than long ago.
      const at = now - 600 - Math.floor(draw() ** 2 * (now - first - 600));
      history.push([follower.uid, followed.uid, 1, at]);
      const left = at + Math.floor(draw() * (now - at));
      if (draw() < 0.06) history.push([follower.uid, followed.uid, -1, left]);
    }
  }
  // Some five thousand rows: one statement is many times as fast as one for each.
  db.run(
    `INSERT INTO follow_history (uid, followed_uid, step, done_at)
     SELECT value ->> 0, value ->> 1, value ->> 2, value ->> 3 FROM json_each(?)`,
    JSON.stringify(history),
  );
  db.run(`INSERT INTO follows (uid, followed_uid, followed_at)
    SELECT uid, followed_uid, MAX(done_at) FROM follow_history GROUP BY uid, followed_uid HAVING SUM(step) = 1`);
}
