import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CoursePriceComponent } from '../../../components/education/course-price.component';
import { isVideoCourse } from '../../../components/education/course-rules';
import { Courses, type ShownCourse } from '../../../components/education/courses';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { watch } from '../../../service/shared-records';

/** A course that the reader keeps, and since when. Its star drops it, and keeps it again. */
@Component({
  selector: 'app-collected-course',
  imports: [CalmSrcDirective, CountedPipe, CoursePriceComponent, DateFormatPipe, IconDirective, TranslatePipe],
  template: `
    @let course = item();
    <button type="button" class="media" (click)="courses.gotoDetail(data())">
      @if (course.cover) {
        <span class="pic">
          <img alt="" decoding="async" [calmSrc]="course.cover" />
          @if (course.branding) {
            <span class="on-pic">{{ course.branding }}</span>
          }
        </span>
      }
      <span class="lines">
        <b class="cut-2">{{ course.title }}</b>
        <span class="when num">
          <span>{{ (isVideoCourse(course) ? 'ucenter.label.video' : 'ucenter.label.imgText') | translate }}</span>
          <span>{{ 'education.text.savedOn' | translate }}{{ course.collect_time | dateFormat: 'yyyy-MM-dd' }}</span>
        </span>
        <span class="low num">
          <app-course-price [course]="course" />
          <span>{{ course.pv | counted: ('education.text.study' | translate) }}</span>
        </span>
      </span>
    </button>
    @let isOn = course.is_collected === '1';
    <button
      type="button"
      class="tap"
      [class.accent]="isOn"
      [attr.aria-label]="'education.text.collection' | translate"
      [attr.aria-pressed]="isOn"
      (click)="courses.collect(course.id, !isOn)"
    >
      <svg icon="star" class="i-20" [class.fill]="isOn"></svg>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      padding: 0 4px 0 var(--vt-edge);
    }
    .media {
      flex: 1;
      min-width: 0;
      border: 0;
      text-align: start;
    }
    .tap {
      flex: none;
    }
    .pic {
      flex: none;
      width: 120px;
      height: 80px;
    }
    .when,
    .low {
      display: flex;
      flex-wrap: wrap;
      gap: 0 8px;
    }
    .on-pic {
      left: 4px;
      top: 4px;
    }
  `,
})
export class CollectedCourseComponent {
  protected readonly courses = inject(Courses);
  readonly data = input.required<ShownCourse>();
  protected readonly item = watch(this.data);
  protected readonly isVideoCourse = isVideoCourse;
}
