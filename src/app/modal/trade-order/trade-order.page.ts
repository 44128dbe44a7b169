import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeAccount, TradeOrder } from '../../../../contract/trade/account';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import type { OrderType, TradeOrderSelection } from '../../components/trade-orders/selection';
import { isSameTicket, ShareOrderItemComponent } from '../../components/trade-orders/share-order-item.component';
import { TradeSelectAccountPage } from '../../components/trade-orders/trade-select-account.page';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { formatDate } from '../../utils/dates';
import { PagedList } from '../../utils/paged-list';

type Ticket = string | number;

const week = 7 * 86_400_000;
const startOfDay = (time: number) => `${formatDate(new Date(time), 'yyyy-MM-dd')} 00:00:00`;
/** The trades of one's own accounts, of which one is chosen to be shown. */
@Component({
  selector: 'app-trade-order',
  imports: [IconDirective, ListStateComponent, PickerFrameComponent, ShareOrderItemComponent, TranslatePipe],
  templateUrl: './trade-order.page.html',
  styleUrl: './trade-order.page.css',
})
export class TradeOrderPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  /** An account, or an earlier choice. */
  readonly data = input.required<TradeAccount & Partial<TradeOrderSelection>>();
  readonly accountList = input<readonly TradeAccount[]>([]);

  protected readonly accountData = linkedSignal<TradeAccount>(() => this.data());
  protected readonly orderType = signal<OrderType>(0);
  protected readonly radioTicket = signal<Ticket>(0);
  protected readonly showTicket = signal<Ticket>(0);
  protected readonly isHistory = computed(() => this.orderType() === 1);
  /** One page; what was asked for another account or tab is dropped. */
  protected readonly orders = new PagedList<TradeOrder>({
    idOf: ({ ticket }) => String(ticket),
    load: () => this.request(this.accountData().id),
  });

  ngOnInit(): void {
    const { ticket, type } = this.data();
    this.radioTicket.set(ticket || 0);
    this.orderType.set(type ?? 0);
    this.orders.start();
  }

  protected showTab(type: OrderType): void {
    this.orderType.set(type);
    this.radioTicket.set(0);
    this.showTicket.set(0);
    this.orders.start({ clear: true });
  }

  protected async openAccounts(event: Event): Promise<void> {
    const lists = { data: this.accountData(), accountList: this.accountList() };
    const { data } = await this.common.openPopover<TradeAccount>(TradeSelectAccountPage, event, lists);
    if (!data) return;
    this.accountData.set(data);
    this.showTab(0);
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
    const account: TradeAccount & { password?: string } = { ...this.accountData() };
    // Some servers send it along. It is nobody's business in a draft.
    delete account.password;
    const type = this.orderType();
    void this.common.closeModal<TradeOrderSelection>({ ...account, ticket, account_id: account.id, type });
  }

  private request(account_id: string) {
    if (!this.isHistory()) return this.http.post('?route=trade/account/get_open_order', { account_id });
    const now = Date.now();
    const days = { order_time_from: startOfDay(now - week), order_time_to: startOfDay(now) };
    return this.http.post('?route=trade/account/get_order_history', { account_id, ...days });
  }
}
