/*
 * Shows one of three things, tested in this order: bought, free, or the price with its coin. The
 * purchase comes first, so a buyer no longer sees an amount, and a price of "0.00" isn't free by
 * `isFree` and appears as a number.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Course } from '../../../../contract/edu/course';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { stored } from '../../utils/stored';
import { IconDirective } from '../common/icon/icon.directive';
import { isFree, isPaid } from './course-rules';

/** What a course costs, or that its reader has bought it: `<app-course-price [course]="course" />`. */
@Component({
  selector: 'app-course-price',
  imports: [GroupedPipe, IconDirective, TranslatePipe],
  template: `
    @if (isPaid(course(), userinfo())) {
      <span class="accent">{{ 'education.text.purchased' | translate }}</span>
    } @else if (isFree(course())) {
      {{ 'education.text.free' | translate }}
    } @else {
      <span class="gold-price"
        ><svg icon="coin" class="i-12"></svg>{{ course().price | grouped
        }}{{ 'education.text.currency' | translate }}</span
      >
    }
  `,
  styles: `
    :host {
      flex: none;
      white-space: nowrap;
    }
  `,
})
export class CoursePriceComponent {
  /**
   * Only what the two rules and the price need, so a caller may pass less than a whole course.
   */
  readonly course = input.required<Pick<Course, 'price' | 'is_pay' | 'is_buy' | 'uid'>>();
  protected readonly userinfo = stored('userinfo');
  protected readonly isFree = isFree;
  /**
   * Templates reach only members of their class, hence the imported rule as a field.
   */
  protected readonly isPaid = isPaid;
}
