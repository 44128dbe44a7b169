import { id, operation, optionalText, page, pageSize, text, whole } from '../define.ts';
import type { Person } from '../members/person.ts';

/** What a student thinks of a course. */
export interface CourseRate {
  id: string;
  uid: string;
  user: Person;
  rate_of_content: string;
  rate_of_teacher: string;
  rate_of_logic: string;
  /** HTML. */
  comment: string;
  create_time: string;
}

export const courseRate = {
  'edu/course_rate/search': operation<{ list: CourseRate[]; count: string }>()({
    page,
    pageSize,
    course_id: id,
    rate: optionalText,
    /** "1" for the viewer's own alone. */
    my_rate: optionalText,
  }),
  /** A new rating takes the place of the user's old one. */
  'edu/course_rate/insert': operation<null>()({
    course_id: id,
    rate_of_content: whole,
    rate_of_teacher: whole,
    rate_of_logic: whole,
    comment: text,
  }),
  'edu/course_rate/delete': operation<null>()({ id }),
};
