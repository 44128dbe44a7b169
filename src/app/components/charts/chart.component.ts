import {
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  BarController,
  BarElement,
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
import { heardFigures } from './heard-figures';
import { crossLine } from './touched-values';

Chart.register(BarController, BarElement, CategoryScale, Filler, LinearScale);
Chart.register(LineController, LineElement, PointElement, Tooltip, crossLine);

/** With more of them on a phone's width, thick lines and dots run together. */
const manyPoints = 40;

export interface ChartLine {
  label: string;
  /** One of the look, such as "--vt-chart-line", or as it is. */
  colour: string;
  /** What isn't known leaves a gap. */
  values: readonly (number | null)[];
  /** What is said of each value, where that is more than the number. */
  said?: readonly string[];
  /** Bars that differ have each a colour of its own. */
  colours?: readonly string[];
  /** Under a single line. */
  area?: string;
}

/**
 * Lines or bars over the same days; chart.js comes with the page that shows them. A single line has its area filled.
 *   <app-chart [title]="…" [labels]="days()" [lines]="[{ label, colour: '--vt-chart-line', values }]" />
 */
@Component({
  selector: 'app-chart',
  imports: [TranslatePipe],
  template: `
    <canvas #canvas role="img" [attr.aria-label]="title()"></canvas>
    @for (line of heard(); track line.label) {
      <p class="heard">
        {{ line.label }}{{ 'common.label.colon' | translate }}
        {{ 'common.text.chartFigures' | translate: line.figures }}
      </p>
    }
  `,
  styles: ':host { position: relative; display: block; height: 200px; }',
})
export class ChartComponent {
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  readonly title = input.required<string>();
  readonly labels = input.required<readonly string[]>();
  readonly lines = input.required<readonly ChartLine[]>();
  readonly kind = input<'line' | 'bar'>('line');
  /** Bars of one day stand on each other: what lies below zero hangs. */
  readonly isStacked = input(false, { transform: booleanAttribute });
  /** The scale begins near the lowest value, for figures that never come near zero. */
  readonly isClose = input(false, { transform: booleanAttribute });
  /** Curves through their points, for figures that go up and down in one breath. */
  readonly isSmooth = input(false, { transform: booleanAttribute });
  /** Stand above the values of a touched point, where its label is shorter. */
  readonly dates = input<readonly string[]>();
  /** For whoever can't see the lines. */
  protected readonly heard = computed(() =>
    this.lines().flatMap((line) => {
      const figures = heardFigures(line, this.dates() ?? this.labels());
      return figures ? { label: line.label, figures } : [];
    }),
  );
  /** By day and by night the lines have other colours. */
  private readonly setting = stored('setting');
  private chart?: Chart;

  constructor() {
    afterRenderEffect(() => {
      this.setting();
      this.draw(this.configuration());
    });
    const ends = new AbortController();
    // WebKit may leave a canvas blank that was drawn while its page slid in.
    afterNextRender(() => {
      const page = this.canvas().nativeElement.closest('.ion-page');
      page?.addEventListener('ionViewDidEnter', () => this.chart?.draw(), { signal: ends.signal });
    });
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      this.chart?.destroy();
    });
  }

  /** One chart takes all drawings: to make another one costs several times as much. */
  private draw(configuration: ChartConfiguration): void {
    if (!this.chart) {
      this.chart = new Chart(this.canvas().nativeElement, configuration);
      return;
    }
    this.chart.data = configuration.data;
    this.chart.options = configuration.options ?? {};
    this.chart.update('none');
  }

  private configuration(): ChartConfiguration {
    const look = getComputedStyle(this.canvas().nativeElement);
    const colourOf = (name: string) => (name.startsWith('--') ? look.getPropertyValue(name) : name);
    const lines = this.lines();
    const isCounted = lines.every(({ values }) => values.every((value) => value === null || Number.isInteger(value)));
    const ticks = { color: colourOf('--vt-font-color-050'), font: { size: 11 } };
    const grid = { color: colourOf('--vt-chart-grid') };
    return {
      type: this.kind(),
      data: { labels: [...this.labels()], datasets: this.datasets(colourOf) },
      options: {
        animation: false,
        maintainAspectRatio: false,
        interaction: { mode: 'index', intersect: false },
        scales: {
          x: {
            stacked: this.isStacked(),
            grid: { display: false },
            ticks: { ...ticks, maxRotation: 0, autoSkipPadding: 16 },
          },
          y: {
            stacked: this.isStacked(),
            grid,
            border: { display: false },
            beginAtZero: !this.isClose() && (this.kind() === 'bar' || lines.length === 1 || this.isSmooth()),
            ticks: { ...ticks, maxTicksLimit: 5, ...(isCounted && { precision: 0 }) },
          },
        },
        plugins: {
          crossLine: { colour: colourOf('--vt-font-color-030') },
          tooltip: {
            position: 'awayFromFinger',
            caretSize: 0,
            callbacks: {
              title: ([point]) => this.dates()?.[point?.dataIndex ?? 0] ?? point?.label ?? '',
              label: ({ dataset, datasetIndex, dataIndex, formattedValue }) =>
                `${dataset.label}: ${lines[datasetIndex]?.said?.[dataIndex] ?? formattedValue}`,
            },
          },
        },
      },
    };
  }

  private datasets(colourOf: (name: string) => string) {
    const lines = this.lines();
    const isBar = this.kind() === 'bar';
    const isSingle = lines.length === 1;
    const isDense = this.labels().length > manyPoints;
    const ofLine = {
      fill: isSingle,
      borderWidth: isDense ? 1 : 2,
      ...(this.isSmooth() && { cubicInterpolationMode: 'monotone' as const }),
      pointRadius: isSingle ? 0 : isDense ? 1 : this.isSmooth() ? 3 : 2,
      pointBorderWidth: isDense ? 0 : 1,
      pointHitRadius: 12,
    };
    // One value is no line yet.
    const isPoint = isSingle && lines[0]?.values.filter((value) => value !== null).length === 1;
    return lines.map(({ label, colour, colours, area = '--vt-chart-area', values }) => ({
      type: this.kind(),
      label,
      data: [...values],
      borderColor: colourOf(colour),
      backgroundColor: colours?.map(colourOf) ?? colourOf(isBar || !isSingle ? colour : area),
      ...(isBar ? { borderWidth: 0, borderRadius: 2, maxBarThickness: 24 } : ofLine),
      ...(isPoint && { pointRadius: 4, pointBackgroundColor: colourOf(colour) }),
    }));
  }
}
