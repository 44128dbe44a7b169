/*
 * Draws the star from the course's record and only reports a tap; the parent has to do the
 * collecting.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import type { ShownCourse } from './courses';

/** Whether the reader keeps a course; in the foot of its pages. */
@Component({
  selector: 'app-course-star',
  imports: [IconDirective, TranslatePipe],
  template: `
    <button type="button" class="tap" [class.accent]="isOn()" [attr.aria-pressed]="isOn()" (click)="tapped.emit()">
      <svg icon="star" class="i-20" [class.fill]="isOn()"></svg>{{ 'education.text.collection' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class CourseStarComponent {
  readonly course = input.required<ShownCourse>();
  readonly tapped = output<void>();
  /**
   * `is_collected` is a plain property that signals can't follow. Reading `revision()` first ties
   * the result to changes of the record; without it the star would keep its old state.
   */
  protected readonly isOn = computed(() => (this.course().revision(), this.course().is_collected === '1'));
}
