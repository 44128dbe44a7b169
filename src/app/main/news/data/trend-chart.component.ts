import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CalendarDataItem } from '../../../../../contract/news/calendar';
import { ChartComponent, type ChartLine } from '../../../components/charts/chart.component';
import { dayOf, numberOf } from '../../../components/news/figures';
import { splitDate } from '../../../components/news/split-date';
import { CommonService } from '../../../service/common.service';

const series = [
  { label: 'news.label.announced_value', member: 'ACTUAL_PRICE', colour: '#008CF6' },
  { label: 'news.label.predictive_value', member: 'SURVEY_PRICE', colour: '#FA9D3B' },
] as const;

/** The releases of an indicator as two lines, in the order in which they come. What isn't known leaves a gap. */
@Component({
  selector: 'app-trend-chart',
  imports: [ChartComponent, TranslatePipe],
  template: `
    <app-chart [title]="'news.title.trend_chart' | translate" [labels]="labels()" [dates]="dates()" [lines]="lines()" />
    <p>
      @for (line of series; track line.label) {
        <span><i [style.background]="line.colour"></i>{{ line.label | translate }}</span>
      }
    </p>
  `,
  styles: `
    app-chart {
      height: 240px;
    }
    p {
      display: flex;
      justify-content: center;
      gap: 24px;
      margin-top: 12px;
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-070);
    }
    i {
      display: inline-block;
      width: 12px;
      height: 4px;
      margin-right: 6px;
      border-radius: 2px;
      vertical-align: middle;
    }
  `,
})
export class TrendChartComponent {
  private readonly common = inject(CommonService);
  readonly releases = input.required<readonly CalendarDataItem[]>();
  protected readonly series = series;

  protected readonly labels = computed(() => this.releases().map(({ PUBLISH_TIME }) => dayOf(PUBLISH_TIME)));
  protected readonly dates = computed(() => this.releases().map(({ PUBLISH_TIME }) => splitDate(PUBLISH_TIME)));
  protected readonly lines = computed(() =>
    series.map(({ label, member, colour }): ChartLine => ({
      label: this.common.getLangByPath(label),
      colour,
      values: this.releases().map((release) => numberOf(release[member])),
      // The value as it was sent, with its unit.
      said: this.releases().map((release) => release[member] || '--'),
    })),
  );
}
