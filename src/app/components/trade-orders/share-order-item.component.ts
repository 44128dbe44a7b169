import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeOrder } from '../../../../contract/trade/account';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { IconDirective } from '../common/icon/icon.directive';

type Ticket = string | number;

/** Tickets come as numbers or as texts. */
export const isSameTicket = (one: Ticket, other: Ticket): boolean => String(one) === String(other);

/** An order to tick; a tap on its lines unfolds the details. */
@Component({
  selector: 'app-share-order-item',
  imports: [DateFormatPipe, IconDirective, TranslatePipe],
  templateUrl: './share-order-item.component.html',
  styleUrl: './share-order-item.component.css',
  host: { class: 'deal order' },
})
export class ShareOrderItemComponent {
  readonly data = input.required<TradeOrder>();
  /** The ticket of the unfolded order, and that of the ticked one; 0 is none. */
  readonly showTicket = input<Ticket>(0);
  readonly radioTicket = input<Ticket>(0);
  readonly clickRadio = output<Ticket>();
  readonly showOrderItem = output<Ticket>();

  protected readonly isOpen = computed(() => isSameTicket(this.showTicket(), this.data().ticket));
  protected readonly isTicked = computed(() => isSameTicket(this.radioTicket(), this.data().ticket));
  protected readonly figures = computed(() => {
    const { lots, swap, commission, takeProfit, stopLoss } = this.data();
    return [
      { label: 'community.text.volumeBusiness', value: lots },
      { label: 'community.text.InventoryCost', value: swap },
      { label: 'community.text.serviceCharge', value: commission },
      { label: 'community.text.stopProfit', value: takeProfit },
      { label: 'community.text.stopLoss', value: stopLoss },
    ];
  });
}
