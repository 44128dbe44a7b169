import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ZoomSlidesComponent } from '../../components/common/zoom-slides/zoom-slides.component';
import { CommonService } from '../../service/common.service';

/** A picture from the talk of a live room, on the whole screen. */
@Component({
  selector: 'app-live-preview-img',
  imports: [IconDirective, TranslatePipe, ZoomSlidesComponent],
  template: `
    <header>
      <button type="button" class="tap" [attr.aria-label]="'common.button.close' | translate" (click)="close()">
        <svg icon="close"></svg>
      </button>
    </header>
    <app-zoom-slides [addresses]="addresses()" (tap)="close()" (leave)="close()" />
  `,
  styleUrl: '../preivew-single-image/preivew-single-image.page.css',
})
export class LivePreviewImgPage {
  private readonly common = inject(CommonService);
  readonly url = input('');
  protected readonly addresses = computed(() => [this.url()]);

  protected close(): void {
    void this.common.closeModal('dismissPreview');
  }
}
