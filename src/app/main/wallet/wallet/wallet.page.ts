import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CurrencyDetail } from '../../../../../contract/members/withdraw';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ownList } from '../../../service/own-list';
import { whenBackWithChanges, whenPurseMayDiffer } from '../../../service/purse-changes';
import { UcenterService } from '../../../service/ucenter.service';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { stored } from '../../../utils/stored';
import { CoinMoveComponent } from '../coin-move.component';
import { gestureWithin, pageSize } from '../wallet-lists';

const unknown = '--';

interface Way {
  icon: IconName;
  label: string;
  path: string;
  /** What a host application calls the page. */
  name: string;
  query?: { historyType: '0' | '1' };
}

/** The reader's gold coins: how many, what moved them, and the ways in and out. */
@Component({
  selector: 'app-wallet',
  imports: [
    CoinMoveComponent,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    PageBarComponent,
    RowOfDirective,
    TranslatePipe,
  ],
  templateUrl: './wallet.page.html',
  styleUrl: './wallet.page.css',
})
export class WalletPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  private readonly token = stored('token');
  private readonly user = stored('userinfo');
  private readonly isLoaded = signal(false);
  protected readonly balance = computed(() => (this.isLoaded() && this.user()?.dianquan) || unknown);
  protected readonly moves = new PagedList<CurrencyDetail>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http
        .post('?route=members/withdraw/currency_details', { page, pageSize, type: 1 })
        .pipe(only(({ details }) => details)),
    refreshDelay: 1500,
    gestureWithin,
  });

  protected readonly isComing = computed(
    () => !!this.token() && !this.moves.items().length && ['waiting', 'loading'].includes(this.moves.state()),
  );

  protected readonly ways: readonly Way[] = [
    { icon: 'card', label: 'wallet.text.cardManagement', path: 'my-cards', name: 'wallet.text.myCards' },
    { icon: 'shield', label: 'wallet.text.myDeposit', path: 'my-deposit', name: 'wallet.title.myDeposit' },
    {
      icon: 'clock',
      label: 'wallet.text.history',
      path: 'wallet-history',
      name: 'wallet.text.history',
      query: { historyType: '0' },
    },
  ];

  constructor() {
    ownList(this.moves);
    this.loadBalance();
    whenBackWithChanges(() => {
      const before = this.balance();
      // What was paid may have come back.
      this.loadBalance(() => this.balance() === before && this.moves.lookAgain());
    });
    whenPurseMayDiffer(() => this.loadBalance());
    // Whatever has renewed the balance: what moved it stands beneath.
    let known = unknown;
    effect(() => {
      const before = known;
      known = this.balance();
      if (![known, unknown].includes(before)) untracked(() => this.moves.addNewest());
    });
    whenUserChanges(() => {
      this.isLoaded.set(false);
      this.loadBalance();
    });
    loadAhead(() => import('../history/wallet-history.page'));
  }

  protected loadBalance(loaded?: () => void): void {
    if (!this.token()) return;
    this.ucenterService.getUserdata().then(
      () => {
        this.isLoaded.set(true);
        loaded?.();
      },
      () => undefined,
    );
  }

  /** `title` is the key of what a host application writes above the page. */
  protected open(path: string, title: string, query: Way['query'] | null = null): void {
    const name = this.common.getLangByPath(title);
    this.common.gotoDetail(`ucenter/wallet/${path}`, query, { needlogin: true, name });
  }
}
