import { Component, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ImageCropperComponent as CropperComponent } from 'ngx-image-cropper';
import { CommonService } from '../../service/common.service';
import { inject } from '@angular/core';

/** Points across that a cut picture has, whatever the frame was. */
const width = 750;
/** Of the frame's sides when the picture appears: about those of a bank card. */
const card = 1.618;

/** A picture with a frame that a finger moves and resizes, and what is in it as a file. */
@Component({
  selector: 'app-cropper',
  imports: [CropperComponent, TranslatePipe],
  template: `
    <!-- A drag from the edge of the page would go back. -->
    <div class="room" (touchstart)="$event.stopPropagation()" (mousedown)="$event.stopPropagation()">
      <image-cropper
        output="blob"
        format="jpeg"
        [autoCrop]="false"
        [imageURL]="imgUrl()"
        [maintainAspectRatio]="!isReady()"
        [aspectRatio]="card"
        [resizeToWidth]="width"
        [cropperMinWidth]="60"
        [cropperFrameAriaLabel]="'modal.label.cropFrame' | translate"
        [style.--ratio]="ratio()"
        (cropperReady)="isReady.set(true)"
        (loadImageFailed)="fail()"
      />
    </div>
    <div class="ways">
      <button type="button" class="btn plain" (click)="doCancel()()">{{ 'common.button.cancel' | translate }}</button>
      <button type="button" class="btn grow" [disabled]="!isReady()" (click)="confirm()">
        {{ 'common.button.confirm' | translate }}
      </button>
    </div>
  `,
  styleUrl: '../../components/uploads/cropping.css',
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;
    }
    .ways {
      display: flex;
      gap: 12px;
      padding: 12px var(--vt-edge) calc(12px + var(--ion-safe-area-bottom, 0px));
      background: var(--vt-card);
    }
  `,
})
export class ImageCropperComponent {
  private readonly common = inject(CommonService);
  private readonly cropper = viewChild.required(CropperComponent);

  readonly imgUrl = input.required<string>();
  /** Width by height of the picture. */
  readonly ratio = input(card);
  readonly callback = input.required<(file: File) => void>();
  readonly doCancel = input.required<() => void>();

  protected readonly card = card;
  protected readonly width = width;
  protected readonly isReady = signal(false);

  protected async confirm(): Promise<void> {
    const cut = await this.cropper().crop('blob');
    if (cut?.blob) this.callback()(new File([cut.blob], 'cropperedbankcard.jpg', { type: 'image/jpeg' }));
  }

  protected fail(): void {
    this.common.openErrToast(this.common.getLangByPath('modal.tips.notPicture'), 'top');
    this.doCancel()();
  }
}
