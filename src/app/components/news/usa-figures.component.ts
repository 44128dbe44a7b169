import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CalendarDataItem } from '../../../../contract/news/calendar';
import { dayOf } from './figures';

/** The six figures of a release. What isn't known is a dash. */
@Component({
  selector: 'app-usa-figures',
  imports: [TranslatePipe],
  template: `
    @for (figure of figures(); track figure.label) {
      <span>
        <b [class.accent]="$index === 2">{{ figure.value || '--' }}</b>
        {{ figure.label | translate }}
      </span>
    }
  `,
  styles: 'b { overflow-wrap: anywhere; }',
  host: { class: 'values' },
})
export class UsaFiguresComponent {
  readonly data = input.required<Partial<CalendarDataItem>>();
  protected readonly figures = computed(() => {
    const data = this.data();
    return [
      { label: 'news.label.previous_value', value: data.PREVIOUS_PRICE },
      { label: 'news.label.predictive_value', value: data.SURVEY_PRICE },
      { label: 'news.label.announced_value', value: data.ACTUAL_PRICE },
      { label: 'news.label.corrected_value', value: data.REVISED_PRICE },
      { label: 'news.label.release_time', value: dayOf(data.PUBLISH_TIME) },
      { label: 'news.label.next_announcement', value: dayOf(data.NEXT_PUBLISH_TIME) },
    ];
  });
}
