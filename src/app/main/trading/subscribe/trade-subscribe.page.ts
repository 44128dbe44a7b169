import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { TradeAccount, TradeSignal } from '../../../../../contract/trade/account';
import type { FollowOperator } from '../../../../../contract/trade/follow_order';
import { ChoicePopoverPage } from '../../../components/common/choice-menu/choice-popover.page';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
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
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { loadAhead } from '../../../utils/load-ahead';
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
  protected readonly signalData = signal<TradeSignal | undefined>(undefined);
  protected readonly accountList = signal<readonly TradeAccount[]>([]);
  protected readonly accountData = signal<TradeAccount | undefined>(undefined);
  protected readonly subscribeDate = signal('14');
  protected readonly rulesData = signal<readonly FollowRuleRow[]>([]);
  protected readonly state = signal<ListFace>('loading');
  protected readonly kindOf = kindOf;
  protected readonly periodLabel = computed(() => periods.find(([days]) => days === this.subscribeDate())?.[1] ?? '');
  /** Rules of an account that is no longer the chosen one are dropped. */
  private asked = 0;

  constructor() {
    loadAhead(confirmation);
    void this.load();
    whenOnline(() => this.state() === 'failed' && void this.load());
    whenUserChanges(() => {
      // After an expired login the same reader finds his rules as he has set them.
      const isOwn = this.accountData()?.user_id === this.viewer()?.uid;
      if (this.token() && !isOwn) void this.load();
    });
  }

  /** Whoever had no account may have linked one meanwhile. */
  ionViewWillEnter(): void {
    if (this.state() !== 'loading' && !this.accountData()) void this.load();
  }

  /** Also after a new login or a lost line: the chosen account stays, where it's still the reader's. */
  protected async load(): Promise<void> {
    this.state.set('loading');
    this.rulesData.set([]);
    const uid = this.query.uid || '0';
    const ownOnes = this.token()
      ? this.ask(this.http.post('?route=trade/account/search_my_accounts', { page: 1, pageSize: '25' }))
      : undefined;
    const signals = await this.ask(
      this.http.post('?route=trade/account/search_accounts_by_signal', { page: '1', pageSize: '20', uid }),
    );
    if (!signals) return this.state.set('failed');
    this.signalData.set(signals.list.find(({ id }) => id === this.query.id) ?? signals.list[0]);
    if (!ownOnes) return;
    const own = await ownOnes;
    if (!own) return this.state.set('failed');
    this.accountList.set(own.list);
    this.accountData.update((chosen) => own.list.find(({ id }) => id === chosen?.id) ?? own.list[0]);
    if (own.list.length) await this.getRules();
    else this.state.set('empty');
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
    if (this.state() === 'empty') return this.gotoBind();
    if (!this.accountList().length) return this.load();
    const { data }: DialogAnswer<TradeAccount> = await this.common.openPopover(
      TradeSelectAccountPage,
      event,
      { data: this.accountData(), accountList: this.accountList() },
      { cssClass: 'myAccount_popover poperover_100', translucent: true },
    );
    if (!data) return;
    this.accountData.set(data);
    await this.getRules();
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

  private async getRules(): Promise<void> {
    const asked = ++this.asked;
    this.state.set('loading');
    // They belong to the account that was chosen before.
    this.rulesData.set([]);
    const categories = await this.ask(this.http.post('?route=trade/follow_category/search', {}));
    const ids = { signal_account_id: this.signalData()?.id ?? '0', account_id: this.accountData()?.id ?? '0' };
    const symbols = await firstValueFrom(this.http.post('?route=trade/account_symbol/get_signal_symbols', ids)).catch(
      () => undefined,
    );
    if (asked !== this.asked) return;
    const isThere = !!categories && symbols?.errcode === '0';
    if (isThere) this.rulesData.set(categories.list.map((category) => ruleRow(category, symbols.data ?? [])));
    this.state.set(isThere ? 'shown' : 'failed');
  }

  /** Nothing when it was refused or got lost: the API client has said why. */
  private async ask<Data>(request: Observable<ApiResponse<Data>>): Promise<Data | undefined> {
    const answer = await firstValueFrom(request).catch(() => undefined);
    return answer?.errcode === '0' ? (answer.data ?? undefined) : undefined;
  }
}
