import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable, of } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { AccountGrade, TradeAccount, TradeSignal } from '../../../../../contract/trade/account';
import type { Subscriber } from '../../../../../contract/trade/follow_order';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { TabListsDirective } from '../../../components/cover-page/tab-lists.directive';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { PersonLineComponent } from '../../../components/people/person-line.component';
import { UserPages } from '../../../components/people/user-pages';
import { ProfilePageComponent } from '../../../components/profile/profile-page.component';
import { ProfileRecord } from '../../../components/profile/profile-record';
import { PlayMoneyComponent } from '../../../components/trade-orders/play-money.component';
import { TradeSelectAccountPage } from '../../../components/trade-orders/trade-select-account.page';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { only } from '../../../utils/only';
import { PagedList } from '../../../utils/paged-list';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { Renewal } from './figures';
import { SubscribeChartComponent, SubscribeTotalChartComponent } from './signal-charts';
import { StatisticsComponent } from './statistics.component';

/** Others show the accounts that one can copy. */
type ShownAccount = TradeAccount & Pick<Partial<TradeSignal>, 'follow_order_id'>;

interface Statistics {
  account: TradeAccount;
  grade: AccountGrade;
}

/** Somebody as a trader: what his accounts have come to, and for other traders who copies him. */
@Component({
  selector: 'app-trade-home',
  imports: [
    FollowButtonComponent,
    IconDirective,
    ListStateComponent,
    PersonLineComponent,
    PlayMoneyComponent,
    ProfilePageComponent,
    StatisticsComponent,
    SubscribeChartComponent,
    SubscribeTotalChartComponent,
    TabListsDirective,
    TranslatePipe,
  ],
  providers: [Renewal],
  templateUrl: './trade-home.page.html',
  styleUrl: './trade-home.page.css',
})
export class TradeHomePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);
  private readonly renewal = inject(Renewal);
  protected readonly viewer = stored('userinfo');

  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly routeUid = String(this.route.params['uid'] ?? '');
  protected readonly uid = computed(() => this.routeUid || (this.viewer()?.uid ?? ''));
  protected readonly profile = new ProfileRecord(this.uid);
  protected readonly named = computed(() => ({ uid: this.uid(), nickname: this.profile.user().nickname ?? '' }));
  /** Only those who send signals themselves see who copies others. */
  protected readonly isTrader = computed(() => String(this.viewer()?.is_signal) === '1');
  protected readonly tab = linkedSignal({ source: this.isTrader, computation: () => 0 });

  protected readonly accounts = new SingleRecord<ShownAccount[]>(() => {
    const request: Observable<ApiResponse<{ list: ShownAccount[] }>> = this.profile.isOwn()
      ? this.http.post('?route=trade/account/search_my_accounts', { page: '1', pageSize: '100' })
      : this.http.post('?route=trade/account/search_accounts_by_signal', { uid: this.uid(), pageSize: '100' });
    return request.pipe(only(({ list }) => list));
  });
  /** The account for which one comes, then the one that is chosen; without it the first one. */
  protected readonly accountSelector = signal(String(this.route.queryParams['id'] ?? ''));
  protected readonly account = computed(() => {
    const accounts = this.accounts.record() ?? [];
    return accounts.find(({ id }) => id === this.accountSelector()) ?? accounts[0];
  });
  private readonly accountId = computed(() => this.account()?.id);

  /** The figures of the chosen account, as a list of one entry. */
  protected readonly statistics = new PagedList<Statistics>({
    idOf: ({ account }) => account.id,
    load: (page) => {
      const account = this.account();
      if (!account || page > 1) return of({ errcode: '0', msg: '', data: [] });
      return this.http
        .post('?route=trade/account/count_grade', { account_id: account.id })
        .pipe(only((grade) => [{ account, grade }]));
    },
  });
  protected readonly subscribers = new PagedList<Subscriber>({
    idOf: ({ fansid }) => fansid,
    load: () =>
      this.http
        .post('?route=trade/follow_order/search_subscriber_by_uid', { uid: this.uid() })
        .pipe(only(({ list }) => list)),
  });

  constructor() {
    this.load();
    whenUserChanges(() => {
      this.accounts.forget();
      this.load();
    });
    effect(() => {
      if (this.accountId()) untracked(() => this.statistics.start({ clear: true }));
    });
  }

  /** Whoever comes back may have linked an account or removed one, and trades go on meanwhile. */
  ionViewWillEnter(): void {
    if (this.accounts.state() === 'loading') return;
    for (const shown of [this.accounts, this.statistics, this.subscribers]) shown.lookAgain();
    this.renewCharts();
  }

  protected load(): void {
    this.profile.load();
    this.accounts.load();
  }

  /** Pulled down, everything comes anew; the chosen account stays. */
  protected pulled(): void {
    this.load();
    this.renewCharts();
  }

  protected async selectAccount(event: Event): Promise<void> {
    const lists = { data: this.account(), accountList: this.accounts.record() ?? [] };
    const { data }: DialogAnswer<TradeAccount> = await this.common.openPopover(TradeSelectAccountPage, event, lists);
    if (data) this.accountSelector.set(data.id);
  }

  protected gotoUserHome(): void {
    this.pages.gotoPerson({ ...this.profile.user(), uid: this.uid() });
  }

  protected gotoSubscriber({ fansid, ...person }: Subscriber): void {
    this.pages.gotoUserHome({ uid: fansid, ...person });
  }

  protected subscribe(): void {
    const query = { uid: this.uid(), id: this.accountId() ?? '' };
    const name = this.common.getLangByPath('ucenter.label.subscribe');
    this.common.gotoDetail('tabs/ucenter/trade/subscribe', query, { needlogin: true, name });
  }

  protected open(
    page: 'trade-account' | 'trade-account/bind' | 'subscribe-orders',
    title: string,
    query: { id: string } | null = null,
  ): void {
    const name = this.common.getLangByPath(title);
    this.common.gotoDetail(`tabs/ucenter/trade/${page}`, query, { needlogin: true, name });
  }

  private renewCharts(): void {
    this.renewal.round.update((round) => round + 1);
  }
}
