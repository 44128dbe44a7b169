/*
 * Fetches the daily equity of one account in one contest and draws it as a single line. The
 * request goes out when the component starts; labels and values are then derived from the same
 * rows, so they match by index. Without rows there is no chart, but the host keeps its height of
 * 210px, so the card doesn't jump when the answer comes.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { SingleRecord } from '../../utils/single-record';
import { ChartComponent, type ChartLine } from '../charts/chart.component';

/** What an account held on each day of a contest. Its labels are white, for the dark card it stands on. */
@Component({
  selector: 'app-line-chart',
  imports: [ChartComponent, TranslatePipe],
  template: `
    @if (points().length) {
      <app-chart [title]="'tradeMatch.text.equity' | translate" isClose [labels]="labels()" [lines]="lines()" />
    }
  `,
  styles: `
    :host {
      display: block;
      height: 210px;
    }
    app-chart {
      height: 100%;
      --vt-font-color-050: var(--vt-on-picture);
      --vt-chart-grid: var(--vt-veil-light);
    }
  `,
})
export class LineChartComponent implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly uid = input.required<string>();
  readonly code = input.required<string>();

  /**
   * The inputs are read inside the callback, as a required input throws when it is read before it
   * has been set.
   */
  private readonly record = new SingleRecord(() =>
    this.http.post('?route=cms/plan_join/user_equity', { uid: this.uid(), proposal_code: this.code() }),
  );
  protected readonly points = computed(() => this.record.record() ?? []);
  protected readonly labels = computed(() => this.points().map(({ record_date }) => record_date));
  protected readonly lines = computed((): ChartLine[] => {
    // Figures that come as text become numbers for the chart.
    const values = this.points().map(({ orderby_equity }) => Number(orderby_equity));
    return [
      {
        label: this.common.getLangByPath('tradeMatch.text.equity'),
        colour: '--vt-equity',
        area: '--vt-equity-area',
        values,
      },
    ];
  });

  /**
   * The earliest hook in which both required inputs are set; the constructor would be too soon.
   */
  ngOnInit(): void {
    this.record.load();
  }
}
