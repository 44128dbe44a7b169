import { afterNextRender, Component, computed, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ImageCropperComponent } from 'ngx-image-cropper';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../components/common/page-bar/page-bar.component';
import { PictureFieldDirective } from '../../components/uploads/picture-field.directive';
import { CommonService } from '../../service/common.service';
import { HttpService } from '../../service/http.service';
import { type UprightPicture, uprightPicture } from '../../utils/upright-picture';

/**
 * Chooses a picture, cuts it and uploads it. Closes with `{ url }`, the whole public address.
 *   openModal({ component: GroupCoverCropperPage, componentProps: { width: 16, height: 9 }, cssClass: 'modal-100' }, …)
 * `width` and `height` fix the frame's proportions, 1 and 1 for a face; without them the frame is free.
 */
@Component({
  selector: 'app-group-cover-cropper',
  imports: [
    IconDirective,
    ImageCropperComponent,
    IonFooter,
    IonHeader,
    PageBarComponent,
    PictureFieldDirective,
    TranslatePipe,
  ],
  templateUrl: './group-cover-cropper.page.html',
  styleUrls: ['../../components/uploads/cropping.css', './group-cover-cropper.page.css'],
})
export class GroupCoverCropperPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly cropper = viewChild(ImageCropperComponent);

  readonly width = input<number>();
  readonly height = input<number>();
  /** Points across that the upload has at the most. */
  readonly widest = input(1500);

  protected readonly picture = signal<UprightPicture | undefined>(undefined);
  protected readonly isLoading = signal(false);
  protected readonly isUploading = signal(false);
  protected readonly percent = signal(0);
  protected readonly aspect = computed(() => {
    const [width, height] = [this.width(), this.height()];
    return width && height ? width / height : undefined;
  });

  constructor() {
    // The tap that opened the dialog may still open the phone's chooser.
    afterNextRender(() => navigator.userActivation?.isActive && this.choose());
  }

  protected choose(): void {
    this.field().nativeElement.click();
  }

  protected async take(field: HTMLInputElement): Promise<void> {
    const photo = field.files?.[0];
    // Or the same picture could not be chosen again.
    field.value = '';
    if (!photo) return;
    this.isLoading.set(true);
    // Twice as wide as the upload, so that half of the picture is still sharp.
    const picture = await uprightPicture(photo, 2 * this.widest());
    this.isLoading.set(false);
    if (picture) this.picture.set(picture);
    else this.common.openErrToast(this.common.getLangByPath('modal.tips.notPicture'), 'top');
  }

  /** Refusals and lost connections are shown by the API client; the picture stays for another try. */
  protected async finish(): Promise<void> {
    if (this.isUploading()) return;
    this.isUploading.set(true);
    this.percent.set(0);
    const cut = await this.cropper()?.crop('blob');
    const answer = cut?.blob && (await this.http.fileupload(cut.blob, (percent) => this.percent.set(percent)));
    this.isUploading.set(false);
    if (!answer || answer.errcode !== '0' || !answer.data) return;
    await this.common.closeModal({ url: answer.data.domain + answer.data.url });
  }
}
