import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { AreaCodeRecord } from '../../../../../contract/common/general';
import { IconComponent } from '../../../components/common/icon/icon.component';
import { languageNames } from '../../../components/common/language-list/language-list.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { openStep, topModalNav } from '../../../service/modal-nav';
import { SessionService } from '../../../service/session.service';
import { isLanguage } from '../../../utils/language';
import { PlainPage } from '../../../components/common/plain/plain.page';

type LoginType = 'mobile' | 'account';

/** Signs in with a phone number or an account name, as a rule inside the login dialog. */
@Component({
  selector: 'app-login',
  imports: [FormsModule, IconComponent, IonContent, IonHeader, IonToolbar, TranslatePipe],
  templateUrl: './login.page.html',
  styleUrl: './login.page.css',
})
export class LoginPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly session = inject(SessionService);
  private readonly translate = inject(TranslateService);

  protected readonly params = { phone_number: '', username: '', password: '' };
  protected readonly areaCode = signal('+86');
  protected readonly areas = signal<AreaCodeRecord[]>([
    { countriesNum: '+86', countriesName: '中国大陆', countriesCode: 'CN', national_flag: '' },
  ]);
  protected readonly loginType = signal<LoginType>('mobile');
  /** True while the password is masked. */
  protected readonly showPassword = signal(true);
  protected readonly doLoginTimer = signal(false);
  protected readonly selectedLanguage = computed(() => {
    const lang = this.translate.currentLang();
    return isLanguage(lang) ? languageNames[lang] : languageNames.zh_CN;
  });

  constructor() {
    this.http.post('?route=common/general/get_area_codes', {}).subscribe({
      next: ({ errcode, data }) => errcode === '0' && data?.length && this.areas.set(data),
      error: () => undefined,
    });
  }

  protected gotoBack(): void {
    if (topModalNav()) void this.common.closeModal();
    else this.common.gotoBack();
  }

  protected async selectLanguage(event: Event): Promise<void> {
    const { LanguagePickerComponent } = await import('./language-picker.component');
    await this.common.openPopover(LanguagePickerComponent, event);
  }

  protected async doShowHelp(event: Event): Promise<void> {
    event.stopPropagation();
    const { PasswordTipsComponent } = await import('./password-tips.component');
    await this.common.openPopover(PasswordTipsComponent, event);
  }

  protected selectAreaCode(): void {
    const options = this.areas().map(({ countriesNum, countriesName }) => ({
      value: countriesNum,
      label: `${countriesNum} ${countriesName}`,
    }));
    this.common.openChoice(options, this.areaCode(), (code) => this.areaCode.set(code));
  }

  protected selectLoginType(type: LoginType): void {
    this.loginType.set(type);
  }

  protected doShowPassword(): void {
    this.showPassword.update((isMasked) => !isMasked);
  }

  protected async doLogin(): Promise<void> {
    const complaint = this.whatIsMissing();
    if (complaint) {
      this.common.openWarningToast(this.common.getLangByPath(complaint));
      return;
    }
    if (this.doLoginTimer()) return;
    this.doLoginTimer.set(true);
    try {
      const body = { login_type: this.loginType(), area_code: this.areaCode(), ...this.params };
      const { errcode, data } = await firstValueFrom(this.http.post('?route=members/login/do_login', body));
      if (errcode === '0' && data) {
        const isRoute = !topModalNav();
        await this.session.signIn(data);
        if (isRoute) this.common.gotoBack();
      }
    } catch {
      // The interceptor has said what is wrong; the form stays as it was typed.
    } finally {
      this.doLoginTimer.set(false);
    }
  }

  protected register(): void {
    openStep(this.common, PlainPage, { title: 'ucenter.label.applyNewAccount' }, 'tabs/ucenter/register');
  }

  protected forgetPassword(): void {
    openStep(this.common, PlainPage, { title: 'ucenter.label.forgetPassword' }, 'tabs/ucenter/forget-password');
  }

  private whatIsMissing(): string {
    const { phone_number, username, password } = this.params;
    if (this.loginType() === 'mobile' && !phone_number.trim()) return 'ucenter.label.inputPhoneNumber';
    if (this.loginType() === 'account' && !username.trim()) return 'ucenter.label.loginAccount';
    return password ? '' : 'ucenter.label.inputPassword';
  }
}
