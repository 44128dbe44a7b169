import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { Qualification } from '../../../../../contract/members/creator_auth';
import { GrowingDirective } from '../../../components/common/growing/growing.directive';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PictureTilesComponent } from '../../../components/uploads/picture-tiles.component';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { Certification } from '../../../service/certification';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { KeptForm } from '../../../service/kept-form';
import { Leaving } from '../../../service/leaving';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { asksToLeave, type HoldsWork, keepsWork } from '../../../service/unsaved-work';
import { whenUserChanges } from '../../../service/user-changes';
import { whenWriterChanges } from '../../../utils/own-items';
import { getQualificationNameByCode } from '../../../utils/qualifications';
import { SingleRecord } from '../../../utils/single-record';
import { Proofs } from './proofs';
import { complaintAbout, type Pictures, saveRequest } from './qualification-form';
import { furtherPictures } from './qualification-states';

/** A qualification with its proofs, for the first time or with what the reviewer has asked for. */
@Component({
  selector: 'app-upload-qualification-files',
  imports: [
    FormsModule,
    GrowingDirective,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    PictureTilesComponent,
    SafeHtmlPipe,
    TranslatePipe,
  ],
  templateUrl: './upload-qualification-files.page.html',
  styleUrl: './upload-qualification-files.page.css',
})
export class UploadQualificationFilesPage implements HoldsWork {
  private readonly certification = inject(Certification);
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly form = new KeptForm();

  private readonly query = inject(ActivatedRoute).snapshot.queryParams;
  protected readonly id = String(this.query['id'] ?? '');
  /** Was refused or has expired: the new application begins with its words and proofs. */
  private readonly former = String(this.query['former'] ?? '');
  private readonly known = this.id || this.former;
  protected readonly loaded = new SingleRecord<Qualification>(
    () => this.http.post('?route=members/creator_auth/get_qualification', { id: this.known }),
    { isForm: true },
  );
  /** Without the record there is nothing to save: its proofs would be lost. */
  protected readonly isReady = computed(() => !this.known || !!this.loaded.record());

  protected readonly name = signal('');
  protected readonly selectedType = signal({ code: '', name: '' });
  protected readonly introduce_content = signal('');
  protected readonly proofs = new Proofs();
  private readonly kept = signal<readonly string[][]>([]);
  protected readonly sending = new Sending();
  protected readonly nameOf = getQualificationNameByCode;
  /** All that stands in the form, to compare. */
  private readonly written = computed(() =>
    JSON.stringify([this.name(), this.selectedType().code, this.introduce_content(), this.proofs.chosen()]),
  );
  private sent = '';
  private isSaved = false;

  constructor() {
    keepsWork(this);
    if (this.known) this.loadDetail();
    if (!this.id) this.keepWords();
    if (!this.known) this.begin('qualification');
  }

  /** A new application waits for its writer; what was added to one that is sent already would be lost. */
  mayLeave(): boolean | Promise<boolean> {
    const isChanged = !!this.id && !!this.loaded.record() && this.written() !== this.sent;
    return this.isSaved || !isChanged || asksToLeave(this.common, 'authen.qualification.unsaved');
  }

  protected async selectType(): Promise<void> {
    const { SelectTypePage: component } = await import('../../../modal/select-type/select-type.page');
    const options = { component, componentProps: { item: this.selectedType() } };
    await this.common.openModal(
      { ...options, cssClass: 'modal-60 no-safe-area-top' },
      ({ data }: DialogAnswer<{ code: string; name: string }>) =>
        data && this.selectedType.set({ code: data.code, name: data.name }),
    );
  }

  protected goTypeDetail(): void {
    this.common.gotoDetail('tabs/cms/detail-by-code/QUALIFICATION_TYPES', null, { needlogin: false });
  }

  protected async saveOrUpdate(): Promise<void> {
    const typed = {
      name: this.name(),
      certify_name: this.selectedType().code,
      introduce_content: this.introduce_content(),
    };
    const complaint = complaintAbout(typed);
    if (complaint) {
      this.common.openWarningToast(this.text(complaint));
      return;
    }
    const answer = await this.sending.alone(async () => {
      if (await this.proofs.areThere()) return firstValueFrom(this.request(typed)).catch(() => undefined);
      this.common.openErrToast(this.text('authen.qualification.failedPicture'));
      return undefined;
    });
    if (answer?.errcode !== '0') return;
    this.isSaved = true;
    this.form.end();
    this.certification.tellChanged();
    this.common.openAlert(this.text('authen.label.applySucessAndWait'), () => this.leaving.goBack());
  }

  private request(typed: Parameters<typeof saveRequest>[0]) {
    const [hyperlinks = [], trade_log = [], img = []] = this.proofs.addresses();
    const pictures: Pictures = { hyperlinks, trade_log, img, file_url: this.loaded.record()?.file_url ?? [] };
    if (this.id) {
      const body = saveRequest(typed, pictures, this.loaded.record());
      return this.http.post('?route=members/creator_auth/qualification_edit', body);
    }
    const body = saveRequest(typed, pictures);
    return sendOnce(this.former ? `qualification after ${this.former}` : this.form.work, (request_id) =>
      this.http.post('?route=members/creator_auth/qualification_apply', { ...body, request_id }),
    );
  }

  /** What was begun waits for its writer, pictures included. */
  private keepWords(): void {
    whenWriterChanges(() => this.proofs.restore(this.kept()));
    effect(() => this.kept.set(this.addresses()));
  }

  private begin(name: string): void {
    this.kept.set(this.addresses());
    this.form.follow(name, [this.name, this.selectedType, this.introduce_content, this.kept]);
    this.proofs.restore(this.kept());
  }

  /** Without pictures nothing was begun. */
  private addresses(): string[][] {
    const addresses = this.proofs.addresses();
    return addresses.some(({ length }) => length) ? addresses : [];
  }

  private loadDetail(): void {
    this.loaded.load();
    whenWriterChanges(() => this.loaded.record.set(undefined));
    // Whoever signs in again goes on with his words.
    whenUserChanges(() => this.http.getToken() && !this.loaded.record() && this.loaded.load());
    effect(() => {
      const record = this.loaded.record();
      if (record) untracked(() => this.take(record));
    });
  }

  private take(record: Qualification): void {
    const { name, certify_name: code, introduce_content, hyperlinks, trade_log } = record;
    this.name.set(name);
    this.selectedType.set({ code, name: getQualificationNameByCode(code) });
    this.introduce_content.set(introduce_content);
    this.proofs.restore([hyperlinks, trade_log, furtherPictures(record)]);
    this.sent = this.written();
    if (this.former) this.begin(`qualification after ${this.former}`);
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
