import { Component, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import type { ChatGroupMember } from '../../../../../contract/wchat/wgroup';
import type { ChatMessage } from '../../../../../contract/wchat/wmsg';
import { type ListFace, ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { VoicePlayer } from '../voice-player';
import { FoundMessagesComponent } from './found-messages.component';

/** Looks for words in a conversation, or goes by its members and pictures. */
@Component({
  selector: 'app-search-chat',
  imports: [
    FoundMessagesComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    PageBarComponent,
    SearchBoxComponent,
    TranslatePipe,
  ],
  providers: [VoicePlayer],
  templateUrl: './search-chat.page.html',
  styles: `
    .shortcuts {
      padding: 32px var(--vt-edge);
      text-align: center;
      color: var(--vt-font-color-050);
    }
    .shortcuts div {
      display: flex;
      align-items: center;
      justify-content: center;
      margin-top: 8px;
    }
  `,
})
export class SearchChatPage {
  readonly friend_uid = input('');
  readonly wgroup_id = input('');

  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly player = inject(VoicePlayer);
  private readonly box = viewChild.required(SearchBoxComponent);
  protected readonly searchInput = signal('');
  protected readonly searched = signal(false);
  protected readonly msgResult = signal<readonly ChatMessage[]>([]);
  protected readonly state = signal<ListFace>('empty');
  private asked?: Subscription;

  constructor() {
    whenUserChanges(() => this.clear());
  }

  ionViewWillLeave(): void {
    this.player.endPlay();
  }

  protected change(text: string): void {
    this.searchInput.set(text);
    if (text) this.search();
    else this.clear();
  }

  protected searchNow(): void {
    this.box().report();
    if (!this.searchInput()) this.search();
  }

  protected search(): void {
    this.searched.set(true);
    const keyword = this.searchInput();
    if (!keyword) return this.common.openErrToast(this.common.getLangByPath('chat.text.searchPlaceholder'));
    this.asked?.unsubscribe();
    this.state.set('loading');
    const query = { page_size: '200', keyword, ...this.place() };
    this.asked = this.http.post('?route=wchat/wmsg/get_wmsgs', query).subscribe({
      next: ({ errcode, data }) => {
        if (errcode === '0') this.msgResult.set(data ?? []);
        this.state.set('empty');
      },
      error: () => this.state.set('failed'),
    });
  }

  protected clear(): void {
    this.asked?.unsubscribe();
    this.searchInput.set('');
    this.msgResult.set([]);
    this.searched.set(false);
    this.state.set('empty');
  }

  protected openPictures(): void {
    this.common.gotoDetail('chat/search-image', this.place(), { inside: true });
  }

  protected async chooseMember(): Promise<void> {
    const { GroupSearchByUserPage } = await import('../../../modal/group-search-by-user/group-search-by-user.page');
    const componentProps = { groupId: this.wgroup_id() };
    await this.common.openModal<ChatGroupMember>({ component: GroupSearchByUserPage, componentProps }, ({ data }) => {
      if (!data) return;
      this.searched.set(false);
      const query = { friend_uid: data.uid, wgroup_id: this.wgroup_id() };
      this.common.gotoDetail('chat/search-chat-user', query, { inside: true });
    });
  }

  private place() {
    return { friend_uid: this.friend_uid() ?? '', wgroup_id: this.wgroup_id() ?? '' };
  }
}
