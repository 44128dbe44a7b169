import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Broker } from '../../../../../contract/trade/company_recommond';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { RiskConsentComponent } from '../../../components/content/risk-consent.component';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';
import { UcenterService } from '../../../service/ucenter.service';
import { loadAhead } from '../../../utils/load-ahead';
import { whenWriterChanges } from '../../../utils/own-items';
import { storage } from '../../../utils/storage';
import { brokerPage } from './broker-page';
import { ConnectionLineComponent } from './connection-line.component';
import { ConnectionTest, refusalIn } from './connection-test';
import { PasswordLineComponent } from './password-line.component';

const pickBroker = () => import('../../../modal/select-borker/select-borker.page');

/** Links an account at a broker: from then on its trades can be shown, copied into it, or copied from it. */
@Component({
  selector: 'app-trade-account-bind',
  imports: [
    ChoiceRowComponent,
    ConnectionLineComponent,
    FormsModule,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PasswordLineComponent,
    RiskConsentComponent,
    TranslatePipe,
  ],
  templateUrl: './trade-account-bind.page.html',
  styleUrl: './account-form.css',
})
export class TradeAccountBindPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);

  protected readonly broker = signal<Broker | undefined>(undefined);
  protected readonly account = signal('');
  protected readonly password = signal('');
  protected readonly isSimulated = signal(false);
  protected readonly isSignal = signal(false);
  protected readonly isAggreRule = signal(false);
  protected readonly brokerPage = brokerPage;

  protected readonly test = new ConnectionTest();
  protected readonly sending = new Sending();
  private readonly bind_params = computed(() => ({
    trade_company_code: this.broker()?.code ?? '',
    trade_company_name: this.broker()?.name ?? '',
    account: this.account().trim(),
    password: this.password(),
    is_simulate_account: this.isSimulated() ? '1' : '0',
    is_signal: this.isSignal() ? '1' : '0',
    status: '',
  }));
  protected readonly isFilled = computed(() => {
    const { trade_company_code, account, password } = this.bind_params();
    return !!(trade_company_code && account && password);
  });
  /** What the broker had against these words. */
  protected readonly refusal = linkedSignal<unknown, string>({
    source: () => [this.broker(), this.account(), this.password()],
    computation: () => '',
  });

  constructor() {
    loadAhead(pickBroker);
    whenWriterChanges(() => {
      for (const field of [this.account, this.password]) field.set('');
    });
  }

  protected async selectBroker(): Promise<void> {
    const { SelectBorkerPage } = await pickBroker();
    const dialog = { component: SelectBorkerPage, cssClass: 'modal-80 no-safe-area-top' };
    await this.common.openModal(dialog, ({ data }: DialogAnswer<Broker>) => data && this.broker.set(data));
  }

  protected async doConnectTest(): Promise<void> {
    const { trade_company_code, account, password } = this.bind_params();
    this.refusal.set(await this.test.run(trade_company_code, account, password));
  }

  /** Whoever agrees here agrees to the privacy policy, too, where the phone has asked for that. */
  protected onClickRule(isAgreed: boolean): void {
    this.isAggreRule.set(isAgreed);
    const { agree_privacy } = storage.read('setting');
    if (isAgreed && agree_privacy) storage.change('setting', { agree_privacy: { ...agree_privacy, agree: '0' } });
  }

  protected async doBindAccount(): Promise<void> {
    const answer = await this.sending.ask(this.http.post('?route=trade/account/bind', this.bind_params()));
    this.refusal.set(refusalIn(answer));
    if (answer?.errcode !== '0' || !answer.data) return;
    // Whoever publishes an account sends signals from now on.
    this.ucenterService.updateUserinfo();
    this.common.openSuccessToast(this.common.getLangByPath('common.tips.success'));
  }
}
