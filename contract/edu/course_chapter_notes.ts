/*
 * Ties the routes for notes on a course chapter to their zod bodies and answer types; a search
 * must name both course and chapter, an insert the chapter alone.
 */
import { id, operation, optionalText, page, pageSize, requestId, text } from '../define.ts';

/** As typed. */
export interface CourseNote {
  id: string;
  notes: string;
  create_time: string;
}

/**
 * `notes` must be sent, but "" passes; 5000 characters is the limit.
 */
export const courseChapterNotes = {
  /** The viewer's own of one chapter, the latest first. */
  'edu/course_chapter_notes/search_my_notes': operation<{ list: CourseNote[]; count: string }>()({
    page,
    pageSize,
    course_id: id,
    chapter_id: id,
  }),
  'edu/course_chapter_notes/insert': operation<null>()({
    chapter_id: id,
    notes: text,
    image_url: optionalText,
    request_id: requestId,
  }),
  'edu/course_chapter_notes/delete': operation<null>()({ id }),
};
