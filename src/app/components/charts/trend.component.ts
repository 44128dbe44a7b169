import { booleanAttribute, Component, input, model, output } from '@angular/core';
import { type ListFace, ListStateComponent } from '../common/list-state/list-state.component';
import { ChartComponent, type ChartLine } from './chart.component';
import { RangeButtonComponent } from './range-button.component';

/**
 * How figures have moved, with what each colour means. Where there are ranges of days the reader chooses one; more
 * buttons, such as one that explains, stand between the tags.
 *   <app-trend [title]="…" [ranges]="['7 days', '15 days']" [(selected)]="range" [labels]="days()" [lines]="lines()" />
 */
@Component({
  selector: 'app-trend',
  imports: [ChartComponent, ListStateComponent, RangeButtonComponent],
  template: `
    <h2 class="title">
      <span>{{ title() }}</span>
      <ng-content />
      @if (ranges().length) {
        <app-range-button [ranges]="ranges()" [selected]="selected()" (chosen)="select($event)" />
      }
    </h2>
    @if (state() === 'shown') {
      @if (lines().length === 1 && lines()[0]?.label !== title()) {
        <p class="small ink-050">{{ lines()[0]?.label }}</p>
      }
      <app-chart
        [kind]="kind()"
        [title]="title()"
        [labels]="labels()"
        [dates]="dates()"
        [lines]="lines()"
        [isStacked]="isStacked()"
        [isClose]="isClose()"
        [isSmooth]="isSmooth()"
      />
      @if (lines().length > 1) {
        <p class="legend">
          @for (line of lines(); track line.label) {
            <span
              ><i [style.--tone]="line.colour.startsWith('--') ? 'var(' + line.colour + ')' : line.colour"></i
              >{{ line.label }}</span
            >
          }
        </p>
      }
    } @else {
      <app-list-state
        class="coming"
        shape="news"
        [rows]="3"
        [state]="state()"
        [msg]="msg()"
        [refusal]="refusal()"
        (retry)="retry.emit()"
      />
    }
  `,
  styles: `
    .legend {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      margin-top: 8px;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-070);
    }
    .legend span {
      display: inline-flex;
      align-items: center;
      gap: 6px;
    }
    .legend i {
      width: 8px;
      height: 8px;
      border-radius: 2px;
      background: var(--tone, var(--vt-chart-line));
    }
    :host {
      display: block;
      padding: 0 12px 12px;
    }
    /* Large letters take two lines. */
    .title {
      height: auto;
      min-height: 52px;
      padding-block: 8px;
    }
    .small {
      margin: -8px 0 8px;
    }
    /* As high as the chart that comes. */
    .coming {
      display: block;
      min-height: 212px;
    }
  `,
  host: { class: 'group' },
})
export class TrendComponent {
  readonly title = input.required<string>();
  /** Their names. */
  readonly ranges = input<readonly string[]>([]);
  /** The chosen one, counted from 1. */
  readonly selected = model(1);
  /** A range was confirmed, also the same one again. */
  readonly chosen = output<number>();
  readonly kind = input<'line' | 'bar'>('line');
  readonly labels = input.required<readonly string[]>();
  /** The next four as `<app-chart>` has them. */
  readonly dates = input<readonly string[]>();
  readonly isStacked = input(false, { transform: booleanAttribute });
  readonly isClose = input(false, { transform: booleanAttribute });
  readonly isSmooth = input(false, { transform: booleanAttribute });
  readonly lines = input.required<readonly ChartLine[]>();
  /** Until the figures are there, or when there are none. */
  readonly state = input<ListFace>('shown');
  /** What an empty chart says. */
  readonly msg = input('');
  /** Why the server has refused the figures. */
  readonly refusal = input('');
  readonly retry = output<void>();

  protected select(range: number): void {
    this.selected.set(range);
    this.chosen.emit(range);
  }
}
