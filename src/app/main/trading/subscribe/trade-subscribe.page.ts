import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { map, type Observable, switchMap } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { TradeAccount } from '../../../../../contract/trade/account';
import type { FollowOperator } from '../../../../../contract/trade/follow_order';
import { ChoicePopoverPage } from '../../../components/common/choice-menu/choice-popover.page';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { PlayMoneyComponent } from '../../../components/trade-orders/play-money.component';
import { kindOf, TradeSelectAccountPage } from '../../../components/trade-orders/trade-select-account.page';
import { RulesItemComponent } from '../../../components/trade-rules/rules-item.component';
import {
  changedRule,
  type FollowRuleRow,
  type RuleChange,
  ruleRow,
  type ShownRule,
  type SubscribeData,
} from '../../../components/trade-rules/subscription';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { HttpService } from '../../../service/http.service';
import { ifSignedIn } from '../../../service/own-record';
import { whenUserChanges } from '../../../service/user-changes';
import { loadAhead } from '../../../utils/load-ahead';
import { only } from '../../../utils/only';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';

const confirmation = () => import('../../../modal/trade-subscribe-confirm/trade-subscribe-confirm.page');

/** Days, and what they are called. A season has 120 of them. */
const periods: readonly [days: string, label: string][] = [
  ['14', 'ucenter.label.twoWeeks'],
  ['28', 'ucenter.label.fourWeeks'],
  ['120', 'ucenter.label.oneSeason'],
  ['180', 'ucenter.label.halfYear'],
  ['365', 'ucenter.label.oneYear'],
];

/** Copies a trader's account into one of the reader's: which one, for how long, and which trades. */
@Component({
  selector: 'app-trade-subscribe',
  imports: [
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PlayMoneyComponent,
    RulesItemComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './trade-subscribe.page.html',
  styleUrl: './trade-subscribe.page.css',
})
export class TradeSubscribePage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** The trader, and which of his accounts: without that the first one. */
  private readonly query = inject(ActivatedRoute).snapshot.queryParams as { uid?: string; id?: string };

  protected readonly token = stored('token');
  private readonly viewer = stored('userinfo');
  /** What of the trader's one can copy. */
  private readonly signals = new SingleRecord(() =>
    this.http
      .post('?route=trade/account/search_accounts_by_signal', { page: '1', pageSize: '20', uid: this.query.uid || '0' })
      .pipe(only(({ list }) => list)),
  );
  protected readonly signalData = computed(() => {
    const accounts = this.signals.record();
    return accounts?.find(({ id }) => id === this.query.id) ?? accounts?.[0];
  });
  protected readonly ownAccounts = new SingleRecord(() =>
    ifSignedIn(() => this.http.post('?route=trade/account/search_my_accounts', { page: 1, pageSize: '25' })).pipe(
      only(({ list }) => list),
    ),
  );
  private readonly chosen = signal('');
  protected readonly accountData = computed(() => {
    const accounts = this.ownAccounts.record();
    return accounts?.find(({ id }) => id === this.chosen()) ?? accounts?.[0];
  });
  protected readonly subscribeDate = signal('14');
  /** For which two accounts there are rules; "" until both are known. */
  private readonly pair = computed(() => {
    const [followed, own] = [this.signalData()?.id ?? '0', this.accountData()?.id];
    return this.signals.record() && own ? JSON.stringify({ signal_account_id: followed, account_id: own }) : '';
  });
  private readonly rules = new SingleRecord(() => this.getRules(), { isForm: true });
  /** As the reader changes them. */
  protected readonly rulesData = linkedSignal((): readonly FollowRuleRow[] => this.rules.record() ?? []);
  /** What the page still waits for, or can't do without. */
  protected readonly missing = computed(() => {
    if (!this.signals.record()) return this.signals;
    return this.accountData() ? this.rules : this.ownAccounts;
  });
  protected readonly isComing = computed(() => !this.rulesData().length && this.missing().state() === 'loading');
  protected readonly kindOf = kindOf;
  protected readonly periodLabel = computed(() => periods.find(([days]) => days === this.subscribeDate())?.[1] ?? '');

  constructor() {
    loadAhead(confirmation);
    this.load();
    effect(() => {
      if (this.pair()) untracked(() => this.rules.renew());
    });
    whenUserChanges(() => {
      // After an expired login the same reader finds his rules as he has set them.
      if (this.accountData()?.user_id !== this.viewer()?.uid) this.ownAccounts.forget();
      this.load();
    });
  }

  /** Whoever had no account may have linked one meanwhile. */
  ionViewWillEnter(): void {
    if (this.ownAccounts.state() !== 'loading' && !this.accountData()) this.ownAccounts.load();
  }

  private load(): void {
    this.signals.load();
    this.ownAccounts.load();
  }

  protected gotoBind(): void {
    const name = this.common.getLangByPath('ucenter.title.bindTradeAccount');
    this.common.gotoDetail('tabs/ucenter/trade/trade-account/bind', null, { needlogin: true, name });
  }

  protected gotoSubscription(id: string): void {
    const name = this.common.getLangByPath('ucenter.title.subscribeOrders');
    this.common.gotoDetail('tabs/ucenter/trade/subscribe-orders', { id }, { needlogin: true, name });
  }

  protected async onClickSelect(event: Event): Promise<void> {
    const accountList = this.ownAccounts.record();
    if (!accountList) return this.ownAccounts.load();
    if (!accountList.length) return this.gotoBind();
    const { data }: DialogAnswer<TradeAccount> = await this.common.openPopover(
      TradeSelectAccountPage,
      event,
      { data: this.accountData(), accountList },
      { cssClass: 'myAccount_popover poperover_100', translucent: true },
    );
    // Its rules begin anew, also when it's the same one.
    if (data?.id === this.accountData()?.id) this.rules.renew();
    else if (data) this.chosen.set(data.id);
  }

  protected async selectDate(event: Event): Promise<void> {
    const choices = periods.map(([value, label]) => ({ value, label: this.common.getLangByPath(label) }));
    const menu = { choices, current: this.subscribeDate() };
    const { data }: DialogAnswer<string> = await this.common.openPopover(ChoicePopoverPage, event, menu);
    if (data) this.subscribeDate.set(data);
  }

  protected updateData(change: RuleChange): void {
    this.rulesData.update((rows) => rows.map((row) => changedRule(row, change)));
  }

  protected operate(code: string, operate: FollowOperator): void {
    this.rulesData.update((rows) => rows.map((row) => (row.code === code ? { ...row, operate } : row)));
  }

  protected async nextOnClick(): Promise<void> {
    const complaint = this.complaint();
    if (complaint) {
      this.common.openErrToast(complaint);
      return;
    }
    const rules = this.rulesData().map(({ showVal, category_code, operate, value, name }): ShownRule => ({
      showVal,
      category_code,
      operate,
      value,
      name,
    }));
    const { TradeSubscribeConfirmPage } = await confirmation();
    await this.common.openModal(
      {
        component: TradeSubscribeConfirmPage,
        componentProps: { rules, subscribeData: this.subscribeData(rules) },
        cssClass: 'modal-80 no-safe-area-top',
      },
      ({ data }) => data === '0' && this.common.gotoBack(),
    );
  }

  private complaint(): string {
    if (!this.rulesData().length) return this.common.getLangByPath('ucenter.tips.chooseTradeAccount');
    const empty = this.rulesData().find(({ value }) => !value);
    return empty ? this.common.getLangByPath('ucenter.tips.fillIn').replace('{{name}}', empty.name) : '';
  }

  private subscribeData(rules: readonly ShownRule[]): SubscribeData {
    const [own, followed] = [this.accountData(), this.signalData()];
    return {
      trade_account: own?.account ?? '',
      trade_id: own?.id ?? '',
      trade_userId: own?.user_id ?? '',
      followed_account: followed?.account ?? '',
      followed_id: followed?.id ?? '',
      followed_userId: followed?.user_id ?? '',
      subscribeDate: this.subscribeDate(),
      is_simulate_account: followed?.is_simulate_account ?? '0',
      symbol_code: rules.findLast(({ category_code }) => category_code === 'SYMBOL')?.value ?? '',
    };
  }

  private getRules(): Observable<ApiResponse<FollowRuleRow[]>> {
    const accounts = JSON.parse(this.pair()) as { signal_account_id: string; account_id: string };
    return this.http.post('?route=trade/follow_category/search', {}).pipe(
      switchMap((categories) =>
        this.http.post('?route=trade/account_symbol/get_signal_symbols', accounts).pipe(
          map((answer) => ({
            ...answer,
            data: categories.data?.list.map((category) => ruleRow(category, answer.data ?? [])) ?? null,
          })),
        ),
      ),
    );
  }
}
