import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeAccount } from '../../../../contract/trade/account';
import { CommonService } from '../../service/common.service';
import type { DialogAnswer } from '../../service/common-dialogs';
import { IconDirective } from '../common/icon/icon.directive';
import type { AccountOrders } from './account-orders';
import type { OrderType } from './selection';
import { TradeSelectAccountPage } from './trade-select-account.page';

/** Above a list of one's trades: the account, which a tap changes, and whether they are open or over. */
@Component({
  selector: 'app-order-source',
  imports: [IconDirective, TranslatePipe],
  templateUrl: './order-source.component.html',
  styleUrl: './order-source.component.css',
})
export class OrderSourceComponent {
  private readonly common = inject(CommonService);
  readonly orders = input.required<AccountOrders>();
  readonly accountList = input.required<readonly TradeAccount[]>();
  /** Other trades are shown: what was chosen among the old ones is forgotten. */
  readonly changed = output<void>();

  protected clickOrder(type: OrderType): void {
    const account = this.orders().account();
    if (account) this.show(account, type);
  }

  protected async clickSelect(event: Event): Promise<void> {
    const lists = { data: this.orders().account(), accountList: this.accountList() };
    const { data }: DialogAnswer<TradeAccount> = await this.common.openPopover(TradeSelectAccountPage, event, lists);
    if (data) this.show(data, 0);
  }

  private show(account: TradeAccount, type: OrderType): void {
    this.changed.emit();
    this.orders().show(account, type);
  }
}
