import { booleanAttribute, Component, inject, input, model, output } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';
import { type ListFace, ListStateComponent } from '../common/list-state/list-state.component';
import { ChartComponent, type ChartLine } from './chart.component';

/**
 * How figures have moved, with what each colour means. Where there are ranges of days the reader chooses one; more
 * buttons, such as one that explains, stand between the tags.
 *   <app-trend [title]="…" [ranges]="['7 days', '15 days']" [(selected)]="range" [labels]="days()" [lines]="lines()" />
 */
@Component({
  selector: 'app-trend',
  imports: [ChartComponent, IconDirective, ListStateComponent],
  template: `
    <h2 class="title">
      <span class="cut">{{ title() }}</span>
      <ng-content />
      @if (ranges()[selected() - 1]; as range) {
        <button type="button" class="side chip" aria-haspopup="dialog" (click)="goSelect()">
          {{ range }}<svg icon="down" class="i-12"></svg>
        </button>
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
      <app-list-state class="coming" shape="news" [rows]="3" [state]="state()" [msg]="msg()" (retry)="retry.emit()" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 12px 12px;
    }
    .title {
      height: 52px;
    }
    .chip {
      flex: none;
      color: inherit;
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
  private readonly common = inject(CommonService);
  readonly title = input.required<string>();
  /** Their names. */
  readonly ranges = input<readonly string[]>([]);
  /** The chosen one, counted from 1. */
  readonly selected = model(1);
  readonly kind = input<'line' | 'bar'>('line');
  readonly labels = input.required<readonly string[]>();
  /** The next three as `<app-chart>` has them. */
  readonly dates = input<readonly string[]>();
  readonly isStacked = input(false, { transform: booleanAttribute });
  readonly isClose = input(false, { transform: booleanAttribute });
  readonly lines = input.required<readonly ChartLine[]>();
  /** Until the figures are there, or when there are none. */
  readonly state = input<ListFace>('shown');
  /** What an empty chart says. */
  readonly msg = input('');
  readonly retry = output<void>();

  protected goSelect(): void {
    const options = this.ranges().map((label, index) => ({ label, value: String(index + 1) }));
    this.common.openChoice(options, String(this.selected()), (value) => this.selected.set(Number(value)));
  }
}
