import { Component, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeAccount, TradeOrder } from '../../../../contract/trade/account';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import { Capture } from '../../components/snapshots/capture';
import { orderCard } from '../../components/snapshots/order-card';
import { SnapshotRowComponent } from '../../components/snapshots/snapshot-row.component';
import { AccountOrders } from '../../components/trade-orders/account-orders';
import { OrderSourceComponent } from '../../components/trade-orders/order-source.component';
import type { TradeOrderSelection } from '../../components/trade-orders/selection';
import { isSameTicket } from '../../components/trade-orders/share-order-item.component';
import { DateFormatPipe } from '../../pipes/date-format.pipe';

/**
 * Picks one of one's trades for an article. Closes with the address of its picture: `{ url }`. `data` says where it
 * begins: a trade that the article shows already, or the first account with the type 0.
 */
@Component({
  selector: 'app-order-snapshoot',
  imports: [
    DateFormatPipe,
    ListStateComponent,
    OrderSourceComponent,
    PickerFrameComponent,
    SnapshotRowComponent,
    TranslatePipe,
  ],
  templateUrl: './order-snapshoot.page.html',
  styleUrl: './order-snapshoot.page.css',
})
export class OrderSnapshootPage implements OnInit {
  readonly data = input.required<TradeAccount & Partial<TradeOrderSelection>>();
  readonly accountList = input<readonly TradeAccount[]>([]);

  protected readonly capture = new Capture();
  protected readonly orders = new AccountOrders();
  protected readonly chosen = signal<TradeOrder | undefined>(undefined);

  ngOnInit(): void {
    this.orders.show(this.data(), this.data().type ?? 0);
  }

  protected isChosen({ ticket }: TradeOrder): boolean {
    const chosen = this.chosen();
    return !!chosen && isSameTicket(chosen.ticket, ticket);
  }

  protected linesOf(order: TradeOrder) {
    return [
      { label: 'community.text.jianCang', value: order.openPrice },
      { label: 'community.text.close', value: order.closePrice },
      { label: 'community.text.stopProfit', value: order.takeProfit },
      { label: 'news.text.stop', value: order.stopLoss },
    ];
  }

  protected clickItem(order: TradeOrder): void {
    this.chosen.set(order);
  }

  protected confirm(): void {
    const order = this.chosen();
    if (order?.ticket) void this.capture.take(() => orderCard(order));
  }
}
