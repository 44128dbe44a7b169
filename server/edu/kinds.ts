/*
 * Describes the three kinds of education entries by their table, their counters and the condition
 * under which they may be seen.
 */
import { type Kinds, open } from '../base/kinds.ts';
import { viewerOf } from '../base/post-row.ts';
import { isThere } from './records.ts';

export const eduKinds: Kinds = {
  edu_course: {
    table: 'courses',
    counts: {},
    see: open('courses', 'deleted_at IS NULL'),
    // isThere takes the viewer as ?1, so the id has to be ?2. Buyers still get the title of a
    // deleted course.
    quote: (call, id) =>
      call.db.get(`SELECT title, image FROM courses c WHERE id = ?2 AND ${isThere}`, viewerOf(call), id),
  },
  edu_broadcast: {
    table: 'broadcasts',
    counts: { like: 'likes', dislike: 'dislikes' },
    see: open('broadcasts', 'added_at <= now'),
  },
  creator_course: {
    table: 'lessons',
    counts: { like: 'likes', dislike: 'dislikes' },
    see: open('lessons', 'added_at <= now'),
  },
};
