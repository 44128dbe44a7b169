import { Component, inject, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { AreaCodeRecord } from '../../../../../contract/common/general';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { CommonService } from '../../../service/common.service';

/** A phone number with its area code. What can be done with it stands between the tags, at the end. */
@Component({
  selector: 'app-phone-field',
  imports: [FormsModule, IconDirective, TranslatePipe],
  template: `
    <div class="line">
      <ng-content select="svg" />
      <button
        type="button"
        class="area num"
        (click)="selectAreaCode()"
        [attr.aria-label]="'ucenter.label.areaCode' | translate"
      >
        {{ areaCode() || ('ucenter.label.selectPlease' | translate) }}<svg icon="down" class="i-12"></svg>
      </button>
      <input
        name="phone_number"
        class="num"
        type="tel"
        inputmode="numeric"
        autocomplete="tel-national"
        [ngModel]="phoneNumber()"
        (ngModelChange)="take($event)"
        [placeholder]="'ucenter.label.inputPhoneNumber' | translate"
        [attr.aria-label]="'ucenter.label.inputPhoneNumber' | translate"
      />
      <ng-content />
    </div>
  `,
  styleUrl: './line.css',
  styles: `
    /* With large letters the button at the end takes a line of its own. */
    .line {
      flex-wrap: wrap;
    }
    .line input {
      flex-basis: 7em;
    }
    .area {
      display: flex;
      align-items: center;
      gap: 4px;
      height: 44px;
      padding-right: 12px;
      border-right: var(--vt-hair) solid var(--vt-line-strong);
      color: var(--vt-font-color-100);
    }
  `,
})
export class PhoneFieldComponent {
  private readonly common = inject(CommonService);
  readonly areas = input.required<readonly AreaCodeRecord[]>();
  readonly areaCode = model.required<string>();
  readonly phoneNumber = model.required<string>();
  /** The list never arrived, and now somebody wants to choose from it. */
  readonly areasMissed = output<void>();

  /** Phones fill in and people copy numbers with gaps: "138 0013-8001". */
  protected take(typed: string): void {
    this.phoneNumber.set(typed.replace(/[\s-]/g, ''));
  }

  protected selectAreaCode(): void {
    const options = this.areas().map(({ countriesNum, countriesName }) => ({
      value: countriesNum,
      label: `${countriesNum} ${countriesName}`,
    }));
    if (options.length) this.common.openChoice(options, this.areaCode(), (code) => this.areaCode.set(code));
    else this.areasMissed.emit();
  }
}
