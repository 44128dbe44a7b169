import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CurrencyDetail, WalletRecord } from '../../../../../contract/members/withdraw';
import { EvenTabsComponent } from '../../../components/common/even-tabs/even-tabs.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { HttpService } from '../../../service/http.service';
import { whenRewarded } from '../../../service/new-notices';
import { ownList } from '../../../service/own-list';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { CoinMoveComponent } from '../coin-move.component';
import { gestureWithin, pageSize } from '../wallet-lists';
import { MoneyRecordComponent } from './money-record.component';

/** All, what came in, what went out. */
const types = [0, 2, 3] as const;

/** Movements of coins, or the money that came in and went out: "0" is the money, everything else the coins. */
@Component({
  selector: 'app-wallet-history',
  imports: [
    CoinMoveComponent,
    EvenTabsComponent,
    IonContent,
    IonHeader,
    LongListComponent,
    MoneyRecordComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './wallet-history.page.html',
  styles: `
    app-long-list {
      margin: 16px var(--vt-edge);
      padding: 0 12px;
      border-radius: var(--vt-radius-card);
      --from: 0;
    }
  `,
})
export class WalletHistoryPage {
  private readonly http = inject(HttpService);

  readonly historyType = input('1');
  protected readonly isMoney = computed(() => this.historyType() === '0');
  protected readonly selected = signal(0);

  protected readonly lists = types.map(
    (type) =>
      new PagedList<CurrencyDetail | WalletRecord>({
        idOf: ({ id }) => id,
        load: (page) => {
          const body = { page, pageSize, type };
          return this.isMoney()
            ? this.http.post('?route=members/withdraw/wallet_details', body).pipe(only(({ details }) => details))
            : this.http.post('?route=members/withdraw/currency_details', body).pipe(only(({ details }) => details));
        },
        refreshDelay: 1500,
        gestureWithin,
      }),
  );

  constructor() {
    this.lists.forEach((list, index) => ownList(list, () => index === this.selected()));
    whenRewarded(() => {
      for (const list of this.lists) list.lookAgain();
    });
  }

  /** A list with rows stays as it is; an empty one is asked for again. */
  protected select(index: number): void {
    this.selected.set(index);
    const list = this.lists[index];
    if (!list?.items().length) list?.start();
  }
}
