import { inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { CourseNote } from '../../../../contract/edu/course_chapter_notes';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** The reader's own notes on a chapter. */
export class CourseNotes {
  private readonly http = inject(HttpService);

  readonly count = signal(0);
  readonly list = new PagedList<CourseNote>({
    idOf: ({ id }) => id,
    load: (page) => {
      const query = { page, pageSize: 20, course_id: this.courseId, chapter_id: this.chapterId() || '0' };
      return this.http.post('?route=edu/course_chapter_notes/search_my_notes', query).pipe(
        map((answer) => {
          if (answer.errcode === '0') this.count.set(Number(answer.data?.count) || 0);
          return { ...answer, data: answer.data?.list ?? null };
        }),
      );
    },
  });

  constructor(
    private readonly courseId: string,
    private readonly chapterId: () => string,
  ) {}
}
