import { afterRenderEffect, Component, DestroyRef, type ElementRef, inject, input, viewChild } from '@angular/core';
import {
  CategoryScale,
  Chart,
  type ChartConfiguration,
  Filler,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';
import { stored } from '../../utils/stored';

Chart.register(CategoryScale, Filler, LinearScale, LineController, LineElement, PointElement, Tooltip);

export interface ChartLine {
  label: string;
  /** One of the look, such as "--vt-chart-line", or as it is. */
  colour: string;
  /** What isn't known leaves a gap. */
  values: readonly (number | null)[];
  /** What is said of each value, where that is more than the number. */
  said?: readonly string[];
}

/**
 * One line or several over the same days; chart.js comes with the page that shows them. A single line has its area filled.
 *   <app-line-chart [title]="…" [labels]="days()" [lines]="[{ label, colour: '--vt-chart-line', values }]" />
 */
@Component({
  selector: 'app-line-chart',
  template: '<canvas #canvas role="img" [attr.aria-label]="title()"></canvas>',
  styles: ':host { position: relative; display: block; height: 200px; }',
})
export class LineChartComponent {
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  readonly title = input.required<string>();
  readonly labels = input.required<readonly string[]>();
  readonly lines = input.required<readonly ChartLine[]>();
  /** By day and by night the lines have other colours. */
  private readonly setting = stored('setting');
  private chart?: Chart;

  constructor() {
    afterRenderEffect(() => {
      this.setting();
      this.chart?.destroy();
      this.chart = new Chart(this.canvas().nativeElement, this.configuration());
    });
    inject(DestroyRef).onDestroy(() => this.chart?.destroy());
  }

  private configuration(): ChartConfiguration<'line'> {
    const look = getComputedStyle(this.canvas().nativeElement);
    const colourOf = (name: string) => (name.startsWith('--') ? look.getPropertyValue(name) : name);
    const lines = this.lines();
    const datasets = lines.map(({ label, colour, values }) => ({
      label,
      data: [...values],
      borderColor: colourOf(colour),
      backgroundColor: lines.length > 1 ? colourOf(colour) : colourOf('--vt-chart-area'),
      fill: lines.length === 1,
      borderWidth: 2,
      pointRadius: lines.length === 1 ? 0 : 2,
      pointHitRadius: 12,
    }));
    const ticks = { color: colourOf('--vt-font-color-050'), font: { size: 11 } };
    const grid = { color: colourOf('--vt-chart-grid') };
    return {
      type: 'line',
      data: { labels: [...this.labels()], datasets },
      options: {
        animation: false,
        maintainAspectRatio: false,
        interaction: { mode: 'index', intersect: false },
        scales: {
          x: { grid: { display: false }, ticks: { ...ticks, maxRotation: 0, autoSkipPadding: 16 } },
          y: {
            grid,
            border: { display: false },
            beginAtZero: lines.length === 1,
            ticks: { ...ticks, maxTicksLimit: 5, precision: 0 },
          },
        },
        plugins: {
          tooltip: {
            callbacks: {
              label: ({ dataset, datasetIndex, dataIndex, formattedValue }) =>
                `${dataset.label}: ${lines[datasetIndex]?.said?.[dataIndex] ?? formattedValue}`,
            },
          },
        },
      },
    };
  }
}
