/*
 * Checks the form, posts the login and hands the answer to SessionService. The fields write to
 * params, areaCode and loginType, which whatIsMissing and doLogin read at each try. A failed try
 * can set refreshCaptch; from then on whatIsMissing also wants the proof that captchaResult
 * stores. topModalNav tells whether the page sits in a dialog or is a route, which decides how it
 * is left. register and forgetPassword carry the typed number to the next step.
 */
import { Component, computed, DestroyRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import '../../../components/common/areas';
import type { CaptchaProof } from '../../../../../contract/common/captcha';
import { CaptchaComponent, type CaptchaResult, proofFields } from '../../../components/captcha/captcha.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { languageNames } from '../../../components/common/language-list/language-list.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { openStep, topModalNav } from '../../../service/modal-nav';
import { SessionService } from '../../../service/session.service';
import { APP_MODE } from '../../../utils/constants';
import { isLanguage } from '../../../utils/language';
import { type Complaint, ComplaintOfDirective, Complaints } from '../../../components/fields/complaints';
import { PasswordFieldComponent } from '../../../components/fields/password-field.component';
import { PhoneFieldComponent } from '../../../components/fields/phone-field.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';

type LoginType = 'mobile' | 'account';

/** Signs in with a phone number or an account name, as a rule inside the login dialog. */
@Component({
  selector: 'app-login',
  imports: [
    CaptchaComponent,
    ComplaintOfDirective,
    FormsModule,
    IconDirective,
    IonContent,
    IonHeader,
    IonToolbar,
    PasswordFieldComponent,
    PhoneFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './login.page.html',
  providers: [Complaints],
  styleUrls: ['../../../components/fields/field.css', './login.page.css'],
})
export class LoginPage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly http = inject(HttpService);
  private readonly session = inject(SessionService);
  private readonly translate = inject(TranslateService);

  protected readonly params = { phone_number: '', username: '', password: '' };
  /**
   * Kept with its plus, as the login request sends it; the area_code input and the next pages use
   * the digits without it.
   */
  protected readonly areaCode = signal('+86');
  protected readonly loginType = signal<LoginType>('mobile');
  /** True while the password is masked. */
  protected readonly showPassword = signal(true);
  protected readonly doLoginTimer = signal(false);
  /** In browsers a captcha stands before the next try, once one has failed. */
  protected readonly refreshCaptch = signal(false);
  private readonly captchaChild = viewChild(CaptchaComponent);
  private captchaRes: CaptchaProof | undefined;
  /** A second tap on the way to the next page would open it twice. */
  private readonly leaving = new SubmitGuard();
  /**
   * Follows the translate service's current language. A language that isLanguage does not accept
   * is shown under the name for zh_CN.
   */
  protected readonly selectedLanguage = computed(() => {
    const lang = this.translate.currentLang();
    return isLanguage(lang) ? languageNames[lang] : languageNames.zh_CN;
  });

  /** What is known of the phone: the number, and the digits of its area code. */
  readonly phone_number = input<string>();
  readonly area_code = input<string>();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.captchaChild()?.destroy());
  }

  /**
   * Inputs have no values yet in the constructor, so they are copied here. An area_code of '86'
   * becomes '+86'; without one, the preset stays.
   */
  ngOnInit(): void {
    this.params.phone_number = this.phone_number() ?? '';
    if (this.area_code()) this.areaCode.set(`+${this.area_code()}`);
  }

  protected gotoBack(): void {
    // Inside a dialog there is no route of its own to go back from, so the dialog is closed
    // instead.
    if (topModalNav()) void this.common.closeModal();
    else this.common.gotoBack();
  }

  protected async selectLanguage(event: Event): Promise<void> {
    const { LanguagePickerComponent } = await import('./language-picker.component');
    await this.common.openPopover(LanguagePickerComponent, event);
  }

  protected async doShowHelp(event: Event): Promise<void> {
    // Keeps the tap from also reaching handlers on the elements around the help icon.
    event.stopPropagation();
    const { PasswordTipsComponent } = await import('./password-tips.component');
    await this.common.openPopover(PasswordTipsComponent, event);
  }

  protected selectLoginType(type: LoginType): void {
    this.loginType.set(type);
  }

  protected doShowPassword(): void {
    this.showPassword.update((isMasked) => !isMasked);
  }

  protected async doLogin(): Promise<void> {
    if (this.complaints.raise(this.whatIsMissing(), (text) => this.common.openWarningToast(text))) return;
    // No await lies between this test and the set below, so two quick taps cannot both get
    // through. The finally block frees the form again after success and failure alike.
    if (this.doLoginTimer()) return;
    this.doLoginTimer.set(true);
    try {
      const proof = proofFields(this.captchaRes);
      // Phone number and user name are both sent, whichever form is showing; login_type says which
      // one counts.
      const body = { login_type: this.loginType(), area_code: this.areaCode(), ...this.params, ...proof };
      const { errcode, data } = await firstValueFrom(this.http.post('?route=members/login/do_login', body));
      // Runs for every answer, before the session is opened, because the proof has now been used
      // up.
      this.askForCaptcha(errcode !== '0');
      if (errcode === '0' && data) {
        // Asked before signIn, so it tells how the page was opened whatever signIn does to the
        // dialogs. On a route the page goes to the home tab itself; in a dialog that step is left
        // out.
        const isRoute = !topModalNav();
        await this.session.signIn(data);
        // The page before may be the one that has just set a new password.
        if (isRoute) this.common.gotoBack('/tabs/home', { animationDirection: 'forward' });
      }
    } catch {
      // The interceptor has said what is wrong; the form stays as it was typed.
    } finally {
      this.doLoginTimer.set(false);
    }
  }

  protected captchaResult(result: CaptchaResult): void {
    if (result.type === 'success') this.captchaRes = result.data;
  }

  protected register(): Promise<void> {
    // Both ways out share one guard, so a tap on the other link is held to the same run.
    return this.leaving.run(async () => {
      const { RegisterPage } = await import('../register/register.page');
      openStep(this.common, RegisterPage, this.typedPhone(), 'tabs/ucenter/register');
    });
  }

  protected forgetPassword(): Promise<void> {
    return this.leaving.run(async () => {
      const { ForgetPasswordPage } = await import('../forget-password/forget-password.page');
      openStep(this.common, ForgetPasswordPage, this.typedPhone(), 'tabs/ucenter/forget-password');
    });
  }

  /** Each slide is good for one request. */
  private askForCaptcha(hasFailed: boolean): void {
    // The component and the stored proof are cleared together; a proof left behind would satisfy
    // whatIsMissing although it is spent. In H5 an errcode other than '0' makes the captcha
    // necessary, and errcode '0' lifts that again.
    this.captchaChild()?.reset();
    this.captchaRes = undefined;
    this.refreshCaptch.set(APP_MODE === 'H5' && hasFailed);
  }

  /** For the next page, where it would have to be typed again. */
  private typedPhone(): Record<string, string> {
    const { phone_number } = this.params;
    // Undoes what ngOnInit does: '+86' goes out as '86' and gets its plus back on arrival. Without
    // a number the area code is held back too, so the next page starts with its own.
    return phone_number ? { phone_number, area_code: this.areaCode().slice(1) } : {};
  }

  private whatIsMissing(): Complaint | undefined {
    const { phone_number, username, password } = this.params;
    // Only the field of the chosen login type is checked, and a name or number of blanks counts as
    // missing. The password is not trimmed, since blanks may belong to it.
    if (this.loginType() === 'mobile' && !phone_number.trim())
      return { field: 'phone', text: 'ucenter.tips.inputRightPhone' };
    if (this.loginType() === 'account' && !username.trim())
      return { field: 'account', text: 'ucenter.tips.inputAccount' };
    if (!password) return { field: 'password', text: 'ucenter.label.inputPassword' };
    // After a failed try in H5, refreshCaptch is true and captchaRes undefined, so the next try
    // stops at the captcha complaint. Once captchaResult has stored a proof, the same form passes.
    if (!this.refreshCaptch() || this.captchaRes) return undefined;
    return { field: 'captcha', text: 'common.tips.pleaseConductSlidingVerificate' };
  }
}
