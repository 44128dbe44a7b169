import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupPrices } from '../../../../contract/community/group';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { MomentFormatPipe } from '../../pipes/moment-format.pipe';
import { isOnSale } from '../../service/groups/prices';

/**
 * While a circle has a limited offer: what it costs otherwise, and until when. Nothing at other times. Beside the price of
 * another period, or of none, `isNamed` says for which one it is.
 */
@Component({
  selector: 'app-offer',
  imports: [GroupedPipe, MomentFormatPipe, TranslatePipe],
  template: `
    @if (isOn()) {
      <span>{{
        (isNamed() ? 'payment.group.label.permanent_offer' : 'payment.group.label.offer')
          | translate: { price: prices().sales_payvalue | grouped, value: prices().payvalue | grouped }
      }}</span>
      <span>{{ 'payment.group.label.offer_ends' | translate: { value: prices().etime | momentFormat } }}</span>
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--vt-coin);
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
    }
    span {
      display: inline-block;
      margin-right: 8px;
    }
  `,
  host: { class: 'num' },
})
export class OfferComponent {
  readonly prices = input.required<GroupPrices>();
  readonly isNamed = input(false, { transform: booleanAttribute });
  protected readonly isOn = computed(() => isOnSale(this.prices()) && Number(this.prices().payvalue) > 0);
}
