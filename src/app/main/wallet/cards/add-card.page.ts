import { Component, DestroyRef, type ElementRef, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { BankCardRecognition } from '../../../../../contract/common/upload';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { PictureFieldDirective } from '../../../components/uploads/picture-field.directive';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Leaving } from '../../../service/leaving';
import { tellPurseChanged } from '../../../service/purse-changes';
import { sendOnce } from '../../../service/request-id';
import { Sending } from '../../../service/sending';
import { loadAhead } from '../../../utils/load-ahead';
import { whenWriterChanges } from '../../../utils/own-items';

const cut = () => import('../../../modal/cropper-image/cropper-image.page');
const editNumber = () => import('../../../modal/edit-bankcard-num/edit-bankcard-num.page');
/** Milliseconds in which a second tap opens and sends nothing. */
const rest = { picker: 2000, submit: 500 };

/** Binds a bank card: its photo is cut and read, and the reader checks what was found. */
@Component({
  selector: 'app-add-card',
  imports: [
    FormsModule,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PictureFieldDirective,
    TranslatePipe,
  ],
  templateUrl: './add-card.page.html',
  styleUrl: './add-card.page.css',
})
export class AddCardPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly leaving = new Leaving();
  private readonly page = inject(DestroyRef);
  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  protected readonly recognition = signal<BankCardRecognition | undefined>(undefined);
  protected readonly card_number = signal('');
  protected readonly bank_name = signal('');
  protected readonly bank_name2 = signal<string | undefined>(undefined);
  protected readonly isPickerLocked = signal(false);
  private readonly isSubmitLocked = signal(false);
  protected readonly sending = new Sending();

  constructor() {
    whenWriterChanges(() => {
      this.recognition.set(undefined);
      this.card_number.set('');
      this.bank_name.set('');
      this.bank_name2.set(undefined);
    });
    loadAhead(cut);
    loadAhead(editNumber);
  }

  protected choose(): void {
    if (this.isPickerLocked()) return;
    this.field().nativeElement.click();
    this.isPickerLocked.set(true);
    setTimeout(() => this.isPickerLocked.set(false), rest.picker);
  }

  protected async crop(imgFile: File | undefined): Promise<void> {
    if (!imgFile) return;
    const { CropperImagePage } = await cut();
    const dialog = { component: CropperImagePage, componentProps: { imgFile }, cssClass: 'no-safe-area-top' };
    await this.common.openModal(dialog, ({ data }: DialogAnswer<File>) => {
      // Or the same picture could not be chosen again.
      this.form().nativeElement.reset();
      if (data) void this.read(data);
    });
  }

  protected async editNum(): Promise<void> {
    const { EditBankcardNumPage } = await editNumber();
    const dialog = {
      component: EditBankcardNumPage,
      componentProps: { cardNum: this.card_number() },
      cssClass: 'modal-40 no-safe-area-top edit-bankcard-modal',
    };
    await this.common.openModal(
      dialog,
      ({ data }: DialogAnswer<{ cardNum: string }>) => data && this.card_number.set(data.cardNum),
    );
  }

  protected submit(): void {
    const card = this.recognition();
    if (!card || this.isSubmitLocked()) return;
    this.isSubmitLocked.set(true);
    setTimeout(() => this.isSubmitLocked.set(false), rest.submit);
    const request = sendOnce(`bank card ${card.id}`, (request_id) =>
      this.http.post('?route=members/userinfo/confirm_bank_card', {
        upload_id: card.id,
        card_number: this.card_number(),
        bank_name: this.bank_name(),
        bank_name2: this.bank_name2(),
        request_id,
      }),
    );
    this.sending.run(request, () => {
      this.common.openSuccessToast(this.common.getLangByPath('wallet.text.submitSuccess'));
      tellPurseChanged({ isOutside: this.page.destroyed });
      this.leaving.goBack();
    });
  }

  protected showSample(): void {
    const name = this.common.getLangByPath('wallet.text.imgSample');
    this.common.gotoDetail('tabs/cms/detail-by-code/BANK_CARD_SAMPLE', null, { name });
  }

  private async read(photo: File): Promise<void> {
    const done = await this.common.openLoading(this.common.getLangByPath('wallet.text.reading'));
    const { errcode, data } = await this.http.bankcardUpload(photo);
    void done();
    if (errcode !== '0' || !data) return;
    this.recognition.set(data);
    this.card_number.set(data.card_number);
    this.bank_name.set(data.bank_name);
  }
}
