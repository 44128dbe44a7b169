/*
 * Writes gains of points and experience to their tables, where the sum of a user's rows is his
 * total. Points are announced on his screen with the reason in words; experience is silent but
 * updates the level stored with the user.
 */
import type { World } from '../call.ts';
import type { Language } from '../refusal.ts';
import { pointsPicture } from './award-pictures.ts';
import { gainWords } from './gain-words.ts';
import { activeBoost } from './goods.ts';
import { experienceOf, standingOf } from './levels.ts';

const points: Record<Language, string> = { zh_CN: '积分', zh_TW: '積分', en_US: 'Points' };

/** Grants points and says so on the user's screen. */
export function awardPoints(world: World, uid: number, amount: number, reason: string, subject = ''): void {
  world.db.insert('points', { uid, amount, reason, subject, granted_at: world.now() });
  // The new row has to be in already, or the total on the screen would lag by this gain.
  const current_total = world.db.count('SELECT SUM(amount) FROM points WHERE uid = ?', uid);
  world.sockets.tell(uid, (language) => ({
    action: 'user_prize_tips',
    extras: {
      prize: {
        image: pointsPicture,
        name: points[language],
        reason: gainWords({ db: world.db, language }, reason, subject),
        prize_total: amount,
        current_total,
      },
    },
  }));
}

/** Grants experience, more of it while a boost card works, and raises the level that it leads to. */
export function awardExperience(
  { db, now }: Pick<World, 'db' | 'now'>,
  uid: number,
  amount: number,
  reason: string,
  subject = '',
): void {
  // A card with an amount of 2 turns 10 experience into 20; without a card the factor is 1.
  const multiple = activeBoost(db, now(), uid)?.amount ?? 1;
  db.insert('experience', { uid, amount: amount * multiple, reason, subject, granted_at: now() });
  // Worked out from the whole sum, not stepped up: 490 and a gain of 10 make 500, where level 2
  // begins.
  db.run('UPDATE users SET exp_level = ? WHERE uid = ?', standingOf(experienceOf(db, uid)).current_level, uid);
}
