import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RangeButtonComponent } from '../../../components/charts/range-button.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { RangedFigures } from '../../../utils/ranged-figures';
import { FiguresHelpComponent } from './figures-help.component';
import { rangeNames } from './ranges';
import { removeYear } from './words';

export interface DaysColumn<Row> {
  name: keyof Row;
  /** A key. */
  label: string;
}

/**
 * A section with a line for each day:
 *   <app-days-table [figures]="days" [columns]="[{ name: 'total_readnum', label: 'creator.analystic.numberOfReads' }]" />
 */
@Component({
  selector: 'app-days-table',
  imports: [FiguresHelpComponent, GroupedPipe, ListStateComponent, RangeButtonComponent, TranslatePipe],
  template: `
    <h2 class="title">
      <span class="cut">{{ 'creator.analystic.dataList' | translate }}</span>
      @if (unit()) {
        <small class="cut">{{ unit() }}</small>
      }
      <app-figures-help />
      <app-range-button [ranges]="ranges()" [selected]="figures().range()" (chosen)="figures().load($event)" />
    </h2>
    @if (figures().data(); as days) {
      @if (days.length) {
        <div class="wide-table" tabindex="0" role="region" [attr.aria-label]="'creator.analystic.dataList' | translate">
          <table>
            <thead>
              <tr>
                <th>{{ 'creator.analystic.date' | translate }}</th>
                @for (column of columns(); track column.name) {
                  <th>{{ column.label | translate }}</th>
                }
              </tr>
            </thead>
            <tbody>
              @for (day of days; track day.timeb) {
                <tr>
                  <td>{{ removeYear(day.timeb) }}</td>
                  @for (column of columns(); track column.name) {
                    <td [class.none]="isNothing(day[column.name])">{{ '' + day[column.name] | grouped }}</td>
                  }
                </tr>
              }
            </tbody>
          </table>
        </div>
      }
    } @else {
      <app-list-state
        shape="news"
        [rows]="4"
        [state]="figures().state()"
        [refusal]="figures().refusal()"
        (retry)="figures().load()"
      />
    }
  `,
  styles: `
    .wide-table {
      overflow: auto hidden;
      scrollbar-width: none;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      font-variant-numeric: tabular-nums;
    }
    .wide-table table {
      border-collapse: collapse;
      min-width: 100%;
    }
    .wide-table :is(th, td) {
      height: 40px;
      padding: 0 12px;
      text-align: right;
      white-space: nowrap;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
    .wide-table th {
      border: 0;
      font-weight: var(--vt-weight);
      color: var(--vt-font-color-050);
    }
    .wide-table :is(th, td):first-child {
      position: sticky;
      left: 0;
      padding-left: var(--vt-edge);
      text-align: left;
      background: var(--vt-card);
      color: var(--vt-font-color-070);
    }
    .wide-table .none {
      color: var(--vt-font-color-050);
    }
    :host {
      --vt-edge: 12px;
      display: block;
      margin-inline: 16px;
    }
    .title {
      height: 52px;
      padding: 0 12px;
    }
    .title small {
      font-size: var(--vt-text-small);
      font-weight: var(--vt-weight);
      color: var(--vt-font-color-050);
    }
  `,
  host: { class: 'group' },
})
export class DaysTableComponent<Row extends { timeb: string }> {
  readonly figures = input.required<RangedFigures<Row[]>>();
  readonly columns = input.required<readonly DaysColumn<Row>[]>();
  /** What is counted, where the columns don't say it. */
  readonly unit = input('');
  protected readonly ranges = rangeNames();
  protected readonly removeYear = removeYear;
  protected readonly isNothing = (value: unknown): boolean => Number(value) === 0;
}
