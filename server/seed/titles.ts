import { champion } from '../base/contests/count.ts';
import { day } from '../base/durations.ts';
import { titleIds } from '../base/rewards/titles.ts';
import type { Database } from '../db/database.ts';
import { pick, random } from '../files/drawings/random.ts';
import { people } from './people.ts';

/** The more experienced somebody is, the more titles he holds; most people show one. */
export function seedTitles(db: Database, now: number): void {
  for (const { uid, exp_level } of people) {
    const draw = random(uid + 11);
    // Champions are those who have won.
    const held = titleIds.filter((id) => draw() * 12 < exp_level - 2 && id !== champion);
    const shown = draw() < 0.7 ? pick(draw, held) : undefined;
    held.forEach((title_id) => {
      const awarded_at = now - Math.ceil(draw() * 200 * day);
      db.insert('user_titles', { uid, title_id, shown: Number(title_id === shown), awarded_at });
    });
  }
}
