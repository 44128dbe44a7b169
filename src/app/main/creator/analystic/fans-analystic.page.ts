import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FansDailyRow } from '../../../../../contract/members/fans_count';
import { RangeButtonComponent } from '../../../components/charts/range-button.component';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownFigures } from '../../../service/own-figures';
import { AskedTogether } from '../../../utils/asked-together';
import { shownLanguage } from '../../../utils/shown-language';
import { stored } from '../../../utils/stored';
import { type DaysColumn, DaysTableComponent } from '../parts/days-table.component';
import { FiguresHelpComponent } from '../parts/figures-help.component';
import { KeyFigureComponent } from '../parts/key-figure.component';
import { RangedTrendComponent } from '../parts/ranged-trend.component';
import { rangeNames } from '../parts/ranges';
import { removeYear } from '../parts/words';

const lines = [
  { name: 'increase_fans', label: 'creator.analystic.newlyAddedPersonnel' },
  { name: 'reduce_fans', label: 'creator.analystic.numberOfCustomsTakers' },
  { name: 'growth_fans', label: 'creator.analystic.netIncreaseInPersonnel' },
] as const;

/** Who began to follow the reader and who stopped. Figures, curve and table have each a range of their own. */
@Component({
  selector: 'app-fans-analystic',
  imports: [
    DaysTableComponent,
    FiguresHelpComponent,
    IonContent,
    IonHeader,
    KeyFigureComponent,
    ListStateComponent,
    PageBarComponent,
    RangeButtonComponent,
    RangedTrendComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './fans-analystic.page.html',
  styles: `
    .title {
      height: 52px;
      padding: 0 16px 0 28px;
      --chip: var(--vt-card);
    }
  `,
  providers: [AskedTogether],
})
export class FansAnalysticPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly asked = inject(AskedTogether);
  protected readonly token = stored('token');
  protected readonly ranges = rangeNames();
  protected readonly keyData = ownFigures((time_type) =>
    this.http.post('?route=members/fans_count/fans_key_data', { time_type }),
  );
  protected readonly curve = ownFigures((time_type) => this.days(time_type));
  protected readonly table = ownFigures((time_type) => this.days(time_type));

  protected readonly columns: readonly DaysColumn<FansDailyRow>[] = [
    { name: 'now_fans', label: 'creator.analystic.totalNumberOfFans' },
    { name: 'increase_fans', label: 'creator.analystic.addNewFans' },
    { name: 'growth_fans', label: 'creator.analystic.fanChanges' },
  ];
  protected readonly figures = computed(() => {
    const data = this.keyData.data();
    return (
      data &&
      lines.map(({ name, label }) => ({
        label,
        total: data[name],
        today: data[`today_${name}`],
        yesterday: data[`yesterday_${name}`],
      }))
    );
  });
  private readonly oldestFirst = computed(() => this.curve.data()?.toReversed() ?? []);
  protected readonly labels = computed(() => this.oldestFirst().map(({ timeb }) => removeYear(timeb)));
  protected readonly lines = computed(() => {
    shownLanguage();
    return lines.map(({ name, label }, index) => ({
      label: this.common.getLangByPath(label),
      colour: ['--vt-series-1', '--vt-series-4', '--vt-series-3'][index] ?? '',
      values: this.oldestFirst().map((day) => Number(day[name])),
    }));
  });

  private days(time_type: number) {
    return this.http.post('?route=members/fans_count/fans_count_list', { time_type });
  }
}
