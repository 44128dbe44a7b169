import type { World } from '../call.ts';
import { pointsPicture } from './pictures.ts';

/** Grants points and says so on the user's screen. */
export function awardPoints(world: World, uid: number, amount: number, reason: string): void {
  world.db.insert('points', { uid, amount, reason, granted_at: world.now() });
  const current_total = world.db.count('SELECT SUM(amount) FROM points WHERE uid = ?', uid);
  world.sockets.send(uid, {
    action: 'user_prize_tips',
    extras: { prize: { image: pointsPicture, name: '积分', prize_total: amount, current_total } },
  });
}
