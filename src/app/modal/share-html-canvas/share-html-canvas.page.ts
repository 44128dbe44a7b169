import { Component, input } from '@angular/core';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';

/** A part of a page as a picture. */
@Component({
  selector: 'app-share-html-canvas',
  imports: [ShareStageComponent],
  template: '<app-share-stage [card]="this" />',
})
export class ShareHtmlCanvasPage extends ShareCard {
  readonly dom = input<HTMLElement>();
  readonly shareData = input<{ name: string; description: string }>();
  readonly linkId = 'shareHtml2CanvasUrl';
  readonly fieldId = 'shareHtml2CanvasUrlInput';

  protected createImg(): Promise<void> {
    return this.convert2image();
  }

  protected shareTexts(): { title: string; description: string } {
    const { name = '', description = '' } = this.shareData() ?? {};
    return { title: name, description };
  }

  override shareMore(): void {
    if (this.shareData()) super.shareMore();
    else this.inAppShare();
  }

  /** As sharp as the phone shows it. Pictures are fetched anew: what a cache kept without permission can't be drawn. */
  private async convert2image(): Promise<void> {
    const dom = this.dom();
    if (!dom) throw new Error('nothing to show');
    const { domToDataUrl } = await import('modern-screenshot');
    const picture = await domToDataUrl(dom, {
      scale: devicePixelRatio,
      backgroundColor: getComputedStyle(document.body).backgroundColor,
      fetch: { bypassingCache: true },
    });
    this.showImage.set(picture);
  }
}
