/*
 * Draws the income of a trader's followers as a single line. The request asks for sums by day, and
 * Figures keeps the rows and the loading state for the chart. Since the request reads `uid`,
 * another trader brings new figures.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { SignalProfitPoint } from '../../../../../contract/trade/statistics';
import { TrendComponent } from '../../../components/charts/trend.component';
import { HttpService } from '../../../service/http.service';
import { Figures } from './figures';
import { followersLine, lastWeek, shortDay } from './periods';

/** What a trader's signals have brought those who copy him, on each of the last days. */
@Component({
  selector: 'app-subscribe-total-chart',
  imports: [TranslatePipe, TrendComponent],
  template: `
    @let title = 'ucenter.label.followerIncome' | translate;
    <app-trend
      isClose
      [title]="title"
      [labels]="labels()"
      [lines]="[followersLine(title, values())]"
      [state]="figures.state()"
      (retry)="figures.retry()"
    />
  `,
})
export class SubscribeTotalChartComponent {
  private readonly http = inject(HttpService);
  readonly uid = input.required<string>();
  /**
   * The spread keeps the other fields of the answer, and only `data` is replaced by the list
   * inside it. Where there is no list, null stands for it and the chart has no rows.
   */
  protected readonly figures = new Figures<SignalProfitPoint>(() =>
    this.http
      .post('?route=trade/statistics/signal_profit', {
        signal_uid: this.uid(),
        time_limit: lastWeek(),
        time_type: 'day',
      })
      .pipe(map((answer) => ({ ...answer, data: answer.data?.data_list ?? null }))),
  );
  protected readonly labels = computed(() => this.figures.rows().map(({ begin }) => shortDay(begin)));
  /**
   * Made numbers for the chart, in the same order as the labels.
   */
  protected readonly values = computed(() => this.figures.rows().map(({ sum }) => Number(sum)));
  protected readonly followersLine = followersLine;
}
