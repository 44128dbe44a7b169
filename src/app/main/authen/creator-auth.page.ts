import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../components/common/sign-in-first/sign-in-first.component';
import { PullComponent } from '../../components/long-list/pull.component';
import { Certification, shownCertification, whenCertifiedElsewhere } from '../../service/certification';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { ownRecord } from '../../service/own-record';
import { Sending } from '../../service/sending';
import { whenWriterChanges } from '../../utils/own-items';
import { type Gesture, renewAfterPull } from '../../utils/paged-list';
import { stored } from '../../utils/stored';
import { AgreementComponent } from './agreement.component';
import { VerdictComponent } from './verdict.component';

const refused = { look: 'no', label: 'authen.label.creatorRefused' } as const;
const verdicts = {
  null: undefined,
  '0': { look: 'wait', label: 'authen.label.creatorReview' },
  '1': { look: 'yes', label: 'authen.label.creatorGranted' },
  '2': refused,
  '3': refused,
} as const;

/** Whoever has shown who he is can apply as a creator here. */
@Component({
  selector: 'app-creator-auth',
  imports: [
    AgreementComponent,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    SignInFirstComponent,
    TranslatePipe,
    VerdictComponent,
  ],
  templateUrl: './creator-auth.page.html',
  styleUrl: './creator-auth.page.css',
})
export class CreatorAuthPage {
  private readonly certification = inject(Certification);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  readonly isHideHead = input<unknown>();
  protected readonly token = stored('token');
  protected readonly certified = shownCertification();
  protected readonly cerInfo = this.certified.record;
  /** What became of his last application. */
  protected readonly verdict = computed(() => verdicts[this.cerInfo()?.creator_status ?? 'null']);
  private readonly qualifications = ownRecord(() =>
    this.http.post('?route=members/creator_auth/qualification_list', {}),
  );
  /** How many of the reader's are approved. */
  protected readonly qualification_status = computed(
    () => this.qualifications.record()?.filter(({ status }) => status === '1').length ?? 0,
  );
  protected readonly read = signal(false);
  protected readonly sending = new Sending();

  constructor() {
    whenWriterChanges(() => this.read.set(false));
    whenCertifiedElsewhere(() => this.qualifications.load());
  }

  /** On the way back from the identity's page the condition is met, and a review may have ended. */
  ionViewWillEnter(): void {
    this.certified.load();
    this.qualifications.lookAgain();
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.ionViewWillEnter());
  }

  protected apply(): void {
    if (this.cerInfo()?.identity_status !== '1') this.common.openAlert(this.text('authen.label.realNameFirst'));
    else if (!this.read()) this.common.openAlertNoHeader(this.text('authen.label.playAgree'));
    else {
      this.sending.run(this.http.post('?route=members/creator_auth/creator_apply', { auth_type: '1' }), () => {
        this.common.openSuccessToast(this.text('authen.label.submitAndWait'));
        this.certification.tellChanged();
      });
    }
  }

  protected toRealName(): void {
    const name = this.text('authen.title.realName');
    this.common.gotoDetail('/authen/real-name', null, { needlogin: true, name });
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
