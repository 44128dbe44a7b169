import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChartLine } from '../../../../components/charts/chart.component';
import { TodayComponent } from '../../../../components/charts/today.component';
import { TrendComponent } from '../../../../components/charts/trend.component';
import { IconDirective } from '../../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../../components/common/page-bar/page-bar.component';
import { PullComponent } from '../../../../components/long-list/pull.component';
import type { GroupWithdrawalData } from '../../../../components/groups/manage/withdrawal';
import { GroupedPipe } from '../../../../pipes/grouped.pipe';
import { CommonService } from '../../../../service/common.service';
import { CircleRecord } from '../../../../service/groups/circle-record';
import { isFeeBased } from '../../../../service/groups/prices';
import { HttpService } from '../../../../service/http.service';
import { whenBackWithChanges } from '../../../../service/purse-changes';
import { whenUserChanges } from '../../../../service/user-changes';
import { SingleRecord } from '../../../../utils/single-record';

const figures = ['active_num', 'article_num', 'member_num', 'profit_num'] as const;
const labels = {
  active_num: 'groupSetting.label.active',
  article_num: 'groupSetting.label.post',
  member_num: 'groupSetting.label.member',
  profit_num: 'groupSetting.label.profit',
};
const timeranges = [
  'groupSetting.label.last_7_days',
  'groupSetting.label.last_15_days',
  'groupSetting.label.last_30_days',
];

/** How a circle is doing, and what it has earned, which its owner takes to his wallet. */
@Component({
  selector: 'app-data-analysis',
  imports: [
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    TodayComponent,
    TranslatePipe,
    TrendComponent,
  ],
  templateUrl: './data-analysis.page.html',
  styles: `
    .heading:first-of-type {
      padding-top: var(--vt-space-4);
    }
    .coins {
      gap: 4px;
      color: var(--vt-coin);
    }
    .last {
      display: flex;
      align-items: center;
      flex-wrap: wrap;
      gap: 4px;
    }
    .last .btn {
      margin: 0 0 0 auto;
    }
    .cell {
      --from: 12px;
    }
    .cards-4 > div {
      min-width: 0;
    }
  `,
})
export class DataAnalysisPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly record = new CircleRecord(String(inject(ActivatedRoute).snapshot.params['id']));
  protected readonly detailData = this.record.circle;
  protected readonly isPaid = computed(() => isFeeBased(this.detailData()));
  protected readonly selectedTimeRange = signal(1);
  protected readonly data = new SingleRecord(() =>
    this.http.post('?route=community/group/key_data', {
      group_id: this.record.id,
      time_type: this.selectedTimeRange(),
    }),
  );
  protected readonly groupKeyData = this.data.record;
  protected readonly figures = figures;
  protected readonly labels = labels;
  protected readonly timeranges = timeranges;

  /** What has become of the income. */
  protected readonly sums = computed(() => {
    const { cash_out_gold = '0', held_gold = '0', moved_gold = '0' } = this.groupKeyData() ?? {};
    return [
      { label: 'groupSetting.label.transferable_amount', coins: cash_out_gold },
      { label: 'groupSetting.label.held_back', coins: held_gold },
      { label: 'groupSetting.label.transferred', coins: moved_gold },
    ];
  });
  protected readonly days = computed(() => this.groupKeyData()?.days.map(({ day }) => day.slice(5)) ?? []);
  /** Income, or in a free circle how many people took part. */
  protected readonly lines = computed<ChartLine[]>(() => {
    const name = this.isPaid() ? 'profit_num' : 'active_num';
    const values = this.groupKeyData()?.days.map((day) => day[name]) ?? [];
    return [{ label: this.common.getLangByPath(labels[name]), colour: '--vt-chart-line', values }];
  });

  constructor() {
    this.record.load();
    effect(() => {
      this.selectedTimeRange();
      untracked(() => this.data.load());
    });
    whenUserChanges(() => this.data.renew());
    whenBackWithChanges(() => this.data.load());
  }

  /** The owner may have taken it on his other phone: the dialog shows what is left now, and so does the page after it. */
  protected async transfer(): Promise<void> {
    this.data.load();
    const { DataAnallysisWithdrawalPage } =
      await import('../../../../modal/data-anallysis-withdrawal/data-anallysis-withdrawal.page');
    const left = () => this.groupKeyData()?.cash_out_gold ?? '0';
    const groupdate = {
      get cash_out_gold() {
        return left();
      },
    };
    const data: GroupWithdrawalData = { group_id: this.record.id, groupdate };
    await this.common.openModal(
      { component: DataAnallysisWithdrawalPage, componentProps: { data }, cssClass: 'modal-comments no-safe-area-top' },
      () => this.data.load(),
    );
  }
}
