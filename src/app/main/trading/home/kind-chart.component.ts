/*
 * Sets what an account has bought of each product beside what it has sold, for one of three years.
 * The choice in the chart is bound to `year`, which the request reads together with `id`, so
 * changing either loads new figures. Labels and both sets of bars come from the same rows in the
 * same order, which keeps each bar with its product.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountSymbolStat } from '../../../../../contract/trade/account_analysis';
import { TrendComponent } from '../../../components/charts/trend.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Figures } from './figures';
import { lastYears } from './periods';
import { only } from '../../../utils/only';

/** How many lots of each product an account has bought and sold in a year. */
@Component({
  selector: 'app-kind-chart',
  imports: [TranslatePipe, TrendComponent],
  template: `
    <app-trend
      kind="bar"
      [title]="'ucenter.label.all_kinds_of_analysis' | translate"
      [ranges]="years"
      [(selected)]="year"
      [labels]="labels()"
      [lines]="lines()"
      [state]="figures.state()"
      [msg]="'ucenter.label.chartEmpty' | translate"
      (retry)="figures.retry()"
    />
  `,
})
export class KindChartComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly id = input.required<string>();
  /**
   * Newest first, and worked out once when the chart is created: in 2026 it holds "2026", "2025"
   * and "2024".
   */
  protected readonly years = lastYears();
  /**
   * Counts from 1, so the chart opens with the current year.
   */
  protected readonly year = signal(1);
  protected readonly figures = new Figures<AccountSymbolStat>(() => {
    // Takes one off to get the index: in 2026 a selection of 2 reads years[1], which is "2025".
    const query = { account_id: this.id(), time_type: 'year', time_value: this.years[this.year() - 1] ?? '' };
    return this.http.post('?route=trade/account_analysis/symbol', query).pipe(only(({ list }) => list));
  });
  protected readonly labels = computed(() => this.figures.rows().map(({ symbol }) => symbol));
  protected readonly lines = computed(() => {
    const rows = this.figures.rows();
    const name = (key: string) => this.common.getLangByPath(key);
    return [
      { label: name('ucenter.label.goingLong'), colour: '--vt-bar-win', values: rows.map(({ buy }) => buy) },
      { label: name('ucenter.label.goingShort'), colour: '--vt-bar-loss', values: rows.map(({ sell }) => sell) },
    ];
  });
}
