import { Component, inject } from '@angular/core';
import { TwoWaysComponent } from '../../components/common/two-ways/two-ways.component';
import { CommonService } from '../../service/common.service';

/** There are too few gold coins, and a way to more of them. */
@Component({
  selector: 'app-balance-insufficient',
  imports: [TwoWaysComponent],
  template: `
    <h2>提示</h2>
    <app-two-ways text="" no="取消购买" yes="前往充值" (refused)="close()" (agreed)="gotoRecharge()"
      >您的金币余额不足, <br />
      请前往充值后再进行购</app-two-ways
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
    this.common.gotoDetail('ucenter/wallet/recharge', null, { needlogin: true, name: '充值' });
  }
}
