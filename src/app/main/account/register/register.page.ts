/*
 * Checks the form, opens the account and signs the new user in at once. doSubumit joins the
 * complaints about phone, password and terms into one and calls register when there is none.
 * register posts the fields, hands the answer to SessionService and, outside a dialog, goes to the
 * home tab. The phone-code component holds number and code, while passwords, tick and invitation
 * code are signals of this page.
 */
import { Component, inject, input, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { rulesAboveDialog } from '../../../components/content/open-rules';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { topModalNav } from '../../../service/modal-nav';
import { SessionService } from '../../../service/session.service';
import { ComplaintOfDirective, Complaints } from '../../../components/fields/complaints';
import { NewPasswordComponent } from '../../../components/fields/new-password.component';
import { passwordComplaint } from '../../../components/fields/passwords';
import { type CodeRequest, PhoneCodeComponent } from '../../../components/fields/phone-code.component';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';

/** Opens an account with a phone number, its SMS code and a password. */
@Component({
  selector: 'app-register',
  imports: [
    ComplaintOfDirective,
    FormsModule,
    IconDirective,
    IonContent,
    IonHeader,
    NewPasswordComponent,
    PageBarComponent,
    PhoneCodeComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './register.page.html',
  styleUrls: ['../../../components/fields/account-form.css', '../../../components/fields/field.css'],
  providers: [Complaints],
})
export class RegisterPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly session = inject(SessionService);
  private readonly complaints = inject(Complaints);
  private readonly phoneCode = viewChild.required(PhoneCodeComponent);
  protected readonly password1 = signal('');
  protected readonly password2 = signal('');
  /** The terms are accepted. */
  protected readonly activeTick = signal(false);
  protected readonly doSubumitTimer = new SubmitGuard();
  /**
   * Separate from doSubumitTimer, so opening the terms and sending the form do not share one
   * guard.
   */
  private readonly opening = new SubmitGuard();
  private readonly openRules = rulesAboveDialog();
  /** What was typed on the page before. */
  readonly phone_number = input<string>();
  readonly area_code = input<string>();
  /** A link that somebody was invited with brings it along. */
  protected readonly invitation_code = signal(
    inject(ActivatedRoute, { optional: true })?.snapshot.queryParamMap.get('invitation_code') ?? '',
  );

  protected readonly send = (phone: CodeRequest) =>
    this.http.post('?route=members/login/sms_verification_code&send_for=register', phone);

  protected toggleTick(): void {
    // The complaint about the terms may be on display when the tick changes, so settle is called
    // along with it.
    this.activeTick.update((isOn) => !isOn);
    this.complaints.settle();
  }

  protected doSubumit(): Promise<void> {
    return this.doSubumitTimer.run(async () => {
      // The first complaint wins, since ?? goes on only past null or undefined. With a faulty
      // phone and no tick, the phone is reported; the terms come up once phone and passwords are
      // in order.
      const complaint =
        this.phoneCode().complaint() ??
        passwordComplaint(this.password1(), this.password2()) ??
        (this.activeTick() ? undefined : { field: 'terms', text: 'ucenter.tips.agreeTermsFirst' });
      if (!this.complaints.raise(complaint)) await this.register();
    });
  }

  protected goTORulesPage(event: Event, code: 'USER_AGREEMENT' | 'PRIVACY_POLICY'): Promise<void> {
    // Keeps the tap on the link from reaching handlers on the elements around it.
    event.stopPropagation();
    return this.opening.run(() => this.openRules(code));
  }

  private async register(): Promise<void> {
    // agree is a constant because doSubumit lets no form through without the tick. Calling
    // register from elsewhere would need the same check first.
    const body = {
      ...this.phoneCode().phone(),
      verification_code: this.phoneCode().verification_code(),
      password1: this.password1(),
      password2: this.password2(),
      agree: '1',
      invitation_code: this.invitation_code(),
    };
    try {
      const { errcode, data } = await firstValueFrom(this.http.post('?route=members/login/register', body));
      if (errcode !== '0' || !data) return;
      // Taken before signIn, so the answer does not depend on what signing in does to the dialogs.
      const isRoute = !topModalNav();
      await this.session.signIn(data);
      if (isRoute) this.common.gotoBack('/tabs/home', { animationDirection: 'forward' });
      // Comes after signIn, so that the user info read here is that of the new session; if there
      // is none, an empty text is passed.
      this.common.checkNickname(this.http.getUserinfo()?.had_nick ?? '');
      this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.registerSuccess'));
    } catch {
      // The interceptor has said what is wrong; the form stays as it was typed.
    }
  }
}
