import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LeaderboardRow } from '../../../../contract/cms/plan_join';
import { NoDataComponent } from '../common/no-data/no-data.component';
import { LineChartComponent } from './line-chart.component';
import { SlipComponent } from './slip.component';

/** How somebody's account has gone in a contest, on a card over the page. The code of charts comes with the first one. */
@Component({
  selector: 'app-rank-chart',
  imports: [LineChartComponent, NoDataComponent, SlipComponent, TranslatePipe],
  template: `
    @if (showPopover()) {
      <app-slip [user]="shown()" (closed)="hide.emit()">
        @if (shown(); as one) {
          @if (code(); as code) {
            <div class="curve">
              @defer (on immediate) {
                <app-line-chart [uid]="one.uid" [code]="code" />
              }
            </div>
          }
          <p class="small">{{ 'tradeMatch.text.chartNotice' | translate }}</p>
        } @else {
          <app-no-data margin="40px 0 0" />
        }
      </app-slip>
    }
  `,
  styles: `
    .curve {
      height: 210px;
      margin: 12px 0 8px;
    }
    app-no-data {
      --vt-font-color-100: var(--vt-on-picture);
    }
  `,
})
export class RankChartComponent {
  readonly showPopover = input(false);
  readonly data = input<LeaderboardRow>();
  /** Of the contest; without one there is no chart. */
  readonly code = input('');
  readonly hide = output<void>();

  protected readonly shown = computed(() => (this.data()?.uid ? this.data() : undefined));
}
