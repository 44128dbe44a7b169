import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { CommonService } from '../../service/common.service';
import { UcenterService } from '../../service/ucenter.service';
import { stored } from '../../utils/stored';
import { round2 } from '../../utils/utils';

/** The reader's gold coins where he spends some, and the way to more of them; with the class `cell` as a row of a group. */
@Component({
  selector: 'app-balance',
  imports: [GroupedPipe, TranslatePipe],
  template: `
    {{ 'wallet.text.balance' | translate }} <span class="num">{{ dianquan() | grouped }}</span>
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
    :host(.cell) {
      justify-content: flex-start;
      font-size: inherit;
      color: inherit;
    }
    :host(.cell) .num {
      margin-left: auto;
      font-size: var(--vt-text-small);
      color: var(--vt-font-color-050);
    }
    button {
      height: var(--vt-tap);
      padding: 0 8px;
    }
    :host([inert]) button {
      color: var(--vt-font-color-030);
    }
  `,
})
export class BalanceComponent {
  private readonly common = inject(CommonService);
  private readonly user = stored('userinfo');
  protected readonly dianquan = computed(() => round2(this.user()?.dianquan) || 0);

  constructor() {
    // Others may have paid this reader since his record was stored.
    inject(UcenterService).updateUserinfo();
  }

  protected async gotoRecharge(): Promise<void> {
    await this.common.closeModal();
    const name = this.common.getLangByPath('wallet.text.recharge');
    this.common.gotoDetail('ucenter/wallet/recharge', null, { needlogin: true, name });
  }
}
