import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { CommonService } from '../../service/common.service';

/** There are too few gold coins, and a way to more of them. */
@Component({
  selector: 'app-balance-insufficient',
  imports: [TranslatePipe, TwoWaysComponent],
  template: `
    <h2>{{ 'chat.text.hint' | translate }}</h2>
    <app-two-ways
      text=""
      [no]="'wallet.text.giveUpBuying' | translate"
      [yes]="'wallet.text.goTopUp' | translate"
      (refused)="close()"
      (agreed)="gotoRecharge()"
      >{{ 'wallet.text.tooFewCoins' | translate }} <br />
      {{ 'wallet.text.topUpFirst' | translate }}</app-two-ways
    >
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--ion-safe-area-bottom, 0px);
      background: var(--vt-card);
    }
    h2 {
      padding-top: 16px;
      font-size: var(--vt-text-title);
      line-height: var(--vt-lead-title);
      text-align: center;
    }
    app-two-ways {
      padding-top: 4px;
    }
  `,
})
export class BalanceInsufficientPage {
  private readonly common = inject(CommonService);

  protected close(): void {
    void this.common.closeModal();
  }

  protected async gotoRecharge(): Promise<void> {
    await this.common.closeModal();
    this.common.gotoDetail('ucenter/wallet/recharge', null, {
      needlogin: true,
      name: this.common.getLangByPath('wallet.text.recharge'),
    });
  }
}
