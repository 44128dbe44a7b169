/*
 * Draws a lesson as a large or a small card and opens its detail page on a tap. Both kinds show
 * the cover, and a video adds a play sign and its length. The large card also shows the number of
 * views, with '0' if there is none. Lessons come from two sources that keep the id in different
 * fields, which `id` evens out before the path is built.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CreatorCourse, WatchHistoryItem } from '../../../../contract/cms/creator_course';
import { CountedPipe } from '../../pipes/counted.pipe';
import { CommonService } from '../../service/common.service';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';
import { IconDirective } from '../common/icon/icon.directive';
import { formatVideoTime, isVideoCourse } from './course-rules';

/**
 * A lesson of the creators' classroom, in the classes `.twins` or, with `isSmall`, `.shelf`; a tap opens it. Its host
 * application is told the given title.
 *   <app-lesson-card [lesson]="lesson" />
 */
@Component({
  selector: 'app-lesson-card',
  imports: [CalmSrcDirective, CountedPipe, IconDirective, TranslatePipe],
  template: `
    @let item = lesson();
    <button type="button" [class.twin]="!isSmall()" (click)="gotoDetail()">
      <span class="pic">
        @if (item.cover) {
          <img alt="" decoding="async" [calmSrc]="item.cover" />
        }
        @if (isVideoCourse(item)) {
          <span class="play small-one"><svg icon="play" class="i-16 fill"></svg></span>
          <span class="on-pic right low">{{ formatVideoTime(item.duration) }}</span>
        }
      </span>
      <span class="words">
        <b [class.cut-2]="isSmall() || item.vertical_image">{{
          item.title || ('classroom.label.untitled' | translate)
        }}</b>
        @if (!isSmall()) {
          <span class="when num">{{ item.pv || '0' | counted: ('classroom.label.PersonTimeView' | translate) }}</span>
        }
      </span>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      min-width: 0;
    }
    button {
      width: 100%;
      text-align: start;
    }
    .pic {
      display: block;
    }
    .words {
      gap: 4px;
    }
    button:not(.twin) {
      width: 132px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
    }
    button:not(.twin) .pic {
      aspect-ratio: 16 / 10;
      margin-bottom: 4px;
      background: var(--vt-cover);
    }
    button:not(.twin) b {
      font-weight: var(--vt-weight);
    }
    .when {
      margin-top: auto;
    }
  `,
})
export class LessonCardComponent {
  private readonly common = inject(CommonService);
  readonly lesson = input.required<CreatorCourse | WatchHistoryItem>();
  /**
   * Small cards cut the title after two lines; large ones do so only if the lesson has a
   * `vertical_image`.
   */
  readonly isSmall = input(false, { transform: booleanAttribute });
  /**
   * Passed on as `name` when the page opens. The default is fixed text that doesn't go through the
   * translations.
   */
  readonly name = input('创作课程详情');
  /**
   * In an entry that has `course_id`, the lesson is found by that and not by the entry's own `id`:
   * `{ id: '7', course_id: '31' }` opens 31. The test asks whether the field exists, so an empty
   * `course_id` would be used as well.
   */
  private readonly id = computed(() => {
    const lesson = this.lesson();
    return 'course_id' in lesson ? lesson.course_id : lesson.id;
  });
  /**
   * For the template: a `duration` of 75 appears as "01:15", a missing one as "00:00".
   */
  protected readonly formatVideoTime = formatVideoTime;
  protected readonly isVideoCourse = isVideoCourse;

  protected gotoDetail(): void {
    this.common.gotoDetail(`creator/create-classroom/create-detail/${this.id()}`, null, { name: this.name() });
  }
}
