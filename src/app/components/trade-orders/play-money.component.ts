import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TradeAccount } from '../../../../contract/trade/account';

/** Marks what an account for practice has come to: `<app-play-money [of]="account" />`. Nothing for one with money. */
@Component({
  selector: 'app-play-money',
  imports: [TranslatePipe],
  template: `
    @if (of()?.is_simulate_account === '1') {
      <span class="tag">{{ 'ucenter.label.simulated' | translate }}</span>
    }
  `,
  styles: ':host { display: contents; }',
})
export class PlayMoneyComponent {
  readonly of = input.required<Partial<Pick<TradeAccount, 'is_simulate_account'>> | undefined>();
}
