import { type Flag, id, operation, optionalText, page, pageSize, text, texts } from '../define.ts';

export interface CourseTeacher {
  uid: string;
  image: string;
  cn_name: string;
  /** What he is, beside the name. */
  label: string;
  attention_author: Flag;
}

export interface CourseNotice {
  question: string;
  answer: string;
}

/** Means of all ratings with one decimal; "" before the first. */
export interface CourseScores {
  rate_of_content: string;
  rate_of_teacher: string;
  rate_of_logic: string;
}

export interface Course {
  id: string;
  /** Of its author. */
  uid: string;
  title: string;
  summary: string;
  /** HTML. */
  content: string;
  /** "1" has films, anything else texts. */
  content_type: string;
  cover: string;
  vertical_image: string;
  /** Gold coins; "0" is free. */
  price: string;
  /** "1" costs something. */
  is_pay: Flag;
  /** "1" for its buyers and its author. */
  is_buy: Flag;
  is_collected: Flag;
  /** How many people have opened it. */
  pv: string;
  rate: CourseScores;
  teachers: CourseTeacher[];
  notices: CourseNotice[];
  /** Circles of its author in which the viewer can write. */
  group_list: { id: string; name: string }[];
  create_time: string;
  /** A few letters on its cover. */
  branding: string;
  /** When the viewer collected it. */
  collect_time: string;
}

/** What may not be opened by this viewer has neither film nor text. */
export interface CourseChapter {
  id: string;
  course_id: string;
  name: string;
  /** Seconds. */
  duration: string;
  /** The author's name for signing in. */
  create_user: string;
  create_time: string;
  /** HTML. */
  content: string;
  video_url: string;
  is_preview: Flag;
}

export interface CourseCategoryGroup {
  cate_id: string;
  cate_name: string;
  /** Some servers leave out an empty one. */
  course_list?: Course[];
}

interface CourseSearchResult {
  list: Course[];
  count: string;
}

export const course = {
  'edu/course/info': operation<Course>()({ id }),
  /** Categories with their first courses. */
  'edu/course/search_all': operation<CourseCategoryGroup[]>()({ page, pageSize }),
  'edu/course/search': operation<CourseSearchResult>()({
    page,
    pageSize,
    /** None is all of them. */
    course_category_ids: texts.default([]),
    aaa: optionalText,
    zzz: optionalText,
  }),
  /** The latest first. */
  'edu/course/search_my_collect': operation<CourseSearchResult>()({ page, pageSize }),
  'edu/course/collect': operation<null>()({ course_id: id }),
  'edu/course/uncollect': operation<null>()({ course_id: id }),
  'edu/course/do_delete': operation<null>()({ id: text }),
  'edu/course_chapter/search_by_course_id': operation<CourseChapter[]>()({ course_id: id }),
  /** `dianquan` is the price that the buyer has seen. */
  'edu/buy_course/add': operation<null>()({ course_id: id, password: text, dianquan: optionalText }),
};
