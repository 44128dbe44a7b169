import { afterNextRender, Component, DestroyRef, type ElementRef, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  CategoryScale,
  Chart,
  type ChartDataset,
  type ChartOptions,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';
import type { CalendarDataItem } from '../../../../../contract/news/calendar';
import { dayOf, numberOf } from '../../../components/news/figures';
import { CommonService } from '../../../service/common.service';

Chart.register(CategoryScale, LinearScale, LineController, LineElement, PointElement, Tooltip);

const series = [
  { label: 'news.label.announced_value', member: 'ACTUAL_PRICE', colour: '#008CF6' },
  { label: 'news.label.predictive_value', member: 'SURVEY_PRICE', colour: '#FA9D3B' },
] as const;

/** The releases of an indicator as two lines, in the order in which they come. What isn't known leaves a gap. */
@Component({
  selector: 'app-trend-chart',
  imports: [TranslatePipe],
  template: `
    <div><canvas #canvas role="img" [attr.aria-label]="'news.title.trend_chart' | translate"></canvas></div>
    <p>
      @for (line of series; track line.label) {
        <span><i [style.background]="line.colour"></i>{{ line.label | translate }}</span>
      }
    </p>
  `,
  styles: `
    div {
      position: relative;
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
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  readonly releases = input.required<readonly CalendarDataItem[]>();
  protected readonly series = series;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const chart = this.draw(this.canvas().nativeElement);
      destroyRef.onDestroy(() => chart.destroy());
    });
  }

  private draw(canvas: HTMLCanvasElement): Chart {
    const releases = this.releases();
    const datasets = series.map(({ label, member, colour }): ChartDataset<'line'> => ({
      label: this.common.getLangByPath(label),
      data: releases.map((release) => numberOf(release[member])),
      borderColor: colour,
      backgroundColor: colour,
      borderWidth: 2,
      pointRadius: 2,
    }));
    const labels = releases.map(({ PUBLISH_TIME }) => dayOf(PUBLISH_TIME));
    return new Chart(canvas, { type: 'line', data: { labels, datasets }, options: optionsFor(canvas, releases) });
  }
}

function optionsFor(canvas: HTMLCanvasElement, releases: readonly CalendarDataItem[]): ChartOptions<'line'> {
  const color = getComputedStyle(canvas).getPropertyValue('--vt-font-color-050');
  const axis = { border: { display: true, color, dash: [4, 4] }, ticks: { color, font: { size: 10 } } };
  return {
    animation: false,
    maintainAspectRatio: false,
    interaction: { mode: 'index', intersect: false },
    scales: {
      x: { ...axis, grid: { display: false }, ticks: { ...axis.ticks, maxRotation: 0, autoSkipPadding: 16 } },
      y: { ...axis, grid: { color: 'rgba(255, 255, 255, 0.2)' } },
    },
    plugins: {
      tooltip: {
        callbacks: {
          // The value as it was sent, with its unit.
          label: ({ dataset, datasetIndex, dataIndex }) =>
            `${dataset.label}: ${releases[dataIndex]?.[(series[datasetIndex] ?? series[0]).member] || '--'}`,
        },
      },
    },
  };
}
