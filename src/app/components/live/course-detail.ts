import { computed, inject } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import { HttpService } from '../../service/http.service';
import { watch } from '../../service/shared-records';
import { whenPaidElsewhere } from '../../service/purse-changes';
import { whenUserChanges } from '../../service/user-changes';
import { SingleRecord } from '../../utils/single-record';
import { upToDate } from '../../utils/up-to-date';
import { isForSale, LiveCourses, type ShownCourse } from './live-courses';

/**
 * One live course and what its teacher has open, for the pages that show both. It begins with what a card has shown, and
 * is asked for anew when somebody else reads it.
 */
export class CourseDetail {
  private readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);
  readonly found = new SingleRecord(() => this.ask());
  private readonly positions = new SingleRecord(() =>
    this.http.post('?route=trade/account/ex_open_order', { uid: this.item()?.teacher_uid ?? '' }),
  );

  readonly item = watch(this.found.record);
  readonly holdData = computed(() => this.positions.record() ?? []);

  constructor(
    private readonly id: () => string,
    /** Hears of every record that has come, also from a card. */
    private readonly shown: (course: ShownCourse) => void = () => undefined,
  ) {
    whenUserChanges(() => this.loadData());
    const isUnpaid = (course = this.found.record()) => !!course && isForSale(course);
    whenPaidElsewhere(isUnpaid, () => this.loadData());
  }

  loadData(): void {
    const known = this.found.record() ?? this.courses.find(this.id());
    if (known) this.show(known);
    this.found.load();
  }

  private ask(): Observable<ApiResponse<ShownCourse>> {
    return this.http.post('?route=live/course/details', { id: this.id() }).pipe(
      upToDate(),
      map((answer) => {
        const course = answer.errcode === '0' && answer.data ? this.courses.takeOne(answer.data) : null;
        if (course) this.show(course);
        if (course?.teacher_uid) this.positions.load();
        return { ...answer, data: course };
      }),
    );
  }

  private show(course: ShownCourse): void {
    this.found.record.set(course);
    this.shown(course);
  }
}
