import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupPrices } from '../../../../contract/community/group';
import { GroupedPipe } from '../../pipes/grouped.pipe';
import { MomentFormatPipe } from '../../pipes/moment-format.pipe';
import { isOnSale } from '../../service/groups/prices';

/** While a circle has a limited offer: what it costs otherwise, and until when. Nothing at other times. */
@Component({
  selector: 'app-offer',
  imports: [GroupedPipe, MomentFormatPipe, TranslatePipe],
  template: `
    @if (isOn()) {
      <span>{{ 'payment.group.label.offer' | translate: { value: prices().payvalue | grouped } }}</span>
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
  protected readonly isOn = computed(() => isOnSale(this.prices()) && Number(this.prices().payvalue) > 0);
}
