import { Component, computed, inject, input } from '@angular/core';
import { CommonService } from '../../../service/common.service';
import { shownLanguage } from '../../../utils/shown-language';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';
import { RangedTrendComponent } from '../parts/ranged-trend.component';
import { removeYear } from '../parts/words';
import { profitTypes } from './profit-types';

/** What a kind of content has earned on each of the last days. */
@Component({
  selector: 'app-profit-chart',
  imports: [RangedTrendComponent],
  template: '<app-ranged-trend [figures]="figures" [labels]="labels()" [lines]="lines()" />',
})
export class ProfitChartComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** As `profitType`. */
  readonly type = input.required<string>();

  /** A day has all kinds: another one is drawn at once, and renewed, as the sums above it are. */
  protected readonly figures = new RangedFigures((time_type) => {
    this.type();
    return this.http.post('?route=members/profit_count/profit_count_list', { page: 1, pageSize: 200, time_type });
  });
  private readonly oldestFirst = computed(() => this.figures.data()?.toReversed() ?? []);
  protected readonly labels = computed(() => this.oldestFirst().map(({ timeb }) => removeYear(timeb)));
  protected readonly lines = computed(() => {
    shownLanguage();
    const { label, column } = profitTypes.find(({ profitType }) => profitType === this.type()) ?? profitTypes[0]!;
    const values = this.oldestFirst().map((day) => Number(day[column]));
    return [{ label: this.common.getLangByPath(label), colour: '--vt-chart-line', values }];
  });
}
