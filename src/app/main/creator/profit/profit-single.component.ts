import { Component, input } from '@angular/core';
import type { ProfitListItem } from '../../../../../contract/members/profit_count';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';

/** One earning: for what, from whom and when. */
@Component({
  selector: 'app-profit-single',
  imports: [DateFormatPipe, GroupedPipe],
  template: `
    <div class="move">
      <span class="cut-2">{{ data().title }}</span>
      <b class="plus">{{ data().value | grouped }}</b>
      <span class="small">
        @if (data().nickname) {
          {{ data().nickname }} ·
        }
        {{ data().addtime | dateFormat: 'yyyy-MM-dd hh:mm' }}
      </span>
    </div>
  `,
  styles: `
    .move {
      border: 0;
    }
    .cut-2 {
      overflow-wrap: anywhere;
    }
    b {
      color: var(--vt-coin);
    }
  `,
})
export class ProfitSingleComponent {
  readonly data = input.required<ProfitListItem>();
}
