import { Component, input } from '@angular/core';
import { completeAddress } from '../../components/share/addresses';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';
import { activityPoster } from './draw-activity';

@Component({
  selector: 'app-activity-share',
  imports: [ShareStageComponent],
  template: '<app-share-stage [card]="this" [margin]="6" [hasForward]="false" />',
})
export class ActivitySharePage extends ShareCard {
  readonly title = input('');
  readonly shareContent = input('');
  readonly share_image = input('');
  readonly linkId = 'shareGroupInfoUrl';
  readonly fieldId = 'shareGroupInfoUrlInput';

  protected async createImg(): Promise<void> {
    const picture = completeAddress(this.share_image());
    const words = { title: this.title(), description: this.shareContent() };
    this.showImage.set(await activityPoster({ ...words, picture }));
  }

  protected shareTexts(): { title: string; description: string } {
    return { title: this.title(), description: this.shareContent() };
  }
}
