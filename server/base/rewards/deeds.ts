import type { Call } from '../call.ts';
import { dayIn } from '../days.ts';
import { day } from '../durations.ts';
import { type DeedName, deedNamed, deeds } from './deed-table.ts';
import { awardExperience, awardPoints } from './prizes.ts';
import { earnTitle } from './titles.ts';

/** On Sundays a sign-in brings more. */
const sunday = { points: 50, experience: 50 };

const isSunday = ({ timeZone, now }: Doing) => new Date(`${dayIn(timeZone, now)}T12:00:00Z`).getUTCDay() === 0;

/** What a deed brings on the day of the call. */
export const rewardOf = (call: Doing, name: DeedName): { points: number; experience: number } =>
  name === 'sign_in' && isSunday(call) ? sunday : deeds[name];

type Doing = Pick<Call, 'db' | 'now' | 'timeZone' | 'viewer' | 'world'>;

/** How often the reader has done it today. */
export const timesToday = ({ db, now, timeZone, viewer = 0 }: Doing, name: DeedName): number =>
  db
    .all<{ done_at: number; time_zone: string }>(
      'SELECT done_at, time_zone FROM deeds WHERE uid = ? AND deed = ? AND done_at > ?',
      viewer,
      name,
      now - 2 * day,
    )
    .filter(({ done_at, time_zone }) => dayIn(time_zone, done_at) === dayIn(timeZone, now)).length;

/**
 * The reader has done something: `did(call, 'like', id)`. The reward comes with what fills the day's task; the same thing
 * counts once for good. Guests do nothing here. What he gains is called after `reason`.
 */
export function did(call: Doing, name: DeedName, subject: string | number = '', reason: string = name): void {
  const { db, now, timeZone, viewer, world } = call;
  if (viewer === undefined) return;
  const { changes } = db.run(
    'INSERT OR IGNORE INTO deeds VALUES (?, ?, ?, ?, ?)',
    viewer,
    name,
    String(subject),
    now,
    timeZone,
  );
  if (!changes) return;
  const { daily, titles } = deedNamed(name);
  const inAll = db.count('SELECT COUNT(*) FROM deeds WHERE uid = ? AND deed = ?', viewer, name);
  if (daily ? timesToday(call, name) === daily : inAll === 1) {
    const { points, experience } = rewardOf(call, name);
    awardExperience(world, viewer, experience, reason, String(subject));
    awardPoints(world, viewer, points, reason, String(subject));
  }
  const title = titles?.[inAll];
  if (title) earnTitle(world, viewer, title);
}
