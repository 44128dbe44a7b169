/*
 * Joins two requests, one for the course and one for its chapters, and tells its owner through
 * `heard` what came of them. The course goes through `Courses`, so `item` is the record that lists
 * and cards share. A purchase, wherever it was made, shows up as `is_buy` on that record, and an
 * effect then loads the chapters anew. It must be made in an injection context, as it uses
 * `inject` and `effect`.
 */
import { computed, effect, inject, untracked } from '@angular/core';
import { map, type Observable, of, tap } from 'rxjs';
import type { ApiResponse } from '../../../../contract/define';
import type { CourseChapter } from '../../../../contract/edu/course';
import { HttpService } from '../../service/http.service';
import { watch } from '../../service/shared-records';
import { whenPaidElsewhere } from '../../service/purse-changes';
import { whenUserChanges } from '../../service/user-changes';
import { expiredLogin } from '../../utils/error-codes';
import { SingleRecord } from '../../utils/single-record';
import { stored } from '../../utils/stored';
import { upToDate } from '../../utils/up-to-date';
import { canReadCourse } from './course-rules';
import { Courses, type ShownCourse } from './courses';

/**
 * One course and its chapters, for its home and the pages on which it's studied. It begins with what a card has shown. The
 * server tells only buyers where the films are, so the chapters are asked for again after a purchase and a login.
 */
export class CourseRecord {
  private readonly courses = inject(Courses);
  private readonly http = inject(HttpService);
  private readonly userinfo = stored('userinfo');
  readonly found = new SingleRecord(() => this.ask());
  readonly parts = new SingleRecord(() =>
    this.http
      .post('?route=edu/course_chapter/search_by_course_id', { course_id: this.id })
      .pipe(tap(({ errcode, data }) => errcode === '0' && data && this.heard.chapters?.(data))),
  );

  readonly item = watch(this.found.record);
  readonly chapters = computed(() => this.parts.record() ?? []);
  private readonly isBought = computed(() => this.item()?.is_buy === '1');

  constructor(
    readonly id: string,
    private readonly heard: { refused?: () => void; chapters?: (chapters: readonly CourseChapter[]) => void } = {},
  ) {
    // Whatever is known already can be shown before the first answer; for an unknown id there is
    // nothing yet.
    this.found.record.set(this.courses.find(id));
    whenUserChanges(() => this.load());
    // Asks only while a course is there that its reader can't open. The course alone is enough:
    // once `is_buy` turns to '1', the effect below fetches the chapters.
    whenPaidElsewhere(
      () => !!this.item() && !this.canReadCourse(),
      () => this.loadData(),
    );
    // Begins with the present state, so a course known as bought from the start isn't taken for a
    // new purchase.
    let wasBought = this.isBought();
    effect(() => {
      const isNews = this.isBought() && !wasBought;
      wasBought = this.isBought();
      // Chapters that were never loaded aren't fetched here. `untracked` keeps signals that are
      // read while loading from starting this effect again.
      if (isNews && this.chapters().length) untracked(() => this.loadChapterData());
    });
  }

  load(): void {
    this.loadData();
    this.loadChapterData();
  }

  loadData(): void {
    this.found.load();
  }

  loadChapterData(): void {
    if (this.id) this.parts.load();
  }

  canReadCourse(chapter?: CourseChapter): boolean {
    const course = this.item();
    return !!course && canReadCourse(course, chapter, this.userinfo());
  }

  private ask(): Observable<ApiResponse<ShownCourse>> {
    // Without an id there's no request: the answer is a success without data, and `refused` isn't
    // called.
    if (!this.id) return of({ errcode: '0', msg: '', data: null });
    return this.http.post('?route=edu/course/info', { id: this.id }).pipe(
      upToDate(),
      map((answer) => {
        const { errcode, data } = answer;
        // A success without data counts as refused, too.
        const isThere = errcode === '0' && !!data;
        // After a new login it's asked for again.
        if (!isThere && errcode !== expiredLogin) this.heard.refused?.();
        return { ...answer, data: isThere ? this.courses.takeOne(data) : null };
      }),
    );
  }
}
