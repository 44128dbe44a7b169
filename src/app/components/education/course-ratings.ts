import { inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { CourseRate } from '../../../../contract/edu/course_rate';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** What students think of a course. Made in a field: `readonly ratings = new CourseRatings(id);` */
export class CourseRatings {
  private readonly http = inject(HttpService);

  readonly count = signal(0);
  readonly list = new PagedList<CourseRate>({
    idOf: ({ id }) => id,
    load: (page) => {
      const query = { page, pageSize: 20, course_id: this.courseId, rate: '', my_rate: '' };
      return this.http.post('?route=edu/course_rate/search', query).pipe(
        map((answer) => {
          if (answer.errcode === '0') this.count.set(Number(answer.data?.count) || 0);
          return { ...answer, data: answer.data?.list ?? null };
        }),
      );
    },
    refreshDelay: 1500,
  });

  constructor(private readonly courseId: string) {}
}
