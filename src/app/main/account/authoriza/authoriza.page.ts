/*
 * Confirms, with a six-digit SMS code, the phone number found in the stored URL parameters, and
 * turns the answer into a session. getSMS posts those parameters to have a code sent and starts
 * the countdown once that succeeds. institution checks the input through complaint and then calls
 * bind, which stores the token and the key, sets isBound and loads the user's data. The same
 * params object feeds the number on display, both requests and the check.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { institutionParams, UcenterService } from '../../../service/ucenter.service';
import { storage } from '../../../utils/storage';
import { hasHostBar } from '../../../utils/host-views';
import { CodeFieldComponent } from '../../../components/fields/code-field.component';
import { type Complaint, Complaints } from '../../../components/fields/complaints';
import { Countdown } from '../../../components/fields/countdown';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';

/** Binds the phone number that a host application handed over to an account of ours. */
@Component({
  selector: 'app-authoriza',
  imports: [
    CodeFieldComponent,
    FormsModule,
    IconDirective,
    IonContent,
    IonHeader,
    PageBarComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './authoriza.page.html',
  providers: [Complaints],
  styleUrls: ['../../../components/fields/account-form.css', './authoriza.page.css'],
})
export class AuthorizaPage {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly http = inject(HttpService);
  private readonly ucenterService = inject(UcenterService);
  /**
   * Stands above count, which reads its seconds: class fields are initialised from top to bottom.
   */
  private readonly countdown = new Countdown();

  protected readonly params = institutionParams(storage.read('URL_PARAMS'));
  /**
   * Everything but digits is dropped from the region code before the plus is set, so a plus that
   * came along is not doubled: '+86' and '5550100' show as '+86 5550100', and so do '86' and
   * '5550100'.
   */
  protected readonly phone = `+${this.params.region_code.replace(/\D/g, '')} ${this.params.phone_number}`;
  protected readonly hasHostBar = hasHostBar();
  protected readonly sms_code = signal('');
  /** Seconds until another code may be asked for. */
  protected readonly count = this.countdown.seconds;
  protected readonly isBound = signal(false);
  protected readonly submitting = new SubmitGuard();
  protected readonly sending = new SubmitGuard();

  protected getSMS(): Promise<void> {
    return this.sending.run(async () => {
      const request = this.http.post('?route=members/login/send_bind_sms', this.params);
      // A failed request becomes undefined, so the countdown starts on errcode '0' alone and a
      // failure imposes no wait.
      const answer = await firstValueFrom(request).catch(() => undefined);
      if (answer?.errcode === '0') this.countdown.start();
    });
  }

  protected institution(): Promise<void> {
    return this.submitting.run(async () => {
      if (!this.complaints.raise(this.complaint())) await this.bind();
    });
  }

  protected leave(): void {
    this.common.gotoBack();
  }

  private complaint(): Complaint | undefined {
    // The code is judged first: '12345' or '12345a' is turned down here, before the parameters are
    // looked at.
    if (!/^\d{6}$/.test(this.sms_code())) return { field: 'code', text: 'ucenter.tips.inputVerCode6' };
    const { region_code, phone_number } = this.params;
    if (region_code && phone_number) return undefined;
    // The number came with the parameters, so a missing half of it is reported against the phone
    // and not against the code.
    return { field: 'phone', text: 'ucenter.tips.authorizaInfoIncomplete' };
  }

  private async bind(): Promise<void> {
    const body = { ...this.params, sms_code: this.sms_code() };
    try {
      const request = this.http.post('?route=members/login/bind_institution', body);
      const { errcode, data } = await firstValueFrom(request);
      if (errcode !== '0' || !data) return;
      // Both entries and isBound are set before getUserdata is awaited. If that request fails, the
      // catch below undoes none of them.
      storage.write('token', data.token);
      storage.write('secret_key', data.secret_key);
      this.isBound.set(true);
      this.common.openSuccessToast(this.common.getLangByPath('ucenter.tips.authorizaSuccess'));
      const { had_nick } = await this.ucenterService.getUserdata();
      this.common.checkNickname(had_nick);
    } catch {
      // The interceptor has said what is wrong; a session that was opened stays.
    }
  }
}
