import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ScoreGoods } from '../../../../../contract/achievement/score_goods';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { priceOf } from '../price';

/** The price in large figures, with the discount after each. */
@Component({
  selector: 'app-goods-cost',
  imports: [GroupedPipe, TranslatePipe],
  template: `
    @let one = price();
    @if (one.hasScore) {
      <span
        ><b>{{ one.score | grouped }}</b
        >{{ 'shop.label.score' | translate }}</span
      >
      @if (discount(); as off) {
        <span class="tag red">{{ 'shop.label.discount' | translate: off }}</span>
      }
    }
    @if (one.joint) {
      <span>{{ one.joint === '+' ? '+' : ('shop.label.or' | translate) }}</span>
    }
    @if (one.hasDianquan) {
      <span
        ><b>{{ one.dianquan | grouped }}</b
        >{{ 'shop.label.dianquan' | translate }}</span
      >
      @if (discount(); as off) {
        <span class="tag red">{{ 'shop.label.discount' | translate: off }}</span>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 6px;
      font-size: var(--vt-text-small);
      color: var(--vt-coin);
    }
    b {
      font-size: var(--vt-text-head);
      line-height: var(--vt-lead-head);
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class GoodsCostComponent {
  readonly goods = input.required<ScoreGoods>();
  protected readonly price = computed(() => priceOf(this.goods()));
  /** In tenths of the price that are left, as Chinese shops say it, and in percent that are gone. */
  protected readonly discount = computed(() => {
    const factor = Number(this.goods().discount);
    return factor < 1 && { tenths: Math.round(factor * 100) / 10, percent: Math.round((1 - factor) * 100) };
  });
}
