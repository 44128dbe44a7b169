import { Component, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { CaptchaComponent } from '../../../components/captcha/captcha.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { openStep } from '../../../service/modal-nav';
import { CodeFieldComponent } from '../fields/code-field.component';
import { PhoneCodePage } from '../fields/phone-code.page';
import { PhoneFieldComponent } from '../fields/phone-field.component';
import { SubmitButtonComponent } from '../fields/submit-button.component';

/** Proves a phone number, so that its owner may set a new password. */
@Component({
  selector: 'app-forget-password',
  imports: [
    CaptchaComponent,
    CodeFieldComponent,
    FormsModule,
    IonContent,
    IonHeader,
    PageBarComponent,
    PhoneFieldComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './forget-password.page.html',
  styleUrl: '../fields/account-form.css',
})
export class ForgetPasswordPage extends PhoneCodePage {
  protected override readonly sendFor = 'forget_password';
  /** Where the address said to go on to afterwards. */
  readonly fromPath = input<string>();

  protected doSubumit(): Promise<void> {
    return this.doSubumitTimer.run(async () => {
      if (!this.hasRightPhone() || !this.hasWholeCode()) return;
      const body = { ...this.phone(), verification_code: this.verification_code() };
      const request = this.http.post('?route=members/login/check_verification_code&send_for=forget_password', body);
      const answer = await firstValueFrom(request).catch(() => undefined);
      if (answer?.errcode === '0') await this.goOn();
    });
  }

  private async goOn(): Promise<void> {
    const { SetNewPasswordPage } = await import('../set-new-password/set-new-password.page');
    const fromPath = this.fromPath();
    const params = {
      phone_number: this.phone_number(),
      area_code: this.area_code().slice(1),
      ...(fromPath && { fromPath }),
    };
    openStep(this.common, SetNewPasswordPage, params, 'tabs/ucenter/set-new-password');
  }
}
