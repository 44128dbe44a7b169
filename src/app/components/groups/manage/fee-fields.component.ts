import { booleanAttribute, Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupedPipe } from '../../../pipes/grouped.pipe';
import { CommonService } from '../../../service/common.service';
import { CoinFieldComponent } from './coin-field.component';
import { feePeriods, type Fees, noFees, validateInput } from './fees';

/**
 * What a membership costs, a row for each period: those that are set stand there as text, the others can be typed.
 *   <app-fee-fields [(typed)]="fees" [present]="circle" />
 */
@Component({
  selector: 'app-fee-fields',
  imports: [CoinFieldComponent, GroupedPipe, TranslatePipe],
  template: `
    @for (period of periods(); track period.name) {
      @if (+present()[period.name]) {
        <div class="cell">
          <span class="grow">{{ period.label | translate }}</span>
          <span class="value num"
            >{{ present()[period.name] | grouped }} {{ 'groupSetting.label.species' | translate }}</span
          >
        </div>
      } @else {
        <app-coin-field
          [label]="period.label | translate"
          [per]="period.per | translate"
          [price]="typed()[period.name]"
          (priceChange)="set(period.name, $event)"
          (left)="payNumberBlur(typed()[period.name])"
        />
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
  `,
})
export class FeeFieldsComponent {
  private readonly common = inject(CommonService);
  readonly typed = model<Fees>(noFees);
  readonly present = input<Fees>(noFees);
  /** The month first. */
  readonly isShortestFirst = input(false, { transform: booleanAttribute });
  protected readonly periods = computed(() => (this.isShortestFirst() ? feePeriods.toReversed() : feePeriods));

  protected set(name: keyof Fees, fee: string): void {
    this.typed.update((fees) => ({ ...fees, [name]: fee }));
  }

  /** Says at once what would be refused later. */
  protected payNumberBlur(fee: string): void {
    const fault = validateInput(fee);
    if (fault) this.common.openErrToast(this.common.getLangByPath(fault));
  }
}
