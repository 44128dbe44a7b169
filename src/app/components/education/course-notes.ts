/*
 * Builds a paged list that asks the server for 20 notes at a time and keeps only the `list` of
 * each answer.
 */
import { inject } from '@angular/core';
import type { CourseNote } from '../../../../contract/edu/course_chapter_notes';
import { HttpService } from '../../service/http.service';
import { only } from '../../utils/only';
import { PagedList } from '../../utils/paged-list';

/** The reader's own notes on the chapter that he studies, the latest first. */
export function courseNotes(course_id: string, chapterId: () => string): PagedList<CourseNote> {
  const http = inject(HttpService);
  return new PagedList<CourseNote>({
    idOf: ({ id }) => id,
    load: (page) => {
      // The chapter is read anew for each page, so one list can serve changing chapters; an empty
      // id is sent as '0'.
      const query = { page, pageSize: 20, course_id, chapter_id: chapterId() || '0' };
      return http.post('?route=edu/course_chapter_notes/search_my_notes', query).pipe(only(({ list }) => list));
    },
  });
}
