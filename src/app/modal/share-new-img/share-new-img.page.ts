import { Component, input } from '@angular/core';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';
import { storedLanguage } from '../../utils/language';
import { drawPoster } from './draw-poster';
import { posterContent, type SharePosterData } from './poster-record';

/** The poster of a flash, a calendar entry, a course or one's card in a circle. */
@Component({
  selector: 'app-share-new-img',
  imports: [ShareStageComponent],
  template: '<app-share-stage [card]="this" />',
})
export class ShareNewImgPage extends ShareCard {
  readonly data = input.required<SharePosterData>();
  /** "calendar", "calendar-event", "course-home", "group-setting", or the type of a flash. */
  readonly dataType = input.required<string>();
  readonly linkId = 'sharePosterUrl';
  readonly fieldId = 'sharePosterUrlInput';

  protected createImg(): Promise<void> {
    return drawPoster(this.content(), this.dataType(), storedLanguage(), (picture) => this.showImage.set(picture));
  }

  protected shareTexts(): { title: string; description: string } {
    const { title, time } = this.content();
    return { title, description: time };
  }

  /** A phone's web view ignores downloads: there the picture opens in a new window, as other cards do. */
  override saveImage(): void {
    const { isIOS, isAndroid } = this.common.judgeDeviceType();
    if (isIOS || isAndroid) super.saveImage();
    else void this.saveImg();
  }

  async saveImg(): Promise<void> {
    const file = await (await fetch(this.showImage())).blob();
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = 'Vantorelle 分享';
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
  }

  /** Who opened the poster over another dialog learns by this word that the reader has gone on to the editor. */
  protected override async forward(): Promise<void> {
    await this.closeModal('closeModal');
    this.common.inAppShareImg(this.showImageUrl());
  }

  private content() {
    return posterContent(this.data(), this.dataType(), storedLanguage(), (key) => this.common.getLangByPath(key));
  }
}
