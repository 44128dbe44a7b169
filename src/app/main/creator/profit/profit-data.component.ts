import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { RangedFigures } from '../../../utils/ranged-figures';

const mostShown = 999;

/** What a kind of content has earned, and the way to the money. */
@Component({
  selector: 'app-profit-data',
  imports: [GroupedPipe, IconDirective, ListStateComponent, TranslatePipe],
  template: `
    @if (figures.data(); as data) {
      <div class="sums">
        <div>
          <span>{{ 'creator.analystic.todayEarnings' | translate }}</span>
          <b
            >{{ data.today_count | grouped }}
            @if (change() > 0) {
              <svg icon="up" class="i-12 up"></svg>
            } @else if (change() < 0) {
              <svg icon="down" class="i-12 down"></svg>
            }
          </b>
          @if (isThere(data.yesterday_count)) {
            <small>{{ 'creator.analystic.yesterday' | translate }} {{ data.yesterday_count | grouped }}</small>
          }
        </div>
        <div>
          <span>{{ 'creator.analystic.thisWeekEarnings' | translate }}</span>
          <b>{{ data.week_count | grouped }}</b>
          @if (isThere(data.last_week_count)) {
            <small>{{ 'creator.analystic.lastWeek' | translate }} {{ data.last_week_count | grouped }}</small>
          }
        </div>
        <div>
          <span>{{ 'creator.analystic.accumulatedRevenue' | translate }}</span>
          <b>{{ data.total_count | grouped }}</b>
          @if (isThere(data.tixian_count)) {
            <small>{{ 'creator.analystic.withdrawableAmount' | translate }} {{ withdrawable() }}</small>
          }
        </div>
      </div>
      <button type="button" class="tail" (click)="goWithdraw()">
        {{ 'creator.analystic.goWithdraw' | translate }}<svg icon="next" class="i-12"></svg>
      </button>
    } @else {
      <app-list-state shape="news" [rows]="1" [list]="figures" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    /* A long sum takes a line more, and never breaks. */
    .sums {
      display: flex;
      flex-wrap: wrap;
      padding: 16px 12px 12px;
    }
    .sums > div {
      flex: 1 0 0;
      min-width: max-content;
    }
    small {
      display: block;
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
      color: var(--vt-font-color-050);
      font-variant-numeric: tabular-nums;
    }
    .tail {
      width: 100%;
      border-top: var(--vt-hair) solid var(--vt-line);
      color: var(--vt-accent);
    }
  `,
  host: { class: 'group' },
})
export class ProfitDataComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly profitType = input.required<string>();

  protected readonly figures = new RangedFigures(() =>
    this.http.post('?route=members/profit_count/profit_key_data', { type: 1, profit_type: this.profitType() }),
  );
  protected readonly change = computed(() => {
    const { today_count, yesterday_count } = this.figures.data() ?? {};
    return Number(today_count ?? 0) - Number(yesterday_count ?? 0);
  });
  protected readonly withdrawable = computed(() => {
    const count = this.figures.data()?.tixian_count ?? '';
    return Number(count) > mostShown ? `${mostShown}+` : count;
  });
  protected readonly isThere = (count: string): boolean => !!count && Number(count) !== 0;

  protected goWithdraw(): void {
    const name = this.common.getLangByPath('ucenter.text.wallet');
    this.common.gotoDetail('ucenter/wallet', null, { needlogin: true, name });
  }
}
