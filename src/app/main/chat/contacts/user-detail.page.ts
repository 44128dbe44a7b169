import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { FriendInfo } from '../../../../../contract/wchat/friend';
import { opensChat } from '../../../components/chat/open-chat';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { CommonService, type QueryParams } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { Sending } from '../../../service/sending';
import { opensAbove } from '../../../service/unsaved-work';
import { loadAhead } from '../../../utils/load-ahead';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { ClearedChats } from './cleared-chats';
import { FriendCardComponent } from './friend-card.component';
import { followContacts } from './follow-contacts';

/** A second tap on the way to the card opens no second one. */
const cardGuard = 500;

/** Somebody one chats with: what he is called, the conversation with him, and the friendship itself. */
@Component({
  selector: 'app-userdetail',
  imports: [
    FriendCardComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './user-detail.page.html',
  styleUrl: './user-detail.page.css',
})
export class ChatUserDetailPage {
  readonly friend_uid = input.required<string>();
  /** The conversation of the two, where the page was opened from it. */
  readonly chat_id = input('');

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly cleared = new ClearedChats();
  private readonly openChat = opensChat();
  private isCardOpen = false;
  protected readonly token = stored('token');
  protected readonly sending = new Sending();
  protected readonly detail = new SingleRecord<FriendInfo>(() =>
    this.http.post('?route=wchat/friend/friend_info', { friend_uid: this.friend_uid() }),
  );
  protected readonly friendDetail = this.detail.record;

  constructor() {
    followContacts({ own: [this.detail] });
    loadAhead(
      () => import('./remark-name.page'),
      () => import('./friend-setting.page'),
    );
  }

  protected editRemark({ friend_uid, remark_name }: FriendInfo): void {
    this.open('chat/set-remarkname', { friend_uid, remarkname: remark_name });
  }

  protected openSetting({ friend_uid, friend_top, chat_top, chat_no_notify }: FriendInfo): void {
    this.open('chat/setting', { friend_uid, data: JSON.stringify({ friend_top, chat_top, chat_no_notify }) });
  }

  protected searchChat(): void {
    this.open('chat/search-chat', { friend_uid: this.friend_uid() });
  }

  protected openHome(): void {
    const config = { needlogin: false, fullscreen: true };
    this.common.gotoDetail(`tabs/ucenter/user-home/${this.friend_uid()}`, null, config);
  }

  /** Opened from its conversation, the page has that room right below it. */
  protected sendMessage(): void {
    const isAbove = !!(history.state as Record<string, unknown> | null)?.[opensAbove];
    if (this.chat_id() && isAbove) this.common.gotoBack(undefined, { inside: true });
    else this.openChat({ friend_uid: this.friend_uid() });
  }

  protected addFriend(): void {
    const config = { needlogin: true, fullscreen: true };
    this.common.gotoDetail('chat/add-friend', { uid: this.friend_uid() }, config);
  }

  protected async shareQRCode(): Promise<void> {
    const friendData = this.friendDetail();
    if (!friendData || this.isCardOpen) return;
    this.isCardOpen = true;
    setTimeout(() => (this.isCardOpen = false), cardGuard);
    const { UserQrCardPage } = await import('../../../modal/share-user-qr-card/user-qr-card.page');
    const options = { component: UserQrCardPage, componentProps: { friendData }, cssClass: 'modal-100 no-backdrop' };
    await this.common.openModal(options);
  }

  protected deleteHistory(): void {
    const place = { friend_uid: this.friend_uid(), wgroup_id: '', institution_id: '' };
    this.ask('chat.text.confirmDeleteHistory', () =>
      this.sending.run(
        this.http.post('?route=wchat/chats/delete_my_chat', { chats_id: this.chat_id() }),
        (data) => data && this.cleared.leave(place),
      ),
    );
  }

  /** Past the conversation that has led here. */
  protected deleteFriend(): void {
    this.ask('chat.text.confirmDeleteFriend', () =>
      this.sending.run(this.http.post('?route=wchat/friend/drop_friend', { friend_uid: this.friend_uid() }), () =>
        this.cleared.leave(),
      ),
    );
  }

  private ask(question: string, confirmed: () => void): void {
    const text = (key: string) => this.common.getLangByPath(key);
    this.common.openDeleteConfirm(text('chat.text.hint'), text(question), confirmed);
  }

  private open(path: string, query: QueryParams): void {
    this.common.gotoDetail(path, query, { inside: true });
  }
}
