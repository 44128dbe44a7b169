/*
 * Shows a course as one wide button with its picture, title, summary, price, kind and number of
 * students. The parent hands in the course as `data`; the template draws from `item`, which
 * `watch` derives from it, and a tap passes `data` to the shared `Courses` service, which opens
 * the detail.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CountedPipe } from '../../pipes/counted.pipe';
import { watch } from '../../service/shared-records';
import { CalmSrcDirective } from '../common/calm-src/calm-src.directive';
import { CoursePriceComponent } from './course-price.component';
import { isVideoCourse } from './course-rules';
import { Courses, type ShownCourse } from './courses';

/** A course in a list; a tap opens it. Without a picture its words take the whole width. */
@Component({
  selector: 'app-course-card',
  imports: [CalmSrcDirective, CountedPipe, CoursePriceComponent, TranslatePipe],
  template: `
    @let course = item();
    <button type="button" class="media" (click)="courses.gotoDetail(data())">
      @if (picture(); as address) {
        <img alt="" decoding="async" [calmSrc]="address" />
      }
      <span class="lines">
        <b class="cut-2">{{ course.title }}</b>
        <span class="when cut">{{ course.summary }}</span>
        <span class="low">
          <app-course-price [course]="course" />
          <span class="tag">{{
            (isVideoCourse(course) ? 'education.text.video' : 'education.text.img-text') | translate
          }}</span>
          <span class="num">{{ course.pv | counted: ('education.text.study' | translate) }}</span>
        </span>
      </span>
    </button>
  `,
  styles: `
    .media {
      width: 100%;
      border: 0;
      text-align: start;
    }
    .lines {
      min-height: 80px;
    }
    /* In a narrow card the number of students has a line of its own: cut it would be another number. */
    .low {
      flex-wrap: wrap;
      row-gap: 0;
      padding-top: 4px;
    }
    .tag {
      top: 0;
    }
  `,
})
export class CourseCardComponent {
  protected readonly courses = inject(Courses);
  readonly data = input.required<ShownCourse>();
  /**
   * Whatever is displayed should be read from here and not from `data`, so that picture and words
   * come from the same record.
   */
  protected readonly item = watch(this.data);
  /**
   * An empty `cover` falls through to `vertical_image` because of `||`. When both are empty the
   * result is falsy, and the template leaves the image out altogether.
   */
  protected readonly picture = computed(() => this.item().cover || this.item().vertical_image);
  /**
   * Held as a member for the template, which picks the label of the tag by it: video or text with
   * pictures.
   */
  protected readonly isVideoCourse = isVideoCourse;
}
