/*
 * Stores a grant of points as a row of its own, then tells the user's sockets the gain and the new
 * sum, with the prize named in the language that `tell` passes in.
 */
import { pointsPicture } from './award-pictures.ts';
import type { World } from './call.ts';
import type { Language } from './refusal.ts';

const points: Record<Language, string> = { zh_CN: '积分', zh_TW: '積分', en_US: 'Points' };

/** Grants points and says so on the user's screen. */
export function awardPoints(world: World, uid: number, amount: number, reason: string): void {
  world.db.insert('points', { uid, amount, reason, granted_at: world.now() });
  // Counted after the insert, so this grant is in it.
  const current_total = world.db.count('SELECT SUM(amount) FROM points WHERE uid = ?', uid);
  world.sockets.tell(uid, (language) => ({
    action: 'user_prize_tips',
    extras: { prize: { image: pointsPicture, name: points[language], prize_total: amount, current_total } },
  }));
}
