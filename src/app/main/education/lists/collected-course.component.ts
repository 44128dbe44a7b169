import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CalmSrcDirective } from '../../../components/common/calm-src/calm-src.directive';
import { CoursePriceComponent } from '../../../components/education/course-price.component';
import { isVideoCourse } from '../../../components/education/course-rules';
import { Courses, type ShownCourse } from '../../../components/education/courses';
import { CountedPipe } from '../../../pipes/counted.pipe';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { watch } from '../../../service/shared-records';

/** A course that the reader keeps, since when, and the way to drop it. */
@Component({
  selector: 'app-collected-course',
  imports: [CalmSrcDirective, CountedPipe, CoursePriceComponent, DateFormatPipe, TranslatePipe],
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
        <span class="when num"
          >{{ (isVideoCourse(course) ? 'ucenter.label.video' : 'ucenter.label.imgText') | translate }}
          <span class="since"
            >{{ 'education.text.savedOn' | translate }}{{ course.collect_time | dateFormat: 'yyyy-MM-dd' }}</span
          ></span
        >
        <span class="low num">
          <app-course-price [course]="course" />
          <span>{{ course.pv | counted: ('education.text.study' | translate) }}</span>
        </span>
      </span>
    </button>
    <button type="button" class="btn mini plain" (click)="dropped.emit()">
      {{ 'community.text.cancelCollection' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--vt-edge) 12px;
      text-align: end;
    }
    .media {
      width: 100%;
      border: 0;
      padding-bottom: 4px;
      text-align: start;
    }
    .pic {
      flex: none;
      width: 120px;
      height: 80px;
    }
    .since {
      white-space: nowrap;
    }
    .low {
      flex-wrap: wrap;
      row-gap: 0;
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
  readonly dropped = output<void>();
  protected readonly item = watch(this.data);
  protected readonly isVideoCourse = isVideoCourse;
}
