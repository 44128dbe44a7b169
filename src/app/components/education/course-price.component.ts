import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../common/icon/icon.directive';
import { isFree } from './course-rules';

/** What a course costs: `<app-course-price [course]="course" />`. */
@Component({
  selector: 'app-course-price',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (isFree(course())) {
      {{ 'education.text.free' | translate }}
    } @else {
      <span class="gold-price"
        ><svg icon="coin" class="i-12"></svg>{{ course().price }}{{ 'education.text.currency' | translate }}</span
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
  readonly course = input.required<{ price?: string }>();
  protected readonly isFree = isFree;
}
