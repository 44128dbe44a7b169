import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CentralBankRate } from '../../../../contract/news/centralbank';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PullComponent } from '../../components/long-list/pull.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { bankCard } from '../../components/snapshots/bank-card';
import { Capture } from '../../components/snapshots/capture';
import { SnapshotRowComponent } from '../../components/snapshots/snapshot-row.component';
import { splitDate } from '../../components/news/split-date';
import { HttpService } from '../../service/http.service';
import { PagedList } from '../../utils/paged-list';

/** Picks the rate of a central bank for an article. Closes with the address of its picture: `{ url }`. */
@Component({
  selector: 'app-central-bank-snapshoot',
  imports: [ListStateComponent, PickerFrameComponent, PullComponent, SnapshotRowComponent, TranslatePipe],
  templateUrl: './central-bank-snapshoot.page.html',
  styleUrl: './central-bank-snapshoot.page.css',
})
export class CentralBankSnapshootPage {
  private readonly http = inject(HttpService);
  protected readonly capture = new Capture();

  protected readonly list = new PagedList<CentralBankRate>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=news/centralbank/get', {}),
  });
  protected readonly chosen = signal<CentralBankRate | undefined>(undefined);

  constructor() {
    this.list.start();
  }

  protected linesOf(rate: CentralBankRate) {
    return [
      { label: 'news.text.currentValue', value: rate.PREVIOUS_PRICE, date: splitDate(rate.PUBLISH_TIME) },
      { label: 'news.text.RecentBasisPoint', value: rate.ACTUAL_PRICE, date: splitDate(rate.LAST_PUBLISH_TIME) },
      { label: 'news.text.historyTopValue', value: rate.RECORD_HIGH, date: splitDate(rate.HIGH_TIME) },
      { label: 'news.text.historyLowValue', value: rate.RECORD_LOW, date: splitDate(rate.LOW_TIME) },
      {
        label: 'community.text.nextPredictedValue',
        value: rate.NEXT_SURVEY_PRICE,
        date: splitDate(rate.NEXT_PUBLISH_TIME),
      },
      { label: 'community.text.newestCPI', value: rate.CPI, date: '' },
    ];
  }

  protected clickItem(rate: CentralBankRate): void {
    this.chosen.set(rate);
  }

  protected confirm(): void {
    const rate = this.chosen();
    if (rate) void this.capture.take(() => bankCard(rate));
  }
}
