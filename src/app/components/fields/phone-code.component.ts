import { Component, computed, DestroyRef, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { type Observable } from 'rxjs';
import type { CaptchaProof } from '../../../../contract/common/captcha';
import { CaptchaComponent, type CaptchaResult, proofFields } from '../captcha/captcha.component';
import { CommonService } from '../../service/common.service';
import { Sending } from '../../service/sending';
import { APP_MODE } from '../../utils/constants';
import { isChinaMobile, isHongKongMobile } from '../../utils/validators';
import { CodeFieldComponent } from './code-field.component';
import { type Complaint, Complaints } from './complaints';
import { Countdown } from './countdown';
import { type AreaCodeChooser, PhoneFieldComponent } from './phone-field.component';

export interface CodeRequest {
  area_code: string;
  phone_number: string;
  type: 'text';
}

const formTests: Record<string, (number: string) => boolean> = { '+86': isChinaMobile, '+852': isHongKongMobile };

/**
 * Proves a phone number with an SMS code: the number, the code, and the button that sends it.
 *   <app-phone-code [send]="send" />
 *   protected readonly send = (phone: CodeRequest) => this.http.post('?route=…', phone);
 */
@Component({
  selector: 'app-phone-code',
  imports: [CaptchaComponent, CodeFieldComponent, PhoneFieldComponent],
  template: `
    <app-phone-field [(areaCode)]="area_code" [(phoneNumber)]="phone_number" [choose]="chooseArea()" />
    <app-captcha (captchaResult)="captchaResult($event)" />
    <app-code-field [(value)]="verification_code">
      <button type="button" class="sms num" [disabled]="time() > 0 || sending.isOn()" (click)="getSmsCode()">
        {{ smsStr() }}
      </button>
    </app-code-field>
  `,
  styleUrl: './account-form.css',
})
export class PhoneCodeComponent {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly countdown = new Countdown();
  private readonly captcha = viewChild(CaptchaComponent);
  private readonly wasSent = signal(false);
  private captchaRes: CaptchaProof | undefined;

  /** Asks the server for a code. */
  readonly send = input.required<(phone: CodeRequest) => Observable<{ errcode: string }>>();
  /** What is known already: the digits of the area code, and the number. */
  readonly area = input<string>();
  readonly number = input<string>();
  /** Refuses numbers that no phone of their country has; otherwise the server has the only word. */
  readonly isTested = input(true);
  readonly chooseArea = input<AreaCodeChooser>();

  /** Such as "+86", which most people have. Others choose one as soon as the list is there. */
  readonly area_code = linkedSignal(() => (this.area() ? `+${this.area()}` : this.isTested() ? '+86' : ''));
  readonly phone_number = linkedSignal(() => this.number() ?? '');
  readonly verification_code = signal('');

  /** Seconds until another code may be asked for. */
  protected readonly time = this.countdown.seconds;
  protected readonly smsStr = computed(() => {
    if (this.time()) return this.common.getLangByPath('ucenter.tips.repGetVerCode') + this.time();
    return this.common.getLangByPath(this.wasSent() ? 'ucenter.tips.getVerCode' : 'ucenter.label.getVerCode');
  });
  protected readonly sending = new Sending();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.captcha()?.destroy());
  }

  /** What is wrong with the number or the code; undefined when both will do. */
  complaint(): Complaint | undefined {
    const isComplete = this.verification_code().length === 6;
    return this.phoneComplaint() ?? (isComplete ? undefined : { field: 'code', text: 'ucenter.tips.verifyPhone' });
  }

  /** As the server wants it: the plus sign as "%2B". */
  phone(): { area_code: string; phone_number: string } {
    return { area_code: `%2B${this.area_code().slice(1)}`, phone_number: this.phone_number() };
  }

  protected async getSmsCode(): Promise<void> {
    if (this.time() || this.sending.isOn()) return;
    if (this.complaints.raise(this.phoneComplaint() ?? this.captchaComplaint())) return;
    const request = this.send()({ ...this.phone(), type: 'text', ...proofFields(this.captchaRes) });
    const answer = await this.sending.ask(request);
    this.captcha()?.reset();
    this.captchaRes = undefined;
    if (answer?.errcode !== '0') return;
    this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.verCodeSend'));
    this.wasSent.set(true);
    this.countdown.start();
  }

  protected captchaResult(result: CaptchaResult): void {
    if (result.type === 'success') this.captchaRes = result.data;
  }

  private phoneComplaint(): Complaint | undefined {
    const number = this.phone_number();
    const isOfArea = () => !!this.area_code() && (formTests[this.area_code()]?.(number) ?? true);
    const isRight = !!number && (!this.isTested() || isOfArea());
    return isRight ? undefined : { field: 'phone', text: 'ucenter.tips.inputRightPhone' };
  }

  private captchaComplaint(): Complaint | undefined {
    if (APP_MODE !== 'H5' || this.captchaRes) return undefined;
    return { field: 'captcha', text: 'common.tips.pleaseConductSlidingVerificate' };
  }
}
