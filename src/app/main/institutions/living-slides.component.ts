import { Component, input, type OnInit, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoopSliderComponent } from '../../components/home/loop-slider/loop-slider.component';
import type { ShownCourse } from '../../components/live/live-courses';
import { RowOfDirective } from '../../components/long-list/row-of.directive';
import type { PagedList } from '../../utils/paged-list';

/** The courses that run, large and side by side. Asked for when they are first shown. */
@Component({
  selector: 'app-living-slides',
  imports: [LoopSliderComponent, RowOfDirective, TranslatePipe],
  template: `
    @if (list().items(); as courses) {
      @if (courses.length) {
        <app-loop-slider
          [class.several]="courses.length > 1"
          [items]="courses"
          [perView]="courses.length > 1 ? 1.06 : 1"
        >
          <ng-template [rowOf]="courses" let-course>
            <button type="button" class="slide" (click)="opened.emit(course)">
              <img alt="" decoding="async" [src]="course.image" />
              <span class="on-pic">
                <span class="on-air"><i></i><i></i><i></i></span>{{ 'education.text.live' | translate }}
              </span>
              <span class="words"
                ><b class="cut-2">{{ course.title }}</b></span
              >
            </button>
          </ng-template>
        </app-loop-slider>
      }
    }
  `,
  styles: `
    app-loop-slider {
      padding: 12px var(--vt-edge);
    }
    /* The next one looks in from the edge of the screen. */
    .several {
      padding-right: 0;
    }
    .slide {
      display: block;
      width: 100%;
      text-align: start;
    }
  `,
})
export class LivingSlidesComponent implements OnInit {
  readonly list = input.required<PagedList<ShownCourse>>();
  readonly opened = output<ShownCourse>();

  ngOnInit(): void {
    if (this.list().state() === 'waiting') this.list().start();
  }
}
