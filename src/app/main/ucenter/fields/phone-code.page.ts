import { computed, DestroyRef, Directive, inject, signal, viewChild } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { CaptchaProof } from '../../../../../contract/common/captcha';
import type { AreaCodeRecord } from '../../../../../contract/common/general';
import { CaptchaComponent, type CaptchaResult, proofFields } from '../../../components/captcha/captcha.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { APP_MODE } from '../../../utils/constants';
import { isChinaMobile, isHongKongMobile } from '../../../utils/validators';
import { Countdown } from './countdown';
import { SubmitGuard } from './submit-guard';

/** What pages share that prove a phone number with an SMS code. */
@Directive()
export abstract class PhoneCodePage {
  protected readonly common = inject(CommonService);
  protected readonly http = inject(HttpService);
  private readonly countdown = new Countdown();
  private readonly captcha = viewChild(CaptchaComponent);
  private readonly wasSent = signal(false);

  /** What the code is for, as the server calls it. */
  protected abstract readonly sendFor: 'register' | 'forget_password';
  protected readonly area_code_arr = signal<AreaCodeRecord[]>([]);
  /** Such as "+86"; none until the list has arrived. */
  protected readonly area_code = signal('');
  protected readonly phone_number = signal('');
  protected readonly verification_code = signal('');
  protected readonly doSubumitTimer = new SubmitGuard();
  /** Seconds until another code may be asked for. */
  protected readonly time = this.countdown.seconds;
  protected readonly smsStr = computed(() => {
    if (this.time()) return this.common.getLangByPath('ucenter.tips.repGetVerCode') + this.time();
    return this.common.getLangByPath(this.wasSent() ? 'ucenter.tips.getVerCode' : 'ucenter.label.getVerCode');
  });
  protected readonly isSending = signal(false);
  private captchaRes: CaptchaProof | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.captcha()?.destroy());
    this.http.post('?route=common/general/get_area_codes', {}).subscribe({
      next: ({ errcode, data }) => {
        if (errcode !== '0') return;
        this.area_code_arr.set(data ?? []);
        this.area_code.set('+86');
      },
      error: () => undefined,
    });
  }

  protected async getSmsCode(): Promise<void> {
    if (this.time() || this.isSending() || !this.hasRightPhone()) return;
    if (APP_MODE === 'H5' && !this.captchaRes) {
      this.complain('common.tips.pleaseConductSlidingVerificate');
      return;
    }
    this.isSending.set(true);
    const body = { ...this.phone(), type: 'text', ...proofFields(this.captchaRes) };
    const request = this.http.post(`?route=members/login/sms_verification_code&send_for=${this.sendFor}`, body);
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

  protected hasRightPhone(): boolean {
    const test = { '+86': isChinaMobile, '+852': isHongKongMobile }[this.area_code()];
    const number = this.phone_number();
    const isRight = !!this.area_code() && !!number && (test?.(number) ?? true);
    if (!isRight) this.complain('ucenter.tips.inputRightPhone');
    return isRight;
  }

  protected hasWholeCode(): boolean {
    const isWhole = this.verification_code().length === 6;
    if (!isWhole) this.complain('ucenter.tips.verifyPhone');
    return isWhole;
  }

  /** As the server wants it: the plus sign as "%2B". */
  protected phone(): { area_code: string; phone_number: string } {
    return { area_code: `%2B${this.area_code().slice(1)}`, phone_number: this.phone_number() };
  }

  protected complain(key: string): void {
    this.common.openErrToast(this.common.getLangByPath(key));
  }
}
