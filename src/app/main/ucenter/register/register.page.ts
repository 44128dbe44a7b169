import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { CaptchaComponent } from '../../../components/captcha/captcha.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { topModalNav } from '../../../service/modal-nav';
import { SessionService } from '../../../service/session.service';
import { isMultiple } from '../../../utils/utils';
import { NewPasswordComponent } from '../fields/new-password.component';
import { passwordComplaint } from '../fields/passwords';
import { CodeFieldComponent } from '../fields/code-field.component';
import { PhoneCodePage } from '../fields/phone-code.page';
import { PhoneFieldComponent } from '../fields/phone-field.component';
import { SubmitButtonComponent } from '../fields/submit-button.component';

/** Opens an account with a phone number, its SMS code and a password. */
@Component({
  selector: 'app-register',
  imports: [
    CaptchaComponent,
    CodeFieldComponent,
    FormsModule,
    IconDirective,
    IonContent,
    IonHeader,
    NewPasswordComponent,
    PageBarComponent,
    PhoneFieldComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './register.page.html',
  styleUrl: '../fields/account-form.css',
})
export class RegisterPage extends PhoneCodePage {
  private readonly session = inject(SessionService);
  protected override readonly sendFor = 'register';
  protected readonly isMultiple = isMultiple();
  protected readonly password1 = signal('');
  protected readonly password2 = signal('');
  /** The terms are accepted. */
  protected readonly activeTick = signal(false);

  protected doSubumit(): Promise<void> {
    return this.doSubumitTimer.run(async () => {
      if (!this.hasRightPhone() || !this.hasWholeCode()) return;
      const complaint = passwordComplaint(this.password1(), this.password2());
      if (complaint || !this.activeTick()) this.complain(complaint || 'ucenter.tips.agreeTermsFirst');
      else await this.register();
    });
  }

  protected async goTORulesPage(event: Event, code: 'USER_AGREEMENT' | 'PRIVACY_POLICY'): Promise<void> {
    event.stopPropagation();
    const [{ DetailByCodeNavPage }, { BaseModalPage }] = await Promise.all([
      import('../../../modal/detail-by-code-nav/detail-by-code-nav.page'),
      import('../../../modal/base-modal/base-modal.page'),
    ]);
    const steps = topModalNav();
    const componentProps = { rootPage: DetailByCodeNavPage, rootParams: { code } };
    if (steps) await steps.push(DetailByCodeNavPage, { code });
    else await this.common.openModal({ component: BaseModalPage, componentProps });
  }

  private async register(): Promise<void> {
    const body = {
      ...this.phone(),
      verification_code: this.verification_code(),
      password1: this.password1(),
      password2: this.password2(),
      agree: '1',
    };
    try {
      const { errcode, data } = await firstValueFrom(this.http.post('?route=members/login/register', body));
      if (errcode !== '0' || !data) return;
      const isRoute = !topModalNav();
      await this.session.signIn(data);
      if (isRoute) this.common.gotoBack('/tabs/home', { animationDirection: 'forward' });
      this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.registerSuccess'));
      this.common.checkNickname(this.http.getUserinfo()?.had_nick ?? '');
    } catch {
      // The interceptor has said what is wrong; the form stays as it was typed.
    }
  }
}
