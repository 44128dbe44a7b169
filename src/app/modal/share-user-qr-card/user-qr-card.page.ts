import { Component, input } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { completeAddress } from '../../components/share/addresses';
import { loadPicture } from '../../components/share/load-picture';
import { ShareCard } from '../../components/share/share-card';
import { ShareStageComponent } from '../../components/share/share-stage.component';

/** Somebody's business card. The server draws it, so it has an address from the start. */
@Component({
  selector: 'app-user-qr-card',
  imports: [ShareStageComponent],
  template: '<app-share-stage [card]="this" />',
})
export class UserQrCardPage extends ShareCard {
  readonly uid = input<string>();
  readonly friendData = input<{ friend_uid: string; nickname: string }>();
  readonly linkId = 'shareChatUserinfoUrl';
  readonly fieldId = 'shareChatUserinfoUrlInput';

  protected async createImg(): Promise<void> {
    const uid = this.uid() ?? this.friendData()?.friend_uid ?? '';
    const { errcode, data } = await firstValueFrom(this.http.post('?route=members/members/u_qrcode', { uid }));
    if (errcode !== '0' || !data) throw new Error('no card');
    const address = completeAddress(data.image_path);
    await loadPicture(address);
    this.showImageUrl.set(data.image_path);
    this.showImage.set(address);
  }

  protected shareTexts(): { title: string; description: string } {
    const name = this.friendData()?.nickname ?? this.userinfo?.nickname ?? '';
    return { title: name + this.common.getLangByPath('modal.label.personalCard'), description: '' };
  }
}
