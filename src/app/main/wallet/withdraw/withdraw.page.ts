import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { BankCard } from '../../../../../contract/members/bank_card';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { WholeNumberDirective } from '../../../components/fields/whole-number.directive';
import { PayBarComponent } from '../../../components/paying/pay-bar.component';
import { Paying } from '../../../components/paying/paying';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenBackWithChanges } from '../../../service/purse-changes';
import { whenUserChanges } from '../../../service/user-changes';
import { grouped } from '../../../utils/grouped';
import { loadAhead } from '../../../utils/load-ahead';
import { SingleRecord } from '../../../utils/single-record';

const pickCard = () => import('../../../modal/withdraw-card/withdraw-card.page');
const limits = { least: 1000, most: 20_000 };
const cents = { minimumFractionDigits: 2, maximumFractionDigits: 2 };

/** Earned gold coins go to a bank card. */
@Component({
  selector: 'app-withdraw',
  imports: [
    FormsModule,
    GroupedPipe,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PayBarComponent,
    TranslatePipe,
    WholeNumberDirective,
  ],
  templateUrl: './withdraw.page.html',
  styleUrl: './withdraw.page.css',
})
export class WithdrawPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly cards = new SingleRecord(() => this.http.post('?route=members/userinfo/find_my_bank_card', {}));
  protected readonly profit = new SingleRecord(() =>
    this.http.post('?route=members/profit_count/profit_key_data', { type: 1, profit_type: 'all' }),
  );
  private readonly rates = new SingleRecord(() => this.http.post('?route=members/deposit/huilv', {}));

  private readonly chosen = signal<BankCard | undefined>(undefined);
  /** The chosen one while it is there; else the first. */
  protected readonly card = computed(() => {
    const cards = this.cards.record() ?? [];
    return cards.find(({ id }) => id === this.chosen()?.id) ?? cards[0];
  });
  protected readonly cardName = computed(() => {
    const card = this.card();
    return card && `${card.name}(${card.num.slice(-4)})`;
  });
  protected readonly most = computed(() => Number(this.profit.record()?.tixian_count) || 0);

  protected readonly value = signal('');
  protected readonly dollars = computed(() =>
    Number(this.value()) > 0 ? `$${grouped(Number(this.value()) / 10)}` : '',
  );
  protected readonly hasRates = computed(() => !!this.rates.record()?.length);
  protected readonly yuan = computed(() => {
    const rate = Number(this.rateOf('usa_rmb'));
    return Number.isNaN(rate) ? 'N/A' : ((Number(this.value()) / 10) * rate).toLocaleString('en-US', cents);
  });
  protected readonly isReady = computed(() => Number(this.value()) >= limits.least && !!this.card());
  protected readonly paying = new Paying();

  constructor() {
    this.load();
    this.rates.load();
    whenBackWithChanges(() => this.load());
    whenUserChanges(() => {
      this.cards.renew();
      this.profit.renew();
    });
    loadAhead(pickCard);
  }

  protected load(): void {
    this.cards.load();
    this.profit.load();
  }

  protected rateOf(name: 'usa_rmb' | 'usa_hk'): string {
    return this.rates.record()?.find(({ item_name }) => item_name === name)?.item_value ?? 'N/A';
  }

  protected async selectCard(): Promise<void> {
    const { WithdrawCardPage } = await pickCard();
    const componentProps = { selected: this.card() };
    await this.common.openModal(
      { component: WithdrawCardPage, componentProps, cssClass: 'modal-40 no-safe-area-top' },
      ({ data }: DialogAnswer<BankCard>) => {
        if (!data) return;
        this.chosen.set(data);
        // It may have been bound on another phone.
        if (this.card()?.id !== data.id) this.cards.load();
      },
    );
  }

  protected addCard(): void {
    const name = this.common.getLangByPath('wallet.text.addCard');
    this.common.gotoDetail('ucenter/wallet/add-card', {}, { needlogin: true, fullscreen: false, name });
  }

  protected async submit(): Promise<void> {
    const [value, bank_id] = [this.value(), this.card()?.id];
    const complaint = this.complaint();
    if (complaint || !bank_id) return this.common.openErrToast(this.common.getLangByPath(complaint));
    const answer = await this.paying.pay({
      what: 'withdrawal',
      done: 'wallet.text.submitSuccess',
      send: (request_id) => this.http.post('?route=members/userinfo/user_tixian', { bank_id, value, request_id }),
    });
    if (answer) this.value.set('');
    // There is less to withdraw now. Refused: another phone has withdrawn meanwhile, or removed the card.
    if (!this.paying.isUnanswered()) this.load();
  }

  /** The key of what is wrong; "" when nothing is. */
  private complaint(): string {
    const value = Number(this.value());
    if (!this.card()) return 'wallet.text.widthdrawWarnText1';
    if (!(value >= limits.least)) return 'wallet.text.widthdrawWarnText2';
    if (value > limits.most) return 'wallet.text.widthdrawWarnText3';
    return value > this.most() ? 'wallet.text.widthdrawWarnText4' : '';
  }
}
