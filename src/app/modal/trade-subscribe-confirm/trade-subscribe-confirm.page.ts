import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { RiskConsentComponent } from '../../components/content/risk-consent.component';
import { PlayMoneyComponent } from '../../components/trade-orders/play-money.component';
import { ruleWords, type ShownRule, type SubscribeData } from '../../components/trade-rules/subscription';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { CommonService } from '../../service/common.service';
import { DialogSending } from '../../service/dialog-sending';
import { HttpService } from '../../service/http.service';
import { sendOnce } from '../../service/request-id';

const day = 86_400;

/** What somebody is about to copy, before he agrees. Closes with "0" once the subscription runs. */
@Component({
  selector: 'app-trade-subscribe-confirm',
  imports: [DateFormatPipe, PageBarComponent, PlayMoneyComponent, RiskConsentComponent, TranslatePipe],
  templateUrl: './trade-subscribe-confirm.page.html',
  styles: `
    .ledger div {
      padding: 6px 0;
    }
    .form {
      display: block;
    }
  `,
  styleUrl: '../sheet-form.css',
})
export class TradeSubscribeConfirmPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  readonly rules = input<readonly ShownRule[]>([]);
  readonly subscribeData = input.required<SubscribeData>();

  protected readonly wordsOf = ({ operate, showVal, value }: ShownRule) =>
    ruleWords(operate, showVal || value, (key) => this.common.getLangByPath(key));
  protected readonly begins = Math.floor(Date.now() / 1000);
  protected readonly ends = computed(() => this.begins + Number(this.subscribeData().subscribeDate) * day);
  protected readonly isAgreed = signal(false);
  protected readonly sending = new DialogSending();

  protected submitClick(): void {
    if (!this.isAgreed()) {
      this.common.openErrToast(this.common.getLangByPath('modal.tips.agreeTipsAndRules'));
      return;
    }
    const { trade_id, followed_userId, followed_id, subscribeDate } = this.subscribeData();
    const order = {
      trade_account_id: trade_id,
      followed_user_id: followed_userId,
      followed_trade_account_id: followed_id,
      econtract: '1',
      agree_with_private_rules: '1',
      private_rules: '1',
      remark: '1',
      dates: subscribeDate,
      currency: '',
      price: '1',
      rules: [...this.rules()],
    };
    const request = sendOnce(`subscription of ${trade_id} to ${followed_id}`, (request_id) =>
      this.http.post('?route=trade/follow_order/insert', { ...order, request_id }),
    );
    this.sending.run(request, () => {
      this.common.openSuccessToast(this.common.getLangByPath('modal.tips.subscriptionSucceeded'));
      void this.common.closeModal('0');
    });
  }
}
