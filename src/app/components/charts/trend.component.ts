import { Component, computed, inject, input, model } from '@angular/core';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';
import { type ChartLine, LineChartComponent } from './line-chart.component';

/**
 * How a figure has moved, over a range of days that the reader chooses.
 *   <app-trend [title]="…" [ranges]="['7 days', '15 days']" [(selected)]="range" [labels]="days()" [line]="line()" />
 */
@Component({
  selector: 'app-trend',
  imports: [IconDirective, LineChartComponent],
  template: `
    <h2 class="title">
      <span class="cut">{{ title() }}</span>
      <button type="button" class="side chip" aria-haspopup="dialog" (click)="goSelect()">
        {{ ranges()[selected() - 1] }}<svg icon="down" class="i-12"></svg>
      </button>
    </h2>
    <p class="small ink-050">{{ line().label }}</p>
    <app-line-chart [title]="title()" [labels]="labels()" [lines]="lines()" />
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
    p {
      margin: -8px 0 8px;
    }
  `,
  host: { class: 'group' },
})
export class TrendComponent {
  private readonly common = inject(CommonService);
  readonly title = input.required<string>();
  /** Their names. */
  readonly ranges = input.required<readonly string[]>();
  /** The chosen one, counted from 1. */
  readonly selected = model(1);
  readonly labels = input.required<readonly string[]>();
  readonly line = input.required<ChartLine>();
  protected readonly lines = computed(() => [this.line()]);

  protected goSelect(): void {
    const options = this.ranges().map((label, index) => ({ label, value: String(index + 1) }));
    this.common.openChoice(options, String(this.selected()), (value) => this.selected.set(Number(value)));
  }
}
