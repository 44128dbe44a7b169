import { inject } from '@angular/core';
import type { CourseRate } from '../../../../contract/edu/course_rate';
import { HttpService } from '../../service/http.service';
import { only } from '../../utils/only';
import { PagedList } from '../../utils/paged-list';
import { followPeople } from '../people/people';

/** What students think of a course, the latest first. Made in a field: `readonly ratings = courseRatings(id);` */
export function courseRatings(course_id: string): PagedList<CourseRate> {
  const http = inject(HttpService);
  const list = new PagedList<CourseRate>({
    idOf: ({ id }) => id,
    load: (page) =>
      http
        .post('?route=edu/course_rate/search', { page, pageSize: 20, course_id, rate: '', my_rate: '' })
        .pipe(only(({ list }) => list)),
    refreshDelay: 1500,
  });
  followPeople(list);
  return list;
}
