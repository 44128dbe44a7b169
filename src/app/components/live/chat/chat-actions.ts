import { inject, Injectable } from '@angular/core';
import type { ApiResponse } from '../../../../../contract/define';
import type { LiveChatMessage } from '../../../../../contract/live/message';
import type { PublicUserInfo } from '../../../../../contract/members/userinfo';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';
import { type MenuEntry, PopoverMenuComponent } from '../../common/popover-menu/popover-menu.component';
import { UserPages } from '../../people/user-pages';
import { liveDialogs } from '../live-dialogs';
import { userCard } from '../user-card';

const home: MenuEntry = { value: 'home', label: 'education.text.userHome', icon: 'person' };
const ofOthers: MenuEntry[] = [
  { value: 'at', label: '@TA', icon: 'at' },
  { value: 'reply', label: 'modal.label.reply', icon: 'talk' },
  home,
];
const ofOwn: MenuEntry[] = [{ value: 'recall', label: 'education.text.recall', icon: 'back' }];

/** What a viewer can do with a message of a live room. */
@Injectable()
export class ChatActions {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly pages = inject(UserPages);
  private readonly showCard = userCard();
  private readonly recalling = new Sending();

  /** Completes with "at" when the sender is to be addressed, and with the answer that was written to him. */
  async doPressAvatar(
    event: Event,
    message: LiveChatMessage,
    rid: string,
    mayWrite: boolean,
  ): Promise<'at' | LiveChatMessage | undefined> {
    switch (await this.menu(event, mayWrite ? ofOthers : [home])) {
      case 'at':
        return 'at';
      case 'reply':
        return this.reply(message, rid);
      case 'home':
        this.goUserHome(event, message);
        return undefined;
      default:
        return undefined;
    }
  }

  async doPress(event: Event, { id }: LiveChatMessage): Promise<void> {
    if ((await this.menu(event, ofOwn)) !== 'recall') return;
    this.recalling.run(this.http.post('?route=live/message/recall', { id }), () => undefined);
  }

  showUserInfo(uid: string, addressed: (user: PublicUserInfo) => void): void {
    void this.showCard(uid, (answer) => answer !== 'dismiss' && addressed(answer));
  }

  async previewAvatar(url: string): Promise<void> {
    const component = await liveDialogs['live-preview-img']();
    await this.common.openModal({ component, componentProps: { url } });
  }

  private goUserHome(event: Event, { uid, ugid: gid, uname: nickname, headimg, institution }: LiveChatMessage): void {
    event.stopPropagation();
    this.pages.gotoUserHome({ uid, gid, nickname, mzqheadimg: headimg, institution });
  }

  private async menu(event: Event, entries: MenuEntry[]): Promise<string | undefined> {
    const { data }: DialogAnswer<string> = await this.common.openPopover(PopoverMenuComponent, event, { entries });
    return data;
  }

  private async reply(atcontent: LiveChatMessage, rid: string): Promise<LiveChatMessage | undefined> {
    if (!this.http.getToken()) {
      this.common.openLoginPage();
      return undefined;
    }
    const component = await liveDialogs['submit-live-chat']();
    return new Promise((resolve) => {
      const options = { component, cssClass: 'modal-comments no-safe-area-top', componentProps: { rid, atcontent } };
      void this.common.openModal(options, ({ data }: DialogAnswer<ApiResponse<LiveChatMessage>>) =>
        resolve(data?.data ?? undefined),
      );
    });
  }
}
