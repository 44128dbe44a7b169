import { type Kinds, open } from '../base/kinds.ts';
import { viewerOf } from '../base/post-row.ts';

export const eduKinds: Kinds = {
  edu_course: {
    table: 'courses',
    counts: {},
    see: open('courses', 'deleted_at IS NULL'),
    // Who has bought it keeps it.
    quote: (call, id) =>
      call.db.get(
        `SELECT title, image FROM courses WHERE id = ?1 AND (deleted_at IS NULL
           OR EXISTS (SELECT 1 FROM course_purchases WHERE course_id = ?1 AND uid = ?2))`,
        id,
        viewerOf(call),
      ),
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
