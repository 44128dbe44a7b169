import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ScoreGoods } from '../../../../../contract/achievement/score_goods';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { priceOf } from '../price';

/** The price on a card; on a small one the second way to pay stands in brackets. */
@Component({
  selector: 'app-goods-price',
  imports: [GroupedPipe, TranslatePipe],
  template: `
    @let one = price();
    @if (one.hasScore) {
      <span>{{ one.score | grouped }}{{ 'shop.label.score' | translate }}</span>
    }
    @if (one.joint === 'or' && isSmall()) {
      <span>{{
        'common.text.inBrackets' | translate: { text: (one.dianquan | grouped) + ('shop.label.dianquan' | translate) }
      }}</span>
    } @else if (one.hasDianquan) {
      &ngsp;<span
        >{{ one.joint === 'or' ? ('shop.label.or' | translate) : one.joint }} {{ one.dianquan | grouped
        }}{{ 'shop.label.dianquan' | translate }}</span
      >
    }
  `,
  styles: `
    :host {
      display: block;
    }
    span {
      white-space: nowrap;
    }
  `,
  host: { class: 'gold-price' },
})
export class GoodsPriceComponent {
  readonly goods = input.required<ScoreGoods>();
  readonly isSmall = input(false, { transform: booleanAttribute });
  protected readonly price = computed(() => priceOf(this.goods()));
}
