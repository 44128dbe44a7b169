import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { CertificationStatus } from '../../../../../contract/members/creator_auth';
import type { CardReading } from '../../../../../contract/members/identity_card';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { Certification } from '../../../service/certification';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { Sending } from '../../../service/sending';
import { copyText } from '../../../utils/copy-text';
import { whenWriterChanges } from '../../../utils/own-items';
import { storage } from '../../../utils/storage';
import { isMultiple } from '../../../utils/utils';
import { StagesComponent } from './stages.component';

type Key = keyof CardReading;

/** The address may hold it escaped once more. */
function decoded(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}

/** What the card says, to check; then the face, on the page of the verification service. */
@Component({
  selector: 'app-confirm-info',
  imports: [IconDirective, IonContent, IonFooter, IonHeader, PageBarComponent, StagesComponent, TranslatePipe],
  templateUrl: './confirm-info.page.html',
  styleUrl: './confirm-info.page.css',
})
export class ConfirmInfoPage {
  private readonly certification = inject(Certification);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly injector = inject(Injector);
  private readonly link = viewChild<ElementRef<HTMLAnchorElement>>('link');
  private readonly myUrlaaaInput = viewChild<ElementRef<HTMLInputElement>>('myUrlaaaInput');

  protected readonly keys = ['name', 'nationality', 'id_number'] as const;
  protected readonly labels = {
    name: 'ucenter.label.name',
    nationality: 'ucenter.label.nationality',
    id_number: 'ucenter.label.id_number',
  };
  protected readonly personInfo = signal<CardReading>(this.fromAddress());
  /** Of the verification page. */
  protected readonly myUrlaaa = signal('');
  protected readonly sending = new Sending();
  private identity_status: string | undefined;

  constructor() {
    // However the reader leaves, the pages below know how far he has come.
    inject(DestroyRef).onDestroy(() => this.certification.status.load());
    whenWriterChanges(() => {
      this.personInfo.set({ name: '', nationality: '', id_number: '' });
      this.myUrlaaa.set('');
      this.identity_status = undefined;
    });
  }

  protected async openModalInput(key: Key): Promise<void> {
    const { EditInputPage: component } = await import('../../../modal/edit-input/edit-input.page');
    const componentProps = { key, val: this.personInfo()[key] };
    await this.common.openModal(
      { component, componentProps, cssClass: 'modal-30 no-safe-area-top' },
      ({ data }: DialogAnswer<string>) => data && this.personInfo.update((info) => ({ ...info, [key]: data })),
    );
  }

  protected editIdentiyuCard(): void {
    if (this.identity_status === '1') {
      this.common.openAlert(this.text('authen.label.finishReal'), () => this.leaving.goBack());
      return;
    }
    this.sending.run(this.http.post('?route=members/userinfo/edit_identity_card', this.personInfo()), () =>
      this.faceVerify(),
    );
  }

  protected async copy(): Promise<void> {
    const isCopied = await copyText(this.myUrlaaa(), this.myUrlaaaInput()?.nativeElement);
    if (isCopied) this.common.openSuccessToast(this.text('authen.label.copySuccess'));
    else this.common.openErrToast(this.text('common.tips.copyFailed'));
  }

  private async faceVerify(): Promise<void> {
    const now = () => String(Date.now());
    const device = { a_time: now(), z_time: now(), MetaInfo: metaInfo() };
    const answer = await this.sending.alone(() => this.http.requestFaceVerify(device));
    if (answer?.errcode !== '0' || !answer.data) {
      this.common.openErrToast(answer?.msg ?? '');
      return;
    }
    this.myUrlaaa.set(answer.data.turn_to_url);
    // The link stands there before the question: some browsers open nothing so long after the tap.
    afterNextRender(() => this.leadToFaceCheck(), { injector: this.injector });
  }

  private leadToFaceCheck(): void {
    if (!isMultiple() || !this.common.judgeDeviceType().isAndroid) this.link()?.nativeElement.click();
    this.common.openConfirm(
      this.text('authen.label.hasFinishFace'),
      () => void this.askAgain().then((status) => status && this.leaving.goBack()),
      () => void this.askAgain().then((status) => (this.identity_status = status?.identity_status)),
    );
  }

  private async askAgain(): Promise<CertificationStatus | undefined> {
    const status = await this.certification.ask();
    if (status) this.certification.tellElsewhere();
    return status;
  }

  private fromAddress(): CardReading {
    const query = inject(ActivatedRoute).snapshot.queryParams as Partial<CardReading>;
    const { name = '', nationality = '', id_number = '' } = query;
    return { name: decoded(name), nationality: decoded(nationality), id_number: decoded(id_number) };
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}

/** What the start page has learnt of the device, for the verification service. */
function metaInfo(): unknown {
  try {
    return JSON.parse(storage.read('MetaInfo') || 'null');
  } catch {
    return null;
  }
}
