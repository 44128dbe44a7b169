import type { World } from '../../base/call.ts';
import type { Slide } from '../../files/video/talk.ts';
import { lectureOf } from './lecture.ts';
import { slideOf } from './slides.ts';

/** What the teacher thinks today, he didn't say then: the last slide is left out. */
const shown = [0, 1, 2];

/** What the film of a live course shows that is over, with the market as it was; undefined for other films. */
export async function recordedSlides(world: World, film: string): Promise<Slide[] | undefined> {
  const course = world.db.get<{ id: number; begin_at: number; end_at: number }>(
    'SELECT id, begin_at, end_at FROM live_courses WHERE film = ?',
    film,
  );
  if (!course) return undefined;
  const lecture = await lectureOf(world, course.id, course.end_at);
  const seconds = (course.end_at - course.begin_at) / shown.length;
  return shown.map((slide) => ({ draw: (voice) => slideOf(lecture, slide, voice), seconds }));
}
