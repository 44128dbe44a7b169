import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BalanceComponent } from './balance.component';
import type { Paying } from './paying';

/**
 * The end of a dialog that spends gold coins: how many there are, and the button, whose words stand between the tags. A
 * page that shows the balance itself sets `isBare`.
 */
@Component({
  selector: 'app-pay-bar',
  imports: [BalanceComponent, TranslatePipe],
  template: `
    @if (paying().isUnanswered()) {
      <p class="small" role="status">{{ 'community.text.rewardUnanswered' | translate }}</p>
    } @else if (!isBare()) {
      <app-balance />
    }
    <button type="button" class="btn wide" [disabled]="isDisabled() || paying().isSending()" (click)="pay.emit()">
      @if (paying().isSending()) {
        <i class="spin"></i>
      }
      <ng-content />
    </button>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      padding: 0 var(--vt-edge) calc(16px + var(--ion-safe-area-bottom, 0px));
      text-align: center;
    }
    p {
      padding: 4px 0 12px;
    }
  `,
})
export class PayBarComponent {
  readonly paying = input.required<Paying>();
  /** Something is missing before one can pay. */
  readonly isDisabled = input(false);
  readonly isBare = input(false, { transform: booleanAttribute });
  readonly pay = output<void>();
}
