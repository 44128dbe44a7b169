import type { Database } from '../../db/database.ts';

/** The experience from which each level begins. */
const levels = [0, 500, 2000, 6000, 14_000, 30_000, 60_000, 100_000, 155_000, 225_000];

export const highestLevel = levels.length;

/** From this level on a photo can be changed as often as one likes. */
export const freePhotosFrom = 4;

export const footOf = (level: number): number => levels[level - 1] ?? 0;

export const experienceOf = (db: Database, uid: number): number =>
  db.count('SELECT COALESCE(SUM(amount), 0) FROM experience WHERE uid = ?', uid);

/** Where somebody stands, and how far the next level is; at the highest one nothing is missing any more. */
export function standingOf(experience: number) {
  const current_level = Math.max(1, levels.filter((from) => experience >= from).length);
  const next_level = Math.min(levels.length, current_level + 1);
  return { current_level, my_exp: experience, next_level, next_exp: Math.max(0, footOf(next_level) - experience) };
}
