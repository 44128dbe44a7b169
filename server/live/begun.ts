import type { World } from '../base/call.ts';
import { everybodyIn } from './audience.ts';
import { removeSpeaker } from './channel.ts';
import { payTeacher } from './income.ts';
import type { CourseRow } from './records.ts';
import { tellStream, viewersOf } from './stream.ts';

/** What happened while the server rested is no news. */
const news = 120;

type Told = Pick<World, 'db' | 'sockets'> & { now: number };

/** Who waits in a room hears that its course begins; who hasn't paid for it has to buy it now. */
export function tellBegun(world: Told): void {
  const { db, sockets, now } = world;
  const begun = db.all<CourseRow>(
    'UPDATE live_courses SET is_told = 1 WHERE begin_at <= ? AND is_told = 0 RETURNING *',
    now,
  );
  for (const course of begun.filter(({ begin_at }) => begin_at > now - news)) {
    if (!course.is_off) tellStream(world, course, now);
    if (!course.price) continue;
    const message = { action: 'unpay-course', arrangement_id: String(course.id) } as const;
    sockets.of('tserver').to(everybodyIn(course.rid)).except(viewersOf(db, course)).emit('d', message);
  }
}

/** Those in a room hear that its course is over, and nobody speaks there any more. Its teacher gets what he has earned. */
export function tellEnded(world: Told): void {
  const ended = world.db.transaction(() => {
    const courses = world.db.all<CourseRow>(
      'UPDATE live_courses SET is_told = 2 WHERE end_at < ? AND is_told < 2 RETURNING *',
      world.now,
    );
    for (const course of courses) if (course.price) payTeacher(world, course);
    return courses;
  });
  for (const course of ended) {
    const speakers = world.db.all<{ uid: number }>('SELECT uid FROM live_speakers WHERE course_id = ?', course.id);
    for (const { uid } of speakers) removeSpeaker(world, course, uid, 'live-out-microphone');
    if (course.end_at > world.now - news) tellStream(world, course, world.now);
  }
}
