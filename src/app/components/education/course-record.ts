import { computed, effect, inject, signal, untracked } from '@angular/core';
import type { CourseChapter } from '../../../../contract/edu/course';
import { expiredLogin } from '../../service/api.interceptor';
import { HttpService } from '../../service/http.service';
import { watch } from '../../service/shared-records';
import { whenPaidElsewhere } from '../../service/purse-changes';
import { whenUserChanges } from '../../service/user-changes';
import { whenOnline } from '../../utils/coming-back';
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
  private readonly record = signal<ShownCourse | undefined>(undefined);

  readonly item = watch(this.record);
  readonly chapters = signal<readonly CourseChapter[]>([]);
  readonly state = signal<'loading' | 'shown' | 'empty' | 'failed'>('loading');
  readonly chapterState = signal<'loading' | 'shown' | 'failed'>('loading');
  private readonly isBought = computed(() => this.item()?.is_buy === '1');

  constructor(
    readonly id: string,
    private readonly heard: { refused?: () => void; chapters?: (chapters: readonly CourseChapter[]) => void } = {},
  ) {
    const known = this.courses.find(id);
    if (known) this.show(known);
    whenUserChanges(() => this.load());
    whenOnline(() => {
      if (this.state() === 'failed') this.loadData();
      if (this.chapterState() === 'failed') this.loadChapterData();
    });
    whenPaidElsewhere(
      () => !!this.item() && !this.canReadCourse(),
      () => this.loadData(),
    );
    let wasBought = this.isBought();
    effect(() => {
      const isNews = this.isBought() && !wasBought;
      wasBought = this.isBought();
      if (isNews && this.chapters().length) untracked(() => this.loadChapterData());
    });
  }

  load(): void {
    this.loadData();
    this.loadChapterData();
  }

  loadData(): void {
    if (!this.id) return this.state.set('empty');
    if (!this.record()) this.state.set('loading');
    const request = this.http.post('?route=edu/course/info', { id: this.id });
    request.pipe(upToDate()).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) return this.show(this.courses.takeOne(data));
        // After a new login it's asked for again.
        const isRefused = errcode !== expiredLogin;
        if (!this.record()) this.state.set(isRefused ? 'empty' : 'failed');
        if (isRefused) this.heard.refused?.();
      },
      error: () => this.record() || this.state.set('failed'),
    });
  }

  loadChapterData(): void {
    if (!this.id) return;
    this.http.post('?route=edu/course_chapter/search_by_course_id', { course_id: this.id }).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0' && data) {
          this.chapters.set(data);
          this.heard.chapters?.(data);
        }
        this.chapterState.set('shown');
      },
      error: () => this.chapters().length || this.chapterState.set('failed'),
    });
  }

  canReadCourse(chapter?: CourseChapter): boolean {
    const course = this.item();
    return !!course && canReadCourse(course, chapter, this.userinfo());
  }

  private show(course: ShownCourse): void {
    this.record.set(course);
    this.state.set('shown');
  }
}
