import { Component, inject, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../../service/common.service';
import { IconDirective } from '../../common/icon/icon.directive';
import { feePeriods, type Fees, noFees, validateInput } from './fees';

/**
 * What a membership costs, a row for each period: those that are set stand there as text, the others can be typed.
 *   <app-fee-fields [(typed)]="fees" [present]="circle" />
 */
@Component({
  selector: 'app-fee-fields',
  imports: [FormsModule, IconDirective, TranslatePipe],
  template: `
    @for (period of periods; track period.name) {
      @if (+present()[period.name]) {
        <div class="cell">
          <span class="grow">{{ period.label | translate }}</span>
          <span class="value num">{{ present()[period.name] }} {{ 'groupSetting.label.species' | translate }}</span>
        </div>
      } @else {
        <label class="cell">
          <span class="grow">{{ period.label | translate }}</span>
          <span class="price">
            <svg icon="coin" class="i-16"></svg>
            <input
              type="text"
              inputmode="numeric"
              maxlength="4"
              [placeholder]="'groupSetting.label.notSet' | translate"
              [ngModel]="typed()[period.name]"
              (ngModelChange)="set(period.name, $event)"
              (blur)="payNumberBlur(typed()[period.name])"
            />
          </span>
          <span class="per small ink-050">/{{ period.per | translate }}</span>
        </label>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .cell {
      --from: 12px;
    }
    .price {
      flex: none;
      width: 112px;
    }
    .per {
      flex: none;
      min-width: 2.5rem;
      margin-left: -4px;
    }
    input {
      width: 100%;
      min-width: 0;
      outline: 0;
      text-align: right;
    }
    .price:focus-within {
      box-shadow: inset 0 0 0 1.5px var(--vt-accent-fill);
    }
  `,
})
export class FeeFieldsComponent {
  private readonly common = inject(CommonService);
  readonly typed = model<Fees>(noFees);
  readonly present = input<Fees>(noFees);
  protected readonly periods = feePeriods;

  protected set(name: keyof Fees, fee: string): void {
    this.typed.update((fees) => ({ ...fees, [name]: fee.trim() }));
  }

  /** Says at once what would be refused later. */
  protected payNumberBlur(fee: string): void {
    const fault = validateInput(fee);
    if (fault) this.common.openErrToast(this.common.getLangByPath(fault));
  }
}
