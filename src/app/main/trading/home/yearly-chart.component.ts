import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AccountFigure } from '../../../../../contract/trade/account_analysis';
import { TrendComponent } from '../../../components/charts/trend.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Figures } from './figures';
import { lastYears, shortDay, shortMonth } from './periods';
import { only } from '../../../utils/only';

const charts = {
  growth: {
    title: 'ucenter.label.growth',
    latest: 'ucenter.label.past60d',
    unit: 'ucenter.label.dollars',
    kind: 'line',
    short: shortDay,
  },
  monthly_performance: {
    title: 'ucenter.label.monthly_performance',
    latest: 'ucenter.label.past12m',
    unit: 'ucenter.label.dollars',
    kind: 'bar',
    short: shortMonth,
  },
  open_time: {
    title: 'ucenter.label.open_time',
    latest: 'ucenter.label.past12m',
    unit: 'ucenter.label.orders',
    kind: 'bar',
    short: (hour: string) => hour,
  },
} as const;

/** A figure of an account of late, or in one of the last years. */
@Component({
  selector: 'app-yearly-chart',
  imports: [TranslatePipe, TrendComponent],
  template: `
    <app-trend
      [kind]="chart().kind"
      [isClose]="of() === 'growth'"
      [title]="chart().title | translate"
      [ranges]="[chart().latest | translate, ...years]"
      [(selected)]="period"
      [labels]="labels()"
      [lines]="lines()"
      [state]="figures.state()"
      [msg]="'ucenter.label.chartEmpty' | translate"
      (retry)="figures.retry()"
    />
  `,
})
export class YearlyChartComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** Of the account. */
  readonly id = input.required<string>();
  readonly of = input.required<keyof typeof charts>();

  protected readonly chart = computed(() => charts[this.of()]);
  protected readonly years = lastYears();
  protected readonly period = signal(1);
  protected readonly figures = new Figures<AccountFigure>(() => {
    const query = { account_id: this.id(), time_value: ['', ...this.years][this.period() - 1] ?? '' };
    return this.http.post(`?route=trade/account_analysis/${this.of()}`, query).pipe(only(({ list }) => list));
  });
  protected readonly labels = computed(() => this.figures.rows().map(({ time }) => this.chart().short(time)));
  protected readonly lines = computed(() => {
    const values = this.figures.rows().map(({ value }) => value);
    const label = this.common.getLangByPath(this.chart().unit);
    const colours = values.map((value) => (value < 0 ? '--vt-bar-loss' : '--vt-bar-win'));
    return [{ label, colour: '--vt-chart-line', values, ...(this.of() === 'monthly_performance' && { colours }) }];
  });
}
