import type { course } from '../../contract/edu/course.ts';
import type { HandlersOf } from '../call.ts';
import { soon } from '../soon.ts';

export const courseHandlers: HandlersOf<typeof course> = {
  'edu/course/collect': soon,
  'edu/course/uncollect': soon,
  'edu/course/do_delete': soon,
};
