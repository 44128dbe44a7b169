/*
 * Draws the number of a trader's followers as a single line. Figures sends the request and holds
 * the rows, from which labels and values are taken in the same order. A new `uid` loads the
 * figures again, because the request reads it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { SignalFollowPoint } from '../../../../../contract/trade/statistics';
import { TrendComponent } from '../../../components/charts/trend.component';
import { HttpService } from '../../../service/http.service';
import { Figures } from './figures';
import { followersLine, lastWeek, shortDay } from './periods';

/** How many people have copied a trader on each of the last days. */
@Component({
  selector: 'app-subscribe-chart',
  imports: [TranslatePipe, TrendComponent],
  template: `
    @let title = 'ucenter.label.numberOfSubscribers' | translate;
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
export class SubscribeChartComponent {
  private readonly http = inject(HttpService);
  readonly uid = input.required<string>();
  /**
   * Figures expects the rows directly in `data`, so the inner list is lifted out and the rest of
   * the answer is kept. A missing list becomes null, which Figures shows as no rows.
   */
  protected readonly figures = new Figures<SignalFollowPoint>(() =>
    this.http
      .post('?route=trade/statistics/signal_follow_total', { signal_uid: this.uid(), time_limit: lastWeek() })
      .pipe(map((answer) => ({ ...answer, data: answer.data?.data_list ?? null }))),
  );
  protected readonly labels = computed(() => this.figures.rows().map(({ time }) => shortDay(time)));
  protected readonly values = computed(() => this.figures.rows().map(({ total }) => Number(total)));
  /**
   * A template reaches only members of its class, so the imported function is made one.
   */
  protected readonly followersLine = followersLine;
}
