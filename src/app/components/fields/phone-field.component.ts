import { Component, inject, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import type { AreaCodeRecord } from '../../../../contract/common/general';
import { IconDirective } from '../common/icon/icon.directive';
import { CommonService } from '../../service/common.service';
import { AreaCodes } from './area-codes';
import { ComplaintOfDirective } from './complaints';

export type AreaCodeChooser = (codes: readonly AreaCodeRecord[], current: string) => Promise<string | undefined>;

/** A phone number with its area code. What can be done with it stands between the tags, at the end. */
@Component({
  selector: 'app-phone-field',
  imports: [ComplaintOfDirective, FormsModule, IconDirective, TranslatePipe],
  template: `
    <div class="input" complaintOf="phone">
      <ng-content select="svg" />
      <button
        type="button"
        class="area num"
        (click)="selectAreaCode()"
        [attr.aria-label]="('ucenter.label.areaCode' | translate) + ' ' + areaCode()"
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
  styleUrl: './field.css',
  styles: `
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
  private readonly areas = inject(AreaCodes);
  /** Such as "+86"; "" as long as nobody has chosen one. */
  readonly areaCode = model.required<string>();
  readonly phoneNumber = model.required<string>();
  /** Chooses the area code in a dialog of the page's own. */
  readonly choose = input<AreaCodeChooser>();

  constructor() {
    void this.areas.load();
  }

  /** Phones fill in and people copy numbers with gaps: "138 0013-8001". */
  protected take(typed: string): void {
    this.phoneNumber.set(typed.replace(/[\s-]/g, ''));
  }

  protected async selectAreaCode(): Promise<void> {
    const codes = await this.areas.load();
    const choose = this.choose();
    if (choose) {
      this.areaCode.set((await choose(codes, this.areaCode())) ?? this.areaCode());
      return;
    }
    const options = codes.map(({ countriesNum, countriesName }) => ({
      value: countriesNum,
      label: `${countriesNum} ${countriesName}`,
    }));
    if (options.length) this.common.openChoice(options, this.areaCode(), (code) => this.areaCode.set(code));
  }
}
