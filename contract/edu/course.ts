import { operation, text } from '../define.ts';

export const course = {
  'edu/course/collect': operation<null>()({ course_id: text }),
  'edu/course/uncollect': operation<null>()({ course_id: text }),
  'edu/course/do_delete': operation<null>()({ id: text }),
};
