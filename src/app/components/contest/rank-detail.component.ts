/*
 * Shows one participant's results on a slip, or what stands in for them. A record with a uid comes
 * before the state, so its figures stay in sight even while the state says loading or failed.
 * Without one, the state chooses between a retry, grey placeholders and the notice that the person
 * isn't ranked. It loads nothing itself: retrying and closing are handed to the parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ContestParticipant } from '../../../../contract/cms/plan_join';
import { ListStateComponent } from '../common/list-state/list-state.component';
import { NoDataComponent } from '../common/no-data/no-data.component';
import { rankLabel } from './rank-label';
import { SlipComponent } from './slip.component';

/**
 * Takes a fraction as text: "0.256" gives "25.60%", and "-0.05" gives "-5.00%". What isn't a
 * number would read "NaN%".
 */
const percent = (part: string) => `${(Number(part) * 100).toFixed(2)}%`;

/** What somebody has achieved in a contest, on a card over the page. */
@Component({
  selector: 'app-rank-detail',
  imports: [ListStateComponent, NoDataComponent, SlipComponent, TranslatePipe],
  template: `
    @if (showPopover()) {
      <app-slip [user]="shown()" (closed)="hide.emit()">
        @if (shown(); as one) {
          <div class="sums">
            <div>
              <b>{{ rankLabel(one.end_rank) }}</b>
              <span>{{ 'tradeMatch.text.rate' | translate }}</span>
            </div>
            <div>
              <b>{{ one.orderby_value }}</b>
              <span>{{ 'tradeMatch.text.score' | translate }}</span>
            </div>
            <div>
              @let rate = +one.profit_rate;
              <b [class.up]="rate > 0" [class.plus]="rate > 0" [class.down]="rate < 0">{{
                percent(one.profit_rate)
              }}</b>
              <span>{{ 'tradeMatch.text.profitRate' | translate }}</span>
            </div>
            <div>
              <b>{{ percent(one.win_rate) }}</b>
              <span>{{ 'tradeMatch.text.winRate' | translate }}</span>
            </div>
            <div>
              <b>{{ percent(one.max_drawdown) }}</b>
              <span>{{ 'tradeMatch.text.maxDrawdown' | translate }}</span>
            </div>
            <div>
              <b>{{ one.total_lots }}</b>
              <span>{{ 'tradeMatch.text.rankDetail16' | translate }}</span>
            </div>
          </div>
          <p class="small num">
            {{ 'tradeMatch.text.closeOrders' | translate }} {{ one.close_num }} ·
            {{ 'tradeMatch.text.rankDetail20' | translate }} {{ one.profit }}
          </p>
        } @else if (state() === 'failed') {
          <app-list-state state="failed" (retry)="retry.emit()" />
        } @else if (state() === 'loading') {
          <i class="bone round"></i>
          <i class="bone"></i>
          <i class="bone"></i>
        } @else {
          <app-no-data margin="40px 0 0" [msg]="'tradeMatch.text.notRanked' | translate" />
        }
      </app-slip>
    }
  `,
  styles: `
    .small {
      margin-top: 16px;
    }
    .bone {
      height: 52px;
      margin-top: 16px;
    }
    .round {
      width: 60px;
      height: 60px;
      margin: -30px auto 58px;
    }
    app-no-data,
    app-list-state {
      --vt-font-color-100: var(--vt-on-picture);
      --vt-font-color-070: var(--vt-on-picture);
    }
  `,
})
export class RankDetailComponent {
  /**
   * While it is false nothing of the card is drawn, whatever the other inputs hold.
   */
  readonly showPopover = input(false);
  readonly data = input<ContestParticipant>();
  /** How far the record has come. */
  readonly state = input<'loading' | 'shown' | 'failed'>('shown');
  /**
   * The parent has to load again and pass the new state down; until then the failure stays on the
   * card.
   */
  readonly retry = output<void>();
  /**
   * A request only: the card goes when the parent sets `showPopover` to false.
   */
  readonly hide = output<void>();

  /**
   * A record without a uid counts as none. An empty object thus leads to the notice, not to a card
   * full of "NaN%".
   */
  protected readonly shown = computed(() => (this.data()?.uid ? this.data() : undefined));
  /**
   * Templates reach only members of the class, so these two functions of the module are made
   * available here.
   */
  protected readonly rankLabel = rankLabel;
  protected readonly percent = percent;
}
