import { Component, inject, input, model, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { AreaCodeRecord } from '../../../../contract/common/general';
import { IconDirective } from '../common/icon/icon.directive';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { listening } from '../../utils/listening';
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
  private readonly http = inject(HttpService);
  /** Such as "+86"; "" until the list has arrived. */
  readonly areaCode = model.required<string>();
  readonly phoneNumber = model.required<string>();
  /** Chooses the area code in a dialog of the page's own. */
  readonly choose = input<AreaCodeChooser>();
  private readonly area_code_arr = signal<readonly AreaCodeRecord[]>([]);

  constructor() {
    void this.loadAreaCodes();
    // Their names are written in the language that was chosen when they were asked for.
    listening()(inject(TranslateService).onLangChange, () => this.area_code_arr.set([]));
  }

  /** Phones fill in and people copy numbers with gaps: "138 0013-8001". */
  protected take(typed: string): void {
    this.phoneNumber.set(typed.replace(/[\s-]/g, ''));
  }

  protected async selectAreaCode(): Promise<void> {
    if (!this.area_code_arr().length) await this.loadAreaCodes();
    const choose = this.choose();
    if (choose) {
      this.areaCode.set((await choose(this.area_code_arr(), this.areaCode())) ?? this.areaCode());
      return;
    }
    const options = this.area_code_arr().map(({ countriesNum, countriesName }) => ({
      value: countriesNum,
      label: `${countriesNum} ${countriesName}`,
    }));
    if (options.length) this.common.openChoice(options, this.areaCode(), (code) => this.areaCode.set(code));
  }

  private async loadAreaCodes(): Promise<void> {
    const request = this.http.post('?route=common/general/get_area_codes', {});
    const answer = await firstValueFrom(request).catch(() => undefined);
    if (answer?.errcode !== '0') return;
    this.area_code_arr.set(answer.data ?? []);
    if (!this.areaCode()) this.areaCode.set('+86');
  }
}
