import type { Call } from '../call.ts';
import { dayIn, weekOf } from '../days.ts';

type Asking = Pick<Call, 'db' | 'now' | 'timeZone'>;

export const joinedOn = ({ db, timeZone }: Asking, uid: number): string =>
  dayIn(timeZone, db.count('SELECT registered_at FROM users WHERE uid = ?', uid));

/** The days of this week, and whether somebody signed in on them. Nobody has missed a day before he came. */
export function signedWeek(call: Asking, uid: number): { date: string; isSigned: boolean }[] {
  const rows = call.db.all<{ day: string }>('SELECT day FROM sign_ins WHERE uid = ?', uid);
  const signed = new Set(rows.map(({ day }) => day));
  const joined = joinedOn(call, uid);
  return weekOf(dayIn(call.timeZone, call.now))
    .filter((date) => date >= joined)
    .map((date) => ({ date, isSigned: signed.has(date) }));
}

/** There is a day that a make-up card would bring back. */
export const hasMissedDay = (call: Asking, uid: number): boolean =>
  signedWeek(call, uid).some(({ date, isSigned }) => !isSigned && date < dayIn(call.timeZone, call.now));
