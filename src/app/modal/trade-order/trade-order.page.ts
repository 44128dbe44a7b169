import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeAccount } from '../../../../contract/trade/account';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { AccountOrders } from '../../components/trade-orders/account-orders';
import { OrderSourceComponent } from '../../components/trade-orders/order-source.component';
import type { TradeOrderSelection } from '../../components/trade-orders/selection';
import { isSameTicket, ShareOrderItemComponent } from '../../components/trade-orders/share-order-item.component';
import { CommonService } from '../../service/common.service';

type Ticket = string | number;

/** The trades of one's own accounts, of which one is chosen to be shown. */
@Component({
  selector: 'app-trade-order',
  imports: [ListStateComponent, OrderSourceComponent, PickerFrameComponent, ShareOrderItemComponent, TranslatePipe],
  templateUrl: './trade-order.page.html',
  styleUrl: './trade-order.page.css',
})
export class TradeOrderPage implements OnInit {
  private readonly common = inject(CommonService);
  /** An account, or an earlier choice. */
  readonly data = input.required<TradeAccount & Partial<TradeOrderSelection>>();
  readonly accountList = input<readonly TradeAccount[]>([]);

  protected readonly orders = new AccountOrders();
  protected readonly radioTicket = signal<Ticket>(0);
  protected readonly showTicket = signal<Ticket>(0);

  ngOnInit(): void {
    const { ticket, type } = this.data();
    this.radioTicket.set(ticket || 0);
    this.orders.show(this.data(), type ?? 0);
  }

  protected forget(): void {
    this.radioTicket.set(0);
    this.showTicket.set(0);
  }

  protected clickRadio(ticket: Ticket): void {
    this.radioTicket.update((ticked) => (isSameTicket(ticked, ticket) ? 0 : ticket));
  }

  protected showOrderItem(ticket: Ticket): void {
    this.showTicket.update((shown) => (isSameTicket(shown, ticket) ? 0 : ticket));
  }

  protected confirm(): void {
    const ticket = this.radioTicket();
    if (!ticket) return;
    const account = { ...this.orders.account() } as TradeAccount & { password?: string };
    // Some servers send it along. It is nobody's business in a draft.
    delete account.password;
    const type = this.orders.type();
    void this.common.closeModal<TradeOrderSelection>({ ...account, ticket, account_id: account.id, type });
  }
}
