import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { UcenterService } from '../../service/ucenter.service';

/** The reader's gold coins in a dialog that spends some, and the way to more of them. */
@Component({
  selector: 'app-balance',
  imports: [TranslatePipe],
  template: `
    {{ 'wallet.text.balance' | translate }} <span class="num">{{ dianquan() }}</span>
    <button type="button" class="accent" (click)="gotoRecharge()">{{ 'wallet.text.recharge' | translate }}</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 4px;
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-050);
    }
    button {
      height: var(--vt-tap);
      padding: 0 8px;
    }
  `,
})
export class BalanceComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  protected readonly dianquan = signal(this.stored());

  constructor() {
    // Others may have paid this reader since his record was stored.
    inject(UcenterService).updateUserinfo(() => this.dianquan.set(this.stored()));
  }

  protected async gotoRecharge(): Promise<void> {
    await this.common.closeModal();
    const name = this.common.getLangByPath('wallet.text.recharge');
    this.common.gotoDetail('ucenter/wallet/recharge', null, { needlogin: true, name });
  }

  private stored(): string {
    return this.http.getUserinfo()?.dianquan || '0';
  }
}
