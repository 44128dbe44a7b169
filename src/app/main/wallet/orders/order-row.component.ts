import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MyOrder } from '../../../../../contract/members/my_order';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import type { IconName } from '../../../components/common/icon/icons';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { canDel, canRefund, canUse, statusOf } from './order-rules';

export type OrderDeed = 'open' | 'logistics' | 'download' | 'use' | 'refund' | 'delete';

const kinds: Record<MyOrder['type'], { icon: IconName; label: string }> = {
  '2': { icon: 'heart', label: 'ucenter.my-order.reward' },
  '3': { icon: 'doc', label: 'ucenter.my-order.haowen' },
  '4': { icon: 'help', label: 'ucenter.my-order.wenda' },
  '5': { icon: 'people', label: 'ucenter.my-order.group' },
  '6': { icon: 'learn', label: 'ucenter.my-order.course' },
  '7': { icon: 'medal', label: 'ucenter.my-order.xuanshang' },
  '8': { icon: 'ticket', label: 'shop.title.shoppingMall' },
};
const goodsIcons: Record<string, IconName> = { '1': 'ticket', '2': 'truck', '3': 'image' };

/** Something that was paid for, with what one can still do about it. */
@Component({
  selector: 'app-order-row',
  imports: [DateFormatPipe, GroupedPipe, IconDirective, TranslatePipe],
  templateUrl: './order-row.component.html',
  styleUrl: './order-row.component.css',
  host: { class: 'group' },
})
export class OrderRowComponent {
  readonly order = input.required<MyOrder>();
  readonly deed = output<OrderDeed>();

  protected readonly kind = computed(() => kinds[this.order().type]);
  protected readonly icon = computed(() => goodsIcons[this.order().cate_id ?? ''] ?? this.kind().icon);
  protected readonly status = computed(() => statusOf(this.order()));
  protected readonly deeds = computed(() => {
    const order = this.order();
    const isGoods = order.type === '8';
    const offers: [OrderDeed, string, unknown][] = [
      ['open', 'ucenter.my-order.open', order.quote],
      ['logistics', 'ucenter.my-order.logistics', isGoods && order.logistics_company && order.logistics],
      ['download', 'ucenter.my-order.download', isGoods && order.cate_id === '3'],
      ['use', 'ucenter.my-order.use', canUse(order)],
      ['refund', 'ucenter.my-order.refund', canRefund(order)],
      ['delete', 'ucenter.my-order.delete', canDel(order)],
    ];
    return offers.filter(([, , isOffered]) => isOffered).map(([name, label]) => ({ name, label }));
  });
  /** Of goods only what was really paid is named. */
  protected readonly hasCoins = computed(() => this.order().type !== '8' || Number(this.order().pay_value) > 0);
  protected readonly hasScore = computed(() => Number(this.order().score) > 0);
}
