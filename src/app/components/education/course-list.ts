/*
 * Each page of the caller's request passes through `Courses.take` before the `PagedList` gets it,
 * so the list holds the shared record of a course and not a copy of its own.
 */
import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { Course } from '../../../../contract/edu/course';
import { taking } from '../../service/shared-records';
import { PagedList } from '../../utils/paged-list';
import { Courses, type ShownCourse } from './courses';

/** A list of courses as everybody shows them: `list = courseList((page) => this.http.post('?route=…', { page }));` */
export function courseList(
  load: (page: number) => Observable<ApiResponse<{ list: Course[] }>>,
): PagedList<ShownCourse> {
  // `inject` works only in an injection context, so call `courseList` from a field initializer or
  // a constructor.
  const courses = inject(Courses);
  return new PagedList<ShownCourse>({
    idOf: ({ id }) => id,
    load: (page) => load(page).pipe(taking(({ list }) => courses.take(list))),
    refreshDelay: 1500,
  });
}
