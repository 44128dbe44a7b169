import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../common/icon/icon.directive';
import type { Mark } from './words';

/** A badge before a title or a text, or somebody whom the text addresses. */
@Component({
  selector: 'app-mark',
  imports: [IconDirective, TranslatePipe],
  template: `
    @if (mark().look === 'tag gold') {
      <svg icon="coin" class="i-12"></svg>
    }
    {{ mark().label ?? '' | translate }}
    {{ mark().text }}
  `,
  host: { '[class]': 'mark().look' },
})
export class MarkComponent {
  readonly mark = input.required<Mark>();
}
