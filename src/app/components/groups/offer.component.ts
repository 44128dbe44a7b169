import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GroupPrices } from '../../../../contract/community/group';
import { MomentFormatPipe } from '../../pipes/moment-format.pipe';
import { isOnSale } from '../../service/groups/prices';

/** While a circle has a limited offer: what it costs otherwise, and until when. Nothing at other times. */
@Component({
  selector: 'app-offer',
  imports: [MomentFormatPipe, TranslatePipe],
  template: `
    @if (isOn()) {
      {{ 'payment.group.label.offer' | translate: { value: prices().payvalue, time: prices().etime | momentFormat } }}
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--vt-coin);
      font-size: var(--vt-text-small);
      line-height: var(--vt-lead-small);
    }
  `,
  host: { class: 'num' },
})
export class OfferComponent {
  readonly prices = input.required<GroupPrices>();
  protected readonly isOn = computed(() => isOnSale(this.prices()) && Number(this.prices().payvalue) > 0);
}
