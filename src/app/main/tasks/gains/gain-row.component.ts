import { Component, input } from '@angular/core';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';

/** Points or experience that came or went. */
export interface Gain {
  name: string;
  prize_total: string;
  addtime: string;
}

@Component({
  selector: 'app-gain-row',
  imports: [DateFormatPipe, GroupedPipe],
  template: `
    <span class="grow">
      {{ gain().name }}
      <small>{{ gain().addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</small>
    </span>
    <b>{{ +gain().prize_total > 0 ? '+' : '' }}{{ gain().prize_total | grouped }}</b>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 60px;
      padding: 8px var(--vt-edge);
    }
    small {
      display: block;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
    }
    small,
    b {
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class GainRowComponent {
  readonly gain = input.required<Gain>();
}
