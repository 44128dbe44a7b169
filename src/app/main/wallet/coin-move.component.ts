import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CurrencyDetail } from '../../../../contract/members/withdraw';
import { DateFormatPipe } from '../../pipes/date-format.pipe';
import { GroupedPipe } from '../../pipes/grouped.pipe';

/** One movement of gold coins, with the balance to which it led. */
@Component({
  selector: 'app-coin-move',
  imports: [DateFormatPipe, GroupedPipe, TranslatePipe],
  template: `
    @let one = move();
    <span class="cut-2">{{ one.description }}</span>
    @if (one.type === 'in') {
      <b>+{{ one.original_value | grouped }}</b>
    } @else if (one.type === 'out') {
      <b>-{{ one.original_value | grouped }}</b>
    }
    <div class="small">
      @if (one.type === 'in') {
        <span class="tag green">{{ 'wallet.text.income' | translate }}</span>
      } @else if (one.type === 'out') {
        <span class="tag warn">{{ 'wallet.text.expense' | translate }}</span>
      }
      <span class="fact">{{ 'wallet.text.itemBalance' | translate }}: {{ one.actual_value | grouped }}</span>
      <span class="fact">{{ 'wallet.text.transaction' | translate }}: {{ one.fee | grouped }}</span>
    </div>
    <div class="small">{{ one.addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</div>
  `,
  styles: `
    .fact {
      display: inline-block;
      margin-right: 12px;
    }
  `,
  host: { class: 'move' },
})
export class CoinMoveComponent {
  readonly move = input.required<CurrencyDetail>();
}
