/*
 * Draws one line for a trader, either the number of his followers or what they have earned.
 * `isIncome` chooses both the title and the request, and the two requests turn their differently
 * named fields into the same points, so labels and values need no distinction. Figures sends the
 * request and keeps its state; as the request reads `uid` and `isIncome`, a change of either asks
 * anew.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import { TrendComponent } from '../../../components/charts/trend.component';
import { HttpService } from '../../../service/http.service';
import { only } from '../../../utils/only';
import { Figures } from './figures';
import { lastDays, shortDay } from './periods';

/**
 * What both answers are brought to: `time` and `total` from one, `begin` and `sum` from the other.
 */
interface Point {
  day: string;
  value: number;
}

/** Something about those who copy a trader, on each of the last days. */
@Component({
  selector: 'app-followers-chart',
  imports: [TranslatePipe, TrendComponent],
  template: `
    <app-trend
      isClose
      isSmooth
      [title]="title() | translate"
      [labels]="labels()"
      [lines]="[
        {
          label: title() | translate,
          colour: '--vt-followers',
          area: '--vt-followers-area',
          values: values(),
        },
      ]"
      [state]="figures.state()"
      (retry)="figures.retry()"
    />
  `,
})
export class FollowersChartComponent {
  private readonly http = inject(HttpService);
  /** The trader's. */
  readonly uid = input.required<string>();
  readonly isIncome = input.required<boolean>();

  protected readonly title = computed(() =>
    this.isIncome() ? 'ucenter.label.followerIncome' : 'ucenter.label.numberOfSubscribers',
  );
  /**
   * The choice is made inside the request, so only the one that is needed is sent.
   */
  protected readonly figures = new Figures<Point>(() => (this.isIncome() ? this.income() : this.subscribers()));
  /**
   * Keeps month and day: "2026-12-31" becomes "12-31".
   */
  protected readonly labels = computed(() => this.figures.rows().map(({ day }) => shortDay(day)));
  protected readonly values = computed(() => this.figures.rows().map(({ value }) => value));

  private subscribers(): Observable<ApiResponse<Point[]>> {
    return this.http
      .post('?route=trade/statistics/signal_follow_total', this.query())
      .pipe(only(({ data_list }) => data_list.map(({ time, total }) => ({ day: time, value: Number(total) }))));
  }

  /**
   * Needs `time_type` besides the common query, which the subscribers' request does without.
   */
  private income(): Observable<ApiResponse<Point[]>> {
    return this.http
      .post('?route=trade/statistics/signal_profit', { ...this.query(), time_type: 'day' })
      .pipe(only(({ data_list }) => data_list.map(({ begin, sum }) => ({ day: begin, value: Number(sum) }))));
  }

  private query() {
    const { time_from, time_to } = lastDays(7);
    // Both ends are dates, seven days apart: on 2026-03-10 the text is "2026-03-03 - 2026-03-10".
    return { signal_uid: this.uid(), time_limit: `${time_from} - ${time_to}` };
  }
}
