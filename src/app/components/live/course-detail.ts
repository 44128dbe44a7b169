import { inject, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import type { TradeOrder } from '../../../../contract/trade/account';
import { HttpService } from '../../service/http.service';
import { watch } from '../../service/shared-records';
import { whenPaidElsewhere } from '../../service/purse-changes';
import { whenUserChanges } from '../../service/user-changes';
import { whenOnline } from '../../utils/coming-back';
import { upToDate } from '../../utils/up-to-date';
import { isForSale, LiveCourses, type ShownCourse } from './live-courses';

/**
 * One live course and what its teacher has open, for the pages that show both. It begins with what a card has shown, and
 * is asked for anew when somebody else reads it.
 */
export class CourseDetail {
  private readonly courses = inject(LiveCourses);
  private readonly http = inject(HttpService);
  private readonly record = signal<ShownCourse | undefined>(undefined);
  private loading?: Subscription;
  /** What is shown is from a card, or from before the line went. */
  private isLost = false;

  readonly item = watch(this.record);
  readonly holdData = signal<readonly TradeOrder[]>([]);
  readonly state = signal<'loading' | 'shown' | 'empty' | 'failed'>('loading');

  constructor(
    private readonly id: () => string,
    /** Hears of every record that has come, also from a card. */
    private readonly shown: (course: ShownCourse) => void = () => undefined,
  ) {
    whenUserChanges(() => this.loadData());
    const isUnpaid = (course = this.record()) => !!course && isForSale(course);
    whenPaidElsewhere(isUnpaid, () => this.loadData());
    whenOnline(() => this.isLost && this.loadData());
  }

  /** An answer that a later request has overtaken may be from before a purchase: it is dropped. */
  loadData(): void {
    const known = this.record() ?? this.courses.find(this.id());
    if (known && !this.record()) this.show(known);
    if (!known) this.state.set('loading');
    this.loading?.unsubscribe();
    this.isLost = false;
    const request = this.http.post('?route=live/course/details', { id: this.id() });
    this.loading = request.pipe(upToDate()).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) this.show(this.courses.takeOne(data), true);
        else if (!this.record()) this.state.set('empty');
      },
      error: () => {
        this.isLost = true;
        if (!this.record()) this.state.set('failed');
      },
    });
  }

  private show(course: ShownCourse, isNew = false): void {
    this.record.set(course);
    this.state.set('shown');
    this.shown(course);
    if (isNew && course.teacher_uid) this.loadPositions(course.teacher_uid);
  }

  private loadPositions(uid: string): void {
    this.http.post('?route=trade/account/ex_open_order', { uid }).subscribe({
      next: ({ errcode, data }) => errcode === '0' && data && this.holdData.set(data),
      error: () => undefined,
    });
  }
}
