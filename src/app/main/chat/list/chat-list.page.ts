import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ConversationRowComponent } from '../../../components/chat/conversation-row.component';
import { matchesName } from '../../../components/chat/matches-name';
import { opensChat, placeOf } from '../../../components/chat/open-chat';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { NoDataComponent } from '../../../components/common/no-data/no-data.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { LongListComponent } from '../../../components/long-list/long-list.component';
import { RowOfDirective } from '../../../components/long-list/row-of.directive';
import { SearchBoxComponent } from '../../../components/search-box/search-box.component';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { loadAhead } from '../../../utils/load-ahead';
import { storage } from '../../../utils/storage';
import { stored } from '../../../utils/stored';
import { ChatList, type ListedChat } from './chat-list';

const fetchRoomAfter = 300;

/** The reader's conversations: what he has pinned, then by their last message. */
@Component({
  selector: 'app-chat-list',
  imports: [
    ConversationRowComponent,
    IconDirective,
    IonContent,
    IonHeader,
    LongListComponent,
    NoDataComponent,
    PageBarComponent,
    RowOfDirective,
    SearchBoxComponent,
    SignInFirstComponent,
    TranslatePipe,
  ],
  templateUrl: './chat-list.page.html',
  styleUrl: './chat-list.page.css',
  host: { '(window:pagehide)': 'unload()' },
})
export class ChatListPage {
  private readonly common = inject(CommonService);
  private readonly openChat = opensChat();
  readonly isNewWebView = input('');

  protected readonly token = stored('token');
  protected readonly chats = new ChatList();
  protected readonly searchInput = signal('');
  private readonly box = viewChild(SearchBoxComponent);
  protected readonly found = computed(() => {
    if (!this.searchInput()) return undefined;
    const matches = matchesName(this.searchInput());
    return ({ chat }: ListedChat) => matches(`${chat().remark_name} ${chat().nickname}`);
  });
  protected readonly isNothingFound = computed(() => {
    const isFound = this.found();
    const chats = this.chats.list.items();
    return !!isFound && chats.length > 0 && !chats.some(isFound);
  });

  constructor() {
    inject(EventService).setUnreadToastMsg(0);
    // Whoever looks at the list opens a room next.
    const fetchRoom = () => Promise.all([import('../room/chat-room.page'), import('../../../service/chat/threads')]);
    setTimeout(() => void fetchRoom().catch(() => undefined), fetchRoomAfter);
    loadAhead(() => import('../contacts/contacts.page'));
  }

  ionViewWillEnter(): void {
    this.chats.list.lookAgain();
  }

  protected open({ chat }: ListedChat): void {
    this.box()?.blur();
    this.openChat(placeOf(chat()));
  }

  protected openContacts(path: string): void {
    this.common.gotoDetail(path, null, { inside: true });
  }

  protected goBack(): void {
    this.common.gotoBack(undefined, { inside: !this.isNewWebView() });
  }

  protected unload(): void {
    storage.write('nowChatPage', 'false');
  }
}
