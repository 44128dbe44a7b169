import { type Kinds, open } from '../base/kinds.ts';

export const eduKinds: Kinds = {
  edu_course: {
    table: 'courses',
    counts: {},
    see: open('courses', 'deleted_at IS NULL'),
    quote: ({ db }, id) => db.get('SELECT title, image FROM courses WHERE id = ? AND deleted_at IS NULL', id),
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
