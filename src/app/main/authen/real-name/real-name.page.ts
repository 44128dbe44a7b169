import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CardReading } from '../../../../../contract/members/identity_card';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { PullComponent } from '../../../components/long-list/pull.component';
import { shownCertification } from '../../../service/certification';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { ifSignedIn } from '../../../service/own-record';
import { loadAhead } from '../../../utils/load-ahead';
import { whenWriterChanges } from '../../../utils/own-items';
import { type Gesture, renewAfterPull } from '../../../utils/paged-list';
import { shownLanguage } from '../../../utils/shown-language';
import { SingleRecord } from '../../../utils/single-record';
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
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);

  protected readonly token = stored('token');
  private readonly certified = shownCertification();
  private readonly card = new SingleRecord(() =>
    ifSignedIn(() => this.http.post('?route=members/userinfo/get_identity_card', {})),
  );
  protected readonly personInfo = this.card.record;
  /** Whichever of the two is still missing. */
  protected readonly missing = computed(() => [this.certified, this.card].find(({ record }) => !record()));
  /** Whoever begins anew does so on this page alone: all others show what the server has. */
  private readonly isAnew = signal(false);
  protected readonly identity_status = computed(() => {
    const status = this.certified.record()?.identity_status;
    return status === '0' && this.isAnew() ? 'null' : status;
  });
  protected readonly personInfo_id = computed(() => setLimt(this.personInfo()?.id_number));
  protected readonly btn = computed(() => actionsFor(this.identity_status(), this.personInfo()?.status_time));

  private readonly chosen = signal<{ face?: ChosenPhoto; back?: ChosenPhoto }>({});
  /** What each side shows: while the card waits for the face check, the photos that the server has. */
  protected readonly sides = computed(() => {
    const { face_image = '', back_image = '' } = this.personInfo() ?? {};
    shownLanguage();
    if (!this.btn().continue) return this.chosen();
    const text = this.text('authen.label.underReview');
    return { face: { image: face_image, text }, back: { image: back_image, text } };
  });
  protected readonly read = signal(false);
  private submitDis = false;

  constructor() {
    this.certified.load();
    // With each status the card may be another one.
    effect(() => {
      const isKnown = !!this.certified.record();
      untracked(() => (isKnown ? this.card.load() : this.card.forget()));
    });
    // Whoever signs in again goes on with his photos.
    whenWriterChanges(() => {
      this.chosen.set({});
      this.isAnew.set(false);
      this.read.set(false);
    });
    loadAhead(() => import('./confirm-info.page'));
  }

  protected doRefresh(gesture: Gesture): void {
    renewAfterPull(gesture, () => this.certified.load());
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

  protected reply(): void {
    this.chosen.set({});
    this.isAnew.set(true);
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
    this.isAnew.set(false);
    this.certified.load();
    this.openFaceCer(data);
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
