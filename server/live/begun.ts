import type { World } from '../base/call.ts';
import { everybodyIn, phonesIn } from './audience.ts';

/** What began while the server rested is no news. */
const news = 120;

interface Begun {
  id: number;
  rid: number;
  uid: number;
  price: number;
  begin_at: number;
}

/** Who waits in the room of a course that costs coins hears that it begins, and has to buy it now. */
export function tellBegun({ db, sockets, now }: Pick<World, 'db' | 'sockets'> & { now: number }): void {
  const begun = db.all<Begun>(
    'UPDATE live_courses SET is_told = 1 WHERE begin_at <= ? AND NOT is_told RETURNING id, rid, uid, price, begin_at',
    now,
  );
  for (const { id, rid, uid: teacher } of begun.filter(({ price, begin_at }) => price && begin_at > now - news)) {
    const buyers = db.all<{ uid: number }>('SELECT uid FROM live_purchases WHERE course_id = ?', id);
    const mayWatch = [teacher, ...buyers.map(({ uid }) => uid)].map((uid) => phonesIn(rid, uid));
    const message = { action: 'unpay-course', arrangement_id: String(id) } as const;
    sockets.of('tserver').to(everybodyIn(rid)).except(mayWatch).emit('d', message);
  }
}
