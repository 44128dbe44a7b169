import { inject } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { Course } from '../../../../contract/edu/course';
import { PagedList } from '../../utils/paged-list';
import { upToDate } from '../../utils/up-to-date';
import { Courses, type ShownCourse } from './courses';

/** A list of courses as everybody shows them: `list = courseList((page) => this.http.post('?route=…', { page }));` */
export function courseList(
  load: (page: number) => Observable<ApiResponse<{ list: Course[] }>>,
): PagedList<ShownCourse> {
  const courses = inject(Courses);
  return new PagedList<ShownCourse>({
    idOf: ({ id }) => id,
    load: (page) =>
      load(page).pipe(
        upToDate(),
        map((answer) => ({ ...answer, data: answer.data && courses.take(answer.data.list) })),
      ),
    refreshDelay: 1500,
  });
}
