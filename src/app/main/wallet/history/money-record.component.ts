import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { WalletRecord } from '../../../../../contract/members/withdraw';
import { DateFormatPipe } from '../../../pipes/date-format.pipe';
import { GroupedPipe } from '../../../pipes/grouped.pipe';

interface State {
  look: '' | 'warn' | 'green';
  label: string;
}
const failed: State = { look: '', label: 'wallet.text.failed' };
const succeeded: State = { look: 'green', label: 'wallet.text.succeeded' };
const pending: State = { look: 'warn', label: 'wallet.text.pending' };

/** The same figure means one thing for a withdrawal and another for money that comes in. */
const states: Record<WalletRecord['type'], Record<string, State>> = {
  tixian: { '1': pending, '2': { look: 'warn', label: 'wallet.text.onItsWay' }, '3': succeeded, '4': failed },
  deposit: { '1': { look: 'warn', label: 'wallet.text.unpaid' }, '2': succeeded, '3': failed, '4': pending },
};

/** Money that came in or went out, and how far it has got. */
@Component({
  selector: 'app-money-record',
  imports: [DateFormatPipe, GroupedPipe, TranslatePipe],
  template: `
    @let one = record();
    @let isOut = one.type === 'tixian';
    <span class="row">
      {{ (isOut ? 'wallet.text.withdraw' : 'wallet.text.recharge') | translate }}
      @if (state(); as state) {
        <span class="tag" [class]="state.look">{{ state.label | translate }}</span>
      }
    </span>
    <b>
      @if (hasFailed()) {
        <s>{{ isOut ? '-' : '+' }}{{ one.original_value | grouped }}</s>
        &ngsp;
      } @else {
        {{ isOut ? '-' : '+' }}{{ one.original_value | grouped }}
      }
      <span class="small">{{ one.currency.toUpperCase() }}</span>
    </b>
    <div class="small">{{ one.addtime | dateFormat: 'yyyy-MM-dd hh:mm:ss' }}</div>
  `,
  styles: `
    b .small {
      font-weight: var(--vt-weight);
    }
  `,
  host: { class: 'move' },
})
export class MoneyRecordComponent {
  readonly record = input.required<WalletRecord>();
  protected readonly state = computed(() => states[this.record().type]?.[this.record().shenhe]);
  protected readonly hasFailed = computed(() => this.state() === failed);
}
