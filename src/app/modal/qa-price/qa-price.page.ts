import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ChoiceRowComponent } from '../../components/common/choice-row/choice-row.component';
import { PickerFrameComponent } from '../../components/picking/picker-frame.component';
import type { QaCharge } from '../../components/qa/dialog-answers';
import { CommonService } from '../../service/common.service';

/** Whether questions to somebody cost coins, and how many. */
@Component({
  selector: 'app-price',
  imports: [ChoiceRowComponent, FormsModule, PickerFrameComponent, TranslatePipe],
  template: `
    <app-picker-frame
      [title]="('qa.label.price' | translate) + ('qa.label.setup' | translate)"
      [label]="'qa.label.sure' | translate"
      (confirmed)="submit()"
    >
      <button choice="switch" [on]="charges()" (click)="toggleCharge()">{{ 'qa.label.chargeable' | translate }}</button>
      @if (charges()) {
        <div class="input">
          <input
            type="text"
            inputmode="numeric"
            maxlength="4"
            [placeholder]="'qa.label.setYourCharge' | translate"
            [attr.aria-label]="'qa.label.setYourCharge' | translate"
            [(ngModel)]="price"
          />
          <span class="hint">{{ 'qa.label.goldCoin' | translate }}</span>
        </div>
      }
    </app-picker-frame>
  `,
  styles: `
    .cell {
      padding-inline: var(--vt-edge);
    }
    .input {
      margin: 8px var(--vt-edge);
    }
    input {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class QaPricePage implements OnInit {
  private readonly common = inject(CommonService);
  readonly is_charge = input(false);
  readonly dianquan = input<number | string>('');
  protected readonly charges = signal(false);
  protected readonly price = signal('');

  ngOnInit(): void {
    this.charges.set(this.is_charge());
    this.price.set(String(parseInt(String(this.dianquan())) || ''));
  }

  /** Whoever begins to charge names a price anew. */
  protected toggleCharge(): void {
    this.charges.update((charges) => !charges);
    if (this.charges()) this.price.set('');
  }

  protected submit(): void {
    const [is_charge, dianquan] = [this.charges(), this.price()];
    if (is_charge && !dianquan) this.say('qa.label.inputYourChargeRate');
    else if (is_charge && !/^[1-9]\d*$/.test(dianquan)) this.say('qa.label.inputNum1To10000');
    else void this.common.closeModal<QaCharge>({ is_charge, dianquan });
  }

  private say(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
