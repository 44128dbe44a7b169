import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, filter, from, map, switchMap, tap } from 'rxjs';
import type { CertificationStatus } from '../../../../../contract/members/creator_auth';
import type { CardReading, IdentityCard } from '../../../../../contract/members/identity_card';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { Certification, whenCertifiedElsewhere } from '../../../service/certification';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { whenOnline } from '../../../utils/coming-back';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { whenWriterChanges } from '../../../utils/own-items';
import { type Gesture, renewAfterPull } from '../../../utils/paged-list';
import { shownLanguage } from '../../../utils/shown-language';
import { stored } from '../../../utils/stored';
import { AgreementComponent } from '../agreement.component';
import { VerdictComponent } from '../verdict.component';
import { CardSideComponent, type ChosenPhoto } from './card-side.component';
import { actionsFor, setLimt } from './identity-card';
import { StagesComponent } from './stages.component';

const sentAgainAfter = 3000;

/** Two photos of an identity card begin it; the pages above check what was read, and the face. */
@Component({
  selector: 'app-real-name',
  imports: [
    AgreementComponent,
    CardSideComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PullComponent,
    SignInFirstComponent,
    StagesComponent,
    TranslatePipe,
    VerdictComponent,
  ],
  templateUrl: './real-name.page.html',
  styleUrl: './real-name.page.css',
})
export class RealNamePage {
  private readonly certification = inject(Certification);
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly listen = listening();

  protected readonly token = stored('token');
  protected readonly cerInfo = signal<CertificationStatus | undefined>(undefined);
  protected readonly personInfo = signal<IdentityCard | undefined>(undefined);
  protected readonly isFailed = signal(false);
  protected readonly personInfo_id = computed(() => setLimt(this.personInfo()?.id_number));
  protected readonly btn = computed(() => actionsFor(this.cerInfo()?.identity_status, this.personInfo()?.status_time));
  protected readonly isCertified = computed(() => this.cerInfo()?.identity_status === '1');

  private readonly chosen = signal<{ face?: ChosenPhoto; back?: ChosenPhoto }>({});
  /** What each side shows: while the card waits for the face check, the photos that the server has. */
  protected readonly sides = computed(() => {
    const { face_image = '', back_image = '' } = this.personInfo() ?? {};
    shownLanguage();
    return this.btn().continue
      ? {
          face: { image: face_image, text: this.text('authen.label.underReview') },
          back: { image: back_image, text: '正在审核' },
        }
      : this.chosen();
  });
  protected readonly read = signal(false);
  private submitDis = false;

  constructor() {
    void this.load();
    this.vtOnListenEvent();
    loadAhead(() => import('./confirm-info.page'));
  }

  protected async load(): Promise<void> {
    if (!this.token()) return;
    this.isFailed.set(false);
    this.isFailed.set(!(await this.certification.ask()));
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.load());
  }

  protected take(side: 'face' | 'back', photo?: ChosenPhoto): void {
    this.chosen.update((chosen) => ({ ...chosen, [side]: photo }));
  }

  protected async submit(): Promise<void> {
    const { face, back } = this.chosen();
    if (this.submitDis) this.common.openAlert(this.text('authen.label.notReSubmit'));
    else if (!face?.file) this.common.openAlertNoHeader(this.text('authen.label.uploadFace'));
    else if (!back?.file) this.common.openAlertNoHeader(this.text('authen.label.uploadBack'));
    else if (!this.read()) this.common.openAlertNoHeader(this.text('authen.label.agreeReadNameRules'));
    else await this.upload(face.file, back.file);
  }

  protected openFaceCer({ name, nationality, id_number }: CardReading): void {
    const query = {
      name: encodeURIComponent(name),
      nationality: encodeURIComponent(nationality),
      id_number: encodeURIComponent(id_number),
    };
    this.common.gotoDetail('/authen/real-name/confirm-info', query);
  }

  /** Begins anew, for this page alone: all pages share the record that the channel holds. */
  protected reply(): void {
    this.chosen.set({});
    this.cerInfo.update((status) => status && { ...status, identity_status: 'null' });
  }

  private async upload(face_image: File, back_image: File): Promise<void> {
    this.submitDis = true;
    setTimeout(() => (this.submitDis = false), sentAgainAfter);
    const form = new FormData();
    form.append('face_image', face_image);
    form.append('back_image', back_image);
    const closeLoading = await this.common.openLoading('loading...');
    const { errcode, msg, data } = await this.http.fileuploadIdentityCard(form).finally(() => void closeLoading());
    if (errcode !== '0' || !data) {
      this.common.openErrToast(msg);
      return;
    }
    this.common.openSuccessToast(this.text('authen.label.uploadSuccess'));
    this.openFaceCer(data);
  }

  private vtOnListenEvent(): void {
    const statuses = this.events.getUploadCertification().pipe(
      filter(({ code, data }) => code === '0' && !!data),
      tap(({ data }) => this.cerInfo.set(data)),
      // Only the latest one's: the first may answer last.
      switchMap(() =>
        from(this.http.post('?route=members/userinfo/get_identity_card', {})).pipe(catchError(() => EMPTY)),
      ),
      map(({ errcode, data }) => (errcode === '0' ? data : null)),
    );
    this.listen(statuses, (card) => card && this.personInfo.set(card));
    whenUserChanges(() => {
      this.cerInfo.set(undefined);
      this.personInfo.set(undefined);
      void this.load();
    });
    // Whoever signs in again goes on with his photos.
    whenWriterChanges(() => {
      this.chosen.set({});
      this.read.set(false);
    });
    whenOnline(() => this.isFailed() && void this.load());
    whenCertifiedElsewhere(() => void this.load());
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
