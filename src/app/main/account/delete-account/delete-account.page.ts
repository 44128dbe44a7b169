/*
 * Takes a six-digit code, has the user confirm, then closes the account and signs out. getSmsCode
 * has the code sent; doSubumit checks its form and opens the last warning, whose callback is
 * close. close posts the code and, on success, ends the session and goes to the home tab.
 * isUnanswered links one try to the next: it changes how an expired login is read after a request
 * that ended in an error.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CaptchaProof } from '../../../../../contract/common/captcha';
import { CaptchaComponent, type CaptchaResult } from '../../../components/captcha/captcha.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { SessionService } from '../../../service/session.service';
import { expiredLogin } from '../../../utils/error-codes';
import { stored } from '../../../utils/stored';
import { CodeFieldComponent } from '../../../components/fields/code-field.component';
import { Complaints } from '../../../components/fields/complaints';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';
import { Sending } from '../../../service/sending';

/** Closes the signed-in user's account for good, with a code sent to its phone. */
@Component({
  selector: 'app-delete-account',
  imports: [
    CaptchaComponent,
    CodeFieldComponent,
    FormsModule,
    IconDirective,
    IonContent,
    IonHeader,
    PageBarComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './delete-account.page.html',
  providers: [Complaints],
  styleUrls: ['../../../components/fields/account-form.css', './delete-account.page.css'],
})
export class DeleteAccountPage {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly http = inject(HttpService);
  private readonly session = inject(SessionService);
  /**
   * Undefined when the view holds no captcha, which is why the constructor's clean-up uses an
   * optional call.
   */
  private readonly captcha = viewChild(CaptchaComponent);

  /** The page stays under the login dialog, and then shows whoever signs in. */
  private readonly userinfo = stored('userinfo');
  /**
   * Computed from the stored user, so it follows a change of user and falls back to an empty text
   * when there is none.
   */
  protected readonly area_code = computed(() => this.userinfo()?.area_code ?? '');
  protected readonly phone_number = computed(() => this.userinfo()?.phone ?? '');
  protected readonly verification_code = signal('');
  protected readonly doSubumitTimer = new SubmitGuard();
  protected readonly sending = new Sending();
  /** Only shows that a person sits here: the requests of a signed-in user need no proof. */
  protected captchaRes: CaptchaProof | undefined;
  /** The server may have done it: a login that is gone at the next try went with the account. */
  private isUnanswered = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.captcha()?.destroy());
  }

  protected getSmsCode(): void {
    // The body is empty: the number shown on the page plays no part in the request.
    this.sending.run(this.http.post('?route=members/close_account/send_sms', {}), () =>
      this.common.openSuccessToast(this.common.getLangByPath('ucenter.label.codeHasBeenSent')),
    );
  }

  protected doSubumit(): Promise<void> {
    return this.doSubumitTimer.run(() => {
      const isComplete = /^\d{6}$/.test(this.verification_code());
      // A complete code passes undefined to raise, meaning nothing to complain about. '12345'
      // stops here, '123456' goes on to the question.
      if (this.complaints.raise(isComplete ? undefined : { field: 'code', text: 'ucenter.tips.verifyPhone' })) return;
      const question = this.common.getLangByPath('ucenter.label.doYouWantToDeleteIt');
      // close is handed over as a callback, so checking the form posts nothing by itself.
      this.common.openLastWarning(question, () => this.close());
    });
  }

  protected captchaResult(result: CaptchaResult): void {
    if (result.type === 'success') this.captchaRes = result.data;
  }

  private close(): void {
    const body = { verification_code: this.verification_code() };
    this.http.post('?route=members/close_account/go_close', body).subscribe({
      next: ({ errcode }) => {
        // Errcode '0' goes on to the sign-out. Say the first try ends in an error and the second
        // is answered with expiredLogin: isUnanswered is true by then, so the account counts as
        // closed. The same answer to a first try returns here and leaves the session alone.
        if (errcode !== '0' && !(errcode === expiredLogin && this.isUnanswered)) return;
        this.session.signOut('ucenter.tips.accountClosed');
        this.common.gotoBack('/tabs/home');
      },
      // Nothing on this page sets it back, so it holds for each later try until the page is
      // destroyed.
      error: () => (this.isUnanswered = true),
    });
  }
}
