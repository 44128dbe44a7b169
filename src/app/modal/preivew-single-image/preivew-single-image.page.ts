import { Component, computed, type ElementRef, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconDirective } from '../../components/common/icon/icon.directive';
import { ZoomSlidesComponent } from '../../components/common/zoom-slides/zoom-slides.component';
import { MzqheadPipe } from '../../pipes/mzqhead.pipe';
import { CommonService } from '../../service/common.service';

/** One picture on the whole screen. A tap closes it; with its menu it can be kept or forwarded into a new post. */
@Component({
  selector: 'app-preivew-single-image',
  imports: [IconDirective, TranslatePipe, ZoomSlidesComponent],
  providers: [MzqheadPipe],
  templateUrl: './preivew-single-image.page.html',
  styleUrl: './preivew-single-image.page.css',
})
export class PreivewSingleImagePage {
  private readonly common = inject(CommonService);
  private readonly heads = inject(MzqheadPipe);
  readonly url = input('');
  readonly showMenu = input(false);
  private readonly downloadTag = viewChild<ElementRef<HTMLAnchorElement>>('downloadTag');
  protected readonly addresses = computed(() => [this.heads.transform(this.url())]);

  protected close(): void {
    void this.common.closeModal();
  }

  protected download(): void {
    this.downloadTag()?.nativeElement.click();
    this.close();
  }

  protected async inAppShare(): Promise<void> {
    await this.common.closeModal();
    this.common.inAppShareImg(this.url());
  }
}
