import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CentralBankRate } from '../../../../../contract/news/centralbank';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { splitDate } from '../../../components/news/split-date';
import { HttpService } from '../../../service/http.service';
import { whenLanguageChanges } from '../../../service/language-changes';
import { loadWhenShown } from '../../../service/shown-columns';
import { PagedList } from '../../../utils/paged-list';

type Column = { label: string; value: (rate: CentralBankRate) => string; time?: (rate: CentralBankRate) => string };

/** Both tables list the same banks: four figures are too many for a phone beside a name. */
const tables: Column[][] = [
  [
    { label: 'news.text.currentValue', value: (rate) => rate.PREVIOUS_PRICE, time: (rate) => rate.PUBLISH_TIME },
    { label: 'news.text.RecentBasisPoint', value: (rate) => rate.ACTUAL_PRICE, time: (rate) => rate.LAST_PUBLISH_TIME },
    { label: 'news.text.historyTopValue', value: (rate) => rate.RECORD_HIGH, time: (rate) => rate.HIGH_TIME },
  ],
  [
    { label: 'news.text.historyLowValue', value: (rate) => rate.RECORD_LOW, time: (rate) => rate.LOW_TIME },
    {
      label: 'community.text.nextPredictedValue',
      value: (rate) => rate.NEXT_SURVEY_PRICE,
      time: (rate) => rate.NEXT_PUBLISH_TIME,
    },
    { label: 'community.text.newestCPI', value: (rate) => rate.CPI },
  ],
];

/** The rates of the central banks, as a column of the home tab and as a page of its own. */
@Component({
  selector: 'app-central-bank-data',
  imports: [IonContent, IonHeader, ListStateComponent, PageBarComponent, PullComponent, TranslatePipe],
  templateUrl: './central-bank-data.page.html',
  styleUrl: './central-bank-data.page.css',
})
export class CentralBankDataPage {
  private readonly http = inject(HttpService);
  readonly pageIndex = input<number>();
  protected readonly tables = tables;
  protected readonly splitDate = splitDate;

  protected readonly list = new PagedList<CentralBankRate>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=news/centralbank/get', {}),
    refreshDelay: 1000,
  });

  constructor() {
    loadWhenShown(this.pageIndex, this.list);
    whenLanguageChanges(() => this.list.start());
  }

  /** Of the latest change: rates went up or down. */
  protected toneOf(column: Column, rate: CentralBankRate): string {
    const change = column.label === 'news.text.RecentBasisPoint' ? Number(rate.ACTUAL_PRICE) || 0 : 0;
    return change > 0 ? 'up plus' : change < 0 ? 'down' : '';
  }
}
