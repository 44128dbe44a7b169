import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ComplaintOfDirective, Complaints } from '../../../components/fields/complaints';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { isEmail } from '../../../utils/validators';

/** Sets another e-mail address. */
@Component({
  selector: 'app-update-email',
  imports: [
    ComplaintOfDirective,
    FormsModule,
    IconDirective,
    IonContent,
    IonHeader,
    PageBarComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  providers: [Complaints],
  template: `
    <ion-header><app-page-bar [title]="'ucenter.title.updateEmail' | translate" /></ion-header>
    <ion-content class="form">
      <form novalidate (ngSubmit)="submit()">
        <h2>{{ 'ucenter.label.updateEmail_input_email' | translate }}</h2>
        <p class="hint">{{ 'ucenter.label.updateEmail_input_tip' | translate }}</p>
        <div class="input" complaintOf="email">
          <svg icon="mail" class="i-20"></svg>
          <input
            name="email"
            type="email"
            autocomplete="email"
            [placeholder]="'ucenter.label.inputEmail' | translate"
            [attr.aria-label]="'ucenter.label.inputEmail' | translate"
            [(ngModel)]="email"
          />
        </div>
        <app-submit-button [guard]="btnDisabled">{{ 'ucenter.label.submit' | translate }}</app-submit-button>
      </form>
    </ion-content>
  `,
  styleUrls: ['../../../components/fields/account-form.css', '../../../components/fields/field.css'],
})
export class UpdateEmailPage {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly http = inject(HttpService);

  protected readonly email = signal('');
  protected readonly btnDisabled = new SubmitGuard(2000);

  protected submit(): Promise<void> {
    return this.btnDisabled.run(async () => {
      const email = this.email();
      const text = email ? 'ucenter.tips.emailStyleWrong' : 'ucenter.tips.emailNotEmpty';
      if (this.complaints.raise(isEmail(email) ? undefined : { field: 'email', text })) return;
      const request = this.http.post('?route=members/userinfo/do_change_email', { email });
      const answer = await firstValueFrom(request).catch(() => undefined);
      if (answer?.errcode !== '0') return;
      this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.updateEmailSuccess'));
    });
  }
}
