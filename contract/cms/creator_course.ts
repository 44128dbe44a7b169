import { type Flag, id, operation, page, pageSize } from '../define.ts';
import type { Person } from '../members/person.ts';

/** A lesson of the creators' classroom, as lists show it. */
export interface CreatorCourse {
  id: string;
  title: string;
  cover: string;
  vertical_image: string;
  /** "1" is a film, "2" a text. */
  content_type: string;
  /** Seconds. */
  duration: string;
  /** How often it was opened. */
  pv: string;
}

export interface CreatorCourseDetail extends CreatorCourse {
  video_url: string;
  /** HTML with [face] codes. */
  content: string;
  create_time: string;
  like_status: Flag;
  hit_status: Flag;
  teacher: Person;
}

export interface WatchHistoryItem extends Omit<CreatorCourse, 'id'> {
  course_id: string;
}

export interface CreatorCourseCategory {
  id: string;
  name: string;
  children: { id: string; name: string }[];
}

interface CreatorCourseSection {
  cate_name: string;
  course_list: CreatorCourse[];
}

export const creatorCourse = {
  'cms/creator_course/get_category': operation<CreatorCourseCategory[]>()({}),
  /** Categories with their first lessons. */
  'cms/creator_course/search_all': operation<CreatorCourseSection[]>()({}),
  'cms/creator_course/search': operation<{ course_list: CreatorCourse[] }>()({ page, pageSize, category_id: id }),
  'cms/creator_course/info': operation<CreatorCourseDetail>()({ id }),
  'cms/creator_course/edit_watch_history': operation<null>()({ course_id: id }),
  /** The lesson opened last comes first. */
  'cms/creator_course/watch_history': operation<WatchHistoryItem[]>()({ page, pageSize }),
};
