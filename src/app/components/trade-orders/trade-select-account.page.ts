import { Component, inject, input } from '@angular/core';
import type { TradeAccount } from '../../../../contract/trade/account';
import { CommonService } from '../../service/common.service';
import { IconDirective } from '../common/icon/icon.directive';

/**
 * A small menu of one's trading accounts; it closes with the tapped one.
 *   common.openPopover<TradeAccount>(TradeSelectAccountPage, event, { data: account, accountList })
 */
@Component({
  selector: 'app-trade-select-account',
  imports: [IconDirective],
  template: `
    <div role="radiogroup">
      @for (account of accountList(); track account.id) {
        @let isCurrent = account.id === data()?.id;
        <button type="button" class="cell two" role="radio" [attr.aria-checked]="isCurrent" (click)="choose(account)">
          <span class="grow">
            <b class="num">{{ account.account }}</b>
            <small class="cut">{{ account.trade_company_code }}</small>
          </span>
          <i class="tick" [class.on]="isCurrent"><svg icon="check" class="i-12"></svg></i>
        </button>
      }
    </div>
  `,
  styles: '.cell { --from: 12px; }',
})
export class TradeSelectAccountPage {
  private readonly common = inject(CommonService);
  readonly data = input<Pick<TradeAccount, 'id'>>();
  readonly accountList = input.required<readonly TradeAccount[]>();

  protected choose(account: TradeAccount): void {
    void this.common.closePopover(account);
  }
}
