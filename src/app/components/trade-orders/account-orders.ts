import { computed, inject, signal } from '@angular/core';
import type { TradeAccount, TradeOrder } from '../../../../contract/trade/account';
import { HttpService } from '../../service/http.service';
import { formatDate } from '../../utils/dates';
import { PagedList } from '../../utils/paged-list';
import type { OrderType } from './selection';

const week = 7 * 86_400_000;
const startOfDay = (time: number) => `${formatDate(new Date(time), 'yyyy-MM-dd')} 00:00:00`;

/** The trades of one account: the open ones, or those of the last seven days. `<app-order-source>` chooses which. */
export class AccountOrders {
  readonly account = signal<TradeAccount | undefined>(undefined);
  readonly type = signal<OrderType>(0);
  readonly isHistory = computed(() => this.type() === 1);
  /** One page; what was asked for another account or tab is dropped. */
  readonly list = new PagedList<TradeOrder>({
    idOf: ({ ticket }) => String(ticket),
    load: () => this.request(this.account()?.id ?? ''),
  });
  private readonly http = inject(HttpService);

  show(account: TradeAccount, type: OrderType): void {
    this.account.set(account);
    this.type.set(type);
    this.list.start({ clear: true });
  }

  private request(account_id: string) {
    if (!this.isHistory()) return this.http.post('?route=trade/account/get_open_order', { account_id });
    const now = Date.now();
    const days = { order_time_from: startOfDay(now - week), order_time_to: startOfDay(now) };
    return this.http.post('?route=trade/account/get_order_history', { account_id, ...days });
  }
}
