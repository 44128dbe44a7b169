/*
 * Checks the SMS code with the server and opens the page for the new password. The phone-code
 * component holds number, area code and code, and asks for an SMS through send. doSubumit raises
 * that component's own complaint, posts the check and, on errcode '0', calls goOn, which passes
 * the number and fromPath to the next step.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { openStep } from '../../../service/modal-nav';
import { Complaints } from '../../../components/fields/complaints';
import { type CodeRequest, PhoneCodeComponent } from '../../../components/fields/phone-code.component';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';

/** Proves a phone number, so that its owner may set a new password. */
@Component({
  selector: 'app-forget-password',
  imports: [
    FormsModule,
    IonContent,
    IonHeader,
    PageBarComponent,
    PhoneCodeComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './forget-password.page.html',
  styleUrl: '../../../components/fields/account-form.css',
  providers: [Complaints],
})
export class ForgetPasswordPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly complaints = inject(Complaints);
  private readonly phoneCode = viewChild.required(PhoneCodeComponent);
  protected readonly doSubumitTimer = new SubmitGuard();
  /** Where the address said to go on to afterwards. */
  readonly fromPath = input<string>();
  /** What was typed on the page before. */
  readonly phone_number = input<string>();
  readonly area_code = input<string>();

  /**
   * An arrow function keeps this bound to the page when the phone-code component calls it.
   * send_for has the same value here as in the check below, so both requests name one purpose.
   */
  protected readonly send = (phone: CodeRequest) =>
    this.http.post('?route=members/login/sms_verification_code&send_for=forget_password', phone);

  protected doSubumit(): Promise<void> {
    return this.doSubumitTimer.run(async () => {
      if (this.complaints.raise(this.phoneCode().complaint())) return;
      const body = { ...this.phoneCode().phone(), verification_code: this.phoneCode().verification_code() };
      const request = this.http.post('?route=members/login/check_verification_code&send_for=forget_password', body);
      // A failed request is turned into undefined; like an errcode other than '0', it keeps the
      // user on this page.
      const answer = await firstValueFrom(request).catch(() => undefined);
      if (answer?.errcode === '0') await this.goOn();
    });
  }

  private async goOn(): Promise<void> {
    // Loaded on demand, after the code has been accepted, so the next page is not part of what
    // this one imports at the start.
    const { SetNewPasswordPage } = await import('../set-new-password/set-new-password.page');
    const fromPath = this.fromPath();
    // The area code travels without its first character, '+86' as '86'. fromPath is added when
    // there is one; spreading undefined adds no key, so the next page is not handed an empty
    // entry.
    const params = {
      phone_number: this.phoneCode().phone_number(),
      area_code: this.phoneCode().area_code().slice(1),
      ...(fromPath && { fromPath }),
    };
    openStep(this.common, SetNewPasswordPage, params, 'tabs/ucenter/set-new-password');
  }
}
