import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom, map, of } from 'rxjs';
import type { AccountGrade, TradeAccount, TradeSignal } from '../../../../../contract/trade/account';
import type { Subscriber } from '../../../../../contract/trade/follow_order';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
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
import { whenOnline } from '../../../utils/coming-back';
import { PagedList } from '../../../utils/paged-list';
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
  /** The account for which one comes; without it the first one. */
  private readonly meant = this.route.queryParams['id'] as string | undefined;
  protected readonly uid = computed(() => this.routeUid || (this.viewer()?.uid ?? ''));
  protected readonly profile = new ProfileRecord(this.uid);
  protected readonly named = computed(() => ({ uid: this.uid(), nickname: this.profile.user().nickname ?? '' }));
  /** Only those who send signals themselves see who copies others. */
  protected readonly isTrader = computed(() => String(this.viewer()?.is_signal) === '1');
  protected readonly tab = linkedSignal({ source: this.isTrader, computation: () => 0 });

  protected readonly accounts = signal<readonly ShownAccount[]>([]);
  /** Of the accounts themselves, before there are figures. */
  protected readonly state = signal<ListFace>('loading');
  protected readonly accountSelector = signal('');
  protected readonly account = computed(() => this.accounts().find(({ id }) => id === this.accountSelector()));

  /** The figures of the chosen account, as a list of one entry. */
  protected readonly statistics = new PagedList<Statistics>({
    idOf: ({ account }) => account.id,
    load: (page) => {
      const account = this.account();
      if (!account || page > 1) return of({ errcode: '0', msg: '', data: [] });
      return this.http
        .post('?route=trade/account/count_grade', { account_id: account.id })
        .pipe(map((answer) => ({ ...answer, data: answer.data ? [{ account, grade: answer.data }] : null })));
    },
  });
  protected readonly subscribers = new PagedList<Subscriber>({
    idOf: ({ fansid }) => fansid,
    load: () =>
      this.http
        .post('?route=trade/follow_order/search_subscriber_by_uid', { uid: this.uid() })
        .pipe(map((answer) => ({ ...answer, data: answer.data?.list ?? null }))),
  });

  constructor() {
    this.load();
    whenUserChanges(() => this.load());
    whenOnline(() => this.state() === 'failed' && this.load());
  }

  /** Whoever comes back may have linked an account or removed one, and trades go on meanwhile. */
  ionViewWillEnter(): void {
    if (this.state() === 'loading') return;
    void this.loadAccounts();
    for (const list of [this.statistics, this.subscribers]) if (list.state() === 'shown') list.start();
    this.renewCharts();
  }

  protected load(): void {
    this.profile.load();
    void this.loadAccounts();
  }

  /** Pulled down, everything comes anew; the chosen account stays. */
  protected pulled(): void {
    this.load();
    this.renewCharts();
  }

  protected async selectAccount(event: Event): Promise<void> {
    const lists = { data: this.account(), accountList: this.accounts() };
    const { data }: DialogAnswer<TradeAccount> = await this.common.openPopover(TradeSelectAccountPage, event, lists);
    if (data) this.selectChange(data.id);
  }

  protected gotoUserHome(): void {
    this.pages.gotoPerson({ ...this.profile.user(), uid: this.uid() });
  }

  protected gotoSubscriber({ fansid, ...person }: Subscriber): void {
    this.pages.gotoUserHome({ uid: fansid, ...person });
  }

  protected subscribe(): void {
    const query = { uid: this.uid(), id: this.accountSelector() };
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

  private selectChange(id: string): void {
    this.accountSelector.set(id);
    this.statistics.start({ clear: true });
  }

  private async loadAccounts(): Promise<void> {
    const uid = this.uid();
    const request = this.profile.isOwn()
      ? this.http.post('?route=trade/account/search_my_accounts', { page: '1', pageSize: '100' })
      : this.http.post('?route=trade/account/search_accounts_by_signal', { uid, pageSize: '100' });
    if (!this.accounts().length) this.state.set('loading');
    const answer = await firstValueFrom(request).catch(() => undefined);
    if (answer?.errcode !== '0') {
      if (!this.accounts().length) this.state.set('failed');
      return;
    }
    const accounts = answer.data?.list ?? [];
    this.accounts.set(accounts);
    this.state.set(accounts.length ? 'shown' : 'empty');
    if (!this.account()) this.selectChange((accounts.find(({ id }) => id === this.meant) ?? accounts[0])?.id ?? '');
  }
}
