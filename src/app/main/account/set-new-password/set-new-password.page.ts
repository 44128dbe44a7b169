import { Component, computed, inject, input, signal } from '@angular/core';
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
import { NewPasswordComponent } from '../../../components/fields/new-password.component';
import { passwordComplaint } from '../../../components/fields/passwords';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';

/** The last step of the recovery: the server takes the new password only from who has just proved the phone. */
@Component({
  selector: 'app-set-new-password',
  imports: [
    FormsModule,
    IonContent,
    IonHeader,
    NewPasswordComponent,
    PageBarComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './set-new-password.page.html',
  styleUrl: '../../../components/fields/account-form.css',
  providers: [Complaints],
})
export class SetNewPasswordPage {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly http = inject(HttpService);

  // From the address, or from the dialog's step before.
  readonly phone_number = input<string>();
  /** Digits alone. */
  readonly area_code = input<string>();
  readonly fromPath = input<string>();

  protected readonly password1 = signal('');
  protected readonly password2 = signal('');
  protected readonly doSubumitTimer = new SubmitGuard();
  protected readonly phone = computed(() =>
    this.phone_number() ? `+${this.area_code() ?? ''} ${this.phone_number()}` : '',
  );

  protected doSubumit(): Promise<void> {
    return this.doSubumitTimer.run(async () => {
      const [password1, password2] = [this.password1(), this.password2()];
      if (this.complaints.raise(passwordComplaint(password1, password2))) return;
      const body = {
        password1,
        password2,
        phone_number: this.phone_number() ?? '',
        area_code: `%2B${this.area_code() ?? ''}`,
      };
      const request = this.http.post('?route=members/login/do_forget_password', body);
      const answer = await firstValueFrom(request).catch(() => undefined);
      if (answer?.errcode === '0') await this.goOn();
    });
  }

  private async goOn(): Promise<void> {
    this.common.openSuccessToast(this.common.getLangByPath('ucenter.label.changePsdSuccess'));
    const { LoginPage } = await import('../login/login.page');
    const phone = { phone_number: this.phone_number() ?? '', area_code: this.area_code() ?? '' };
    openStep(this.common, LoginPage, phone, this.fromPath() || 'tabs/ucenter/login');
  }
}
