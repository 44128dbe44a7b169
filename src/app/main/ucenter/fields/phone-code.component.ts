import { Component, computed, DestroyRef, inject, input, signal, viewChild } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { CaptchaProof } from '../../../../../contract/common/captcha';
import { CaptchaComponent, type CaptchaResult, proofFields } from '../../../components/captcha/captcha.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { APP_MODE } from '../../../utils/constants';
import { isChinaMobile, isHongKongMobile } from '../../../utils/validators';
import { CodeFieldComponent } from './code-field.component';
import { Countdown } from './countdown';
import { PhoneFieldComponent } from './phone-field.component';

/** Proves a phone number with an SMS code: the number, the button that sends the code, and the code. */
@Component({
  selector: 'app-phone-code',
  imports: [CaptchaComponent, CodeFieldComponent, PhoneFieldComponent],
  template: `
    <app-phone-field [(areaCode)]="area_code" [(phoneNumber)]="phone_number">
      <button type="button" class="sms num" [disabled]="time() > 0 || isSending()" (click)="getSmsCode()">
        {{ smsStr() }}
      </button>
    </app-phone-field>
    <app-code-field [(value)]="verification_code" />
    <app-captcha (captchaResult)="captchaResult($event)" />
  `,
  styleUrl: './account-form.css',
})
export class PhoneCodeComponent {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly countdown = new Countdown();
  private readonly captcha = viewChild(CaptchaComponent);
  private readonly wasSent = signal(false);
  private captchaRes: CaptchaProof | undefined;

  /** What the code is for, as the server calls it. */
  readonly sendFor = input.required<'register' | 'forget_password'>();
  /** Such as "+86"; none until the list has arrived. */
  readonly area_code = signal('');
  readonly phone_number = signal('');
  readonly verification_code = signal('');

  /** Seconds until another code may be asked for. */
  protected readonly time = this.countdown.seconds;
  protected readonly smsStr = computed(() => {
    if (this.time()) return this.common.getLangByPath('ucenter.tips.repGetVerCode') + this.time();
    return this.common.getLangByPath(this.wasSent() ? 'ucenter.tips.getVerCode' : 'ucenter.label.getVerCode');
  });
  protected readonly isSending = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.captcha()?.destroy());
  }

  /** The key of what is wrong with the number or the code; "" when both will do. */
  complaint(): string {
    return this.phoneComplaint() || (this.verification_code().length === 6 ? '' : 'ucenter.tips.verifyPhone');
  }

  /** As the server wants it: the plus sign as "%2B". */
  phone(): { area_code: string; phone_number: string } {
    return { area_code: `%2B${this.area_code().slice(1)}`, phone_number: this.phone_number() };
  }

  protected async getSmsCode(): Promise<void> {
    if (this.time() || this.isSending()) return;
    const isUnproved = APP_MODE === 'H5' && !this.captchaRes;
    const complaint = this.phoneComplaint() || (isUnproved ? 'common.tips.pleaseConductSlidingVerificate' : '');
    if (complaint) {
      this.common.openErrToast(this.common.getLangByPath(complaint));
      return;
    }
    this.isSending.set(true);
    const body = { ...this.phone(), type: 'text', ...proofFields(this.captchaRes) };
    const request = this.http.post(`?route=members/login/sms_verification_code&send_for=${this.sendFor()}`, body);
    const answer = await firstValueFrom(request).catch(() => undefined);
    this.isSending.set(false);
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

  private phoneComplaint(): string {
    const test = { '+86': isChinaMobile, '+852': isHongKongMobile }[this.area_code()];
    const number = this.phone_number();
    const isRight = !!this.area_code() && !!number && (test?.(number) ?? true);
    return isRight ? '' : 'ucenter.tips.inputRightPhone';
  }
}
