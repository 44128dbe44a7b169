import { Component, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '../../service/common.service';
import { uprightPicture } from '../../utils/upright-picture';
import { ImageCropperComponent } from './image-cropper.component';

/** Twice as wide as what is cut, so that half of the picture is still sharp. */
const longest = 3000;

/** Cuts a chosen picture. Closes with the file, or with nothing. */
@Component({
  selector: 'app-cropper-image',
  imports: [ImageCropperComponent, TranslatePipe],
  template: `
    @if (picture(); as picture) {
      <app-cropper [imgUrl]="picture.address" [ratio]="picture.ratio" [callback]="finish" [doCancel]="cancel" />
    } @else {
      <i class="spin" role="status" [attr.aria-label]="'common.tips.loading' | translate"></i>
    }
  `,
  styles: `
    :host {
      padding-top: var(--ion-safe-area-top, 0px);
      background: var(--vt-card);
    }
    .spin {
      margin: auto;
    }
  `,
})
export class CropperImagePage implements OnInit {
  private readonly common = inject(CommonService);
  private readonly destroyRef = inject(DestroyRef);

  readonly imgFile = input<File>();
  protected readonly picture = signal<{ address: string; ratio: number } | undefined>(undefined);

  protected readonly finish = (file: File) => void this.common.closeModal(file);
  protected readonly cancel = () => void this.common.closeModal();
  /** Until then there is nothing to close. */
  protected ionViewDidEnter!: () => void;
  private readonly isOpened = new Promise<void>((opened) => (this.ionViewDidEnter = opened));

  ngOnInit(): void {
    const photo = this.imgFile();
    if (photo) void this.show(photo);
  }

  private async show(photo: File): Promise<void> {
    const upright = await uprightPicture(photo, longest);
    if (!upright) {
      this.common.openErrToast(this.common.getLangByPath('modal.tips.notPicture'), 'top');
      await this.isOpened;
      return this.cancel();
    }
    const address = URL.createObjectURL(upright.file);
    this.destroyRef.onDestroy(() => URL.revokeObjectURL(address));
    this.picture.set({ address, ratio: upright.width / upright.height });
  }
}
