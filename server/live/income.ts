import type { World } from '../base/call.ts';
import { keptFor, pay } from '../base/coins/ledger.ts';
import type { CourseRow } from './records.ts';

/**
 * The house keeps what is paid for a course until that is over, and then pays its teacher. What he had spent before
 * couldn't go back to anybody when he leaves without having taught.
 */
export function payTeacher(
  { db, now }: Pick<World, 'db'> & { now: number },
  { id, uid }: Pick<CourseRow, 'id' | 'uid'>,
): void {
  const coins = keptFor(db, id, 'live_course', 'live_course_refund', 'live_course_income');
  const payment = { to: uid, coins, reason: 'live_course_income', subject: id } as const;
  if (coins > 0) pay(db, now, { ...payment, requestId: `live course ${id} taught` });
}
