import type { Call } from '../call.ts';
import { dayIn } from '../days.ts';
import { day } from '../durations.ts';

/** Nobody claims the presents of the same birthday twice, wherever his phone says that he is. */
const onceIn = 300 * day;

/** True on the reader's birthday, until he has taken his presents. */
export const hasBirthdayGift = (call: Call): boolean => isBirthday(call) && !hasTakenGift(call);

export function isBirthday({ db, now, timeZone, viewer = 0 }: Call): boolean {
  const bornAt = db.get<{ born_at: number | null }>('SELECT born_at FROM users WHERE uid = ?', viewer)?.born_at;
  if (bornAt === null || bornAt === undefined) return false;
  // A birthday is a day, and the same one wherever somebody is. 29 February is 1 March in most years.
  const [, month = 0, date] = dayIn('Asia/Shanghai', bornAt).split('-').map(Number);
  const today = dayIn(timeZone, now);
  return new Date(Date.UTC(parseInt(today), month - 1, date)).toISOString().startsWith(today);
}

const hasTakenGift = ({ db, now, viewer = 0 }: Call): boolean =>
  !!db.get('SELECT 1 FROM birthday_gifts WHERE uid = ? AND claimed_at > ?', viewer, now - onceIn);
