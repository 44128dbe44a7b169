/*
 * Checks the new number and its code, posts them and reloads the user's data. The phone-code
 * component holds what is typed; phone() collects area code and number from it for the code
 * request, the check and the final request alike. submit runs complaint, posts, and hands a
 * success to finish, which announces it, fetches the user again and leaves the page. A country is
 * picked in a dialog that openEditUsername wraps in a promise.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { AreaCodeRecord } from '../../../../../contract/common/general';
import type { ApiResponse } from '../../../../../contract/define';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { type Complaint, Complaints } from '../../../components/fields/complaints';
import { type CodeRequest, PhoneCodeComponent } from '../../../components/fields/phone-code.component';
import type { AreaCodeChooser } from '../../../components/fields/phone-field.component';
import { SubmitButtonComponent } from '../../../components/fields/submit-button.component';
import { SubmitGuard } from '../../../components/fields/submit-guard';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { UcenterService } from '../../../service/ucenter.service';
import { stored } from '../../../utils/stored';

/** Binds another phone number, which a code sent to it proves. */
@Component({
  selector: 'app-change-phone',
  imports: [
    FormsModule,
    IonContent,
    IonHeader,
    PageBarComponent,
    PhoneCodeComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  providers: [Complaints],
  template: `
    <ion-header><app-page-bar [title]="'ucenter.title.changePhone' | translate" /></ion-header>
    <ion-content class="form">
      <form (ngSubmit)="submit()">
        @if (present(); as present) {
          <h2>
            {{ 'ucenter.label.presentPhone' | translate }}
            <span class="num">{{ present }}</span>
          </h2>
        }
        <app-phone-code [send]="send" [area]="area()" [isTested]="false" [chooseArea]="openEditUsername" />
        <p class="hint">{{ 'ucenter.label.changePhoneHint' | translate }}</p>
        <app-submit-button [guard]="submitGuard">{{ 'common.button.defind' | translate }}</app-submit-button>
      </form>
    </ion-content>
  `,
  styleUrl: '../../../components/fields/account-form.css',
})
export class ChangePhonePage {
  private readonly common = inject(CommonService);
  private readonly complaints = inject(Complaints);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly ucenterService = inject(UcenterService);
  /**
   * Required, so reading it throws until the view has been created. send, submit and their helpers
   * read it when they are called, not during construction.
   */
  private readonly phoneCode = viewChild.required(PhoneCodeComponent);
  private readonly userinfo = stored('userinfo');

  protected readonly submitGuard = new SubmitGuard(2000);
  /**
   * The plus is taken off, so '+86' goes to the field as '86'. Without a stored user the whole
   * chain yields undefined instead of failing.
   */
  protected readonly area = computed(() => this.userinfo()?.area_code.replace('+', ''));
  /**
   * While no user is stored, or the user has no phone, the result is falsy and the template leaves
   * out the heading with the present number.
   */
  protected readonly present = computed(() => {
    const { area_code, phone } = this.userinfo() ?? {};
    return phone && `${area_code} ${phone}`;
  });

  /**
   * An arrow function, so that this still means the page when the phone-code component calls it.
   * phone() is spread second: its area code and number win over entries of the same name in the
   * request handed in.
   */
  protected readonly send = (phone: CodeRequest) =>
    this.http.post('?route=members/userinfo/change_phone_sms', { ...phone, ...this.phone() });

  /** The dialog of the profile's country, which saves nothing here. */
  protected readonly openEditUsername: AreaCodeChooser = async (countryList, area_code) => {
    const { EditCountryPage } = await import('../../../modal/edit-country/edit-country.page');
    const componentProps = { countryList, area_code, isOnlyChosen: true };
    const cssClass = 'modal-80 no-safe-area-top';
    // The dialog reports through a callback, while the chooser has to return a promise; choose
    // joins the two. A dialog closed without data resolves to undefined and does not reject.
    return new Promise((choose) => {
      void this.common.openModal(
        { component: EditCountryPage, componentProps, cssClass },
        ({ data }: DialogAnswer<AreaCodeRecord>) => choose(data?.countriesNum),
      );
    });
  };

  protected submit(): Promise<void> {
    return this.submitGuard.run(async () => {
      if (this.complaints.raise(this.complaint())) return;
      const body = { ...this.phone(), verification_code: this.phoneCode().verification_code() };
      const request = this.http.post('?route=members/userinfo/do_change_phone', body);
      // A failed request turns into undefined and so misses the test below: finish is not called
      // and the form stays open.
      const answer = await firstValueFrom(request).catch(() => undefined);
      if (answer?.errcode === '0') await this.finish();
    });
  }

  private complaint(): Complaint | undefined {
    const { area_code, phone_number } = this.phone();
    // The first gap found is the one reported: area code, then number, then SMS code. A form with
    // all three empty therefore asks for the area code.
    if (!area_code) return { field: 'phone', text: 'ucenter.tips.selectRightAreaCode' };
    if (!phone_number) return { field: 'phone', text: 'ucenter.tips.inputRightPhone' };
    return this.phoneCode().verification_code() ? undefined : { field: 'code', text: 'ucenter.tips.inputVerCode' };
  }

  private phone(): { area_code: string; phone_number: string } {
    return { area_code: this.phoneCode().area_code(), phone_number: this.phoneCode().phone_number() };
  }

  /** The number is changed already, whether or not the phone learns it now. */
  private async finish(): Promise<void> {
    this.common.openSuccessToast(this.common.getLangByPath('ucenter.label.operationSuccessful'));
    try {
      // Leaving waits for the fresh user data. If loading it fails, the page stays open and an
      // error toast follows the one for success.
      await this.ucenterService.getUserdata();
      this.leaving.leave(() => this.common.gotoBack('/tabs/ucenter/security-center', { animationDirection: 'back' }));
    } catch (answer) {
      // What was thrown may lack a msg; the default keeps the word 'undefined' out of the toast.
      const { msg = '' } = answer as Partial<ApiResponse>;
      this.common.openErrToast(this.common.getLangByPath('ucenter.error.getUserInfoFail') + msg);
    }
  }
}
