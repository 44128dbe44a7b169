import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupRow } from '../../../../../contract/wchat/wgroup';
import { ConversationRowComponent } from '../../../components/chat/conversation-row.component';
import { opensChat } from '../../../components/chat/open-chat';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { PagedList } from '../../../utils/paged-list';
import { followContacts } from '../contacts/follow-contacts';
import { EndingGroups } from './ending-groups';

/** What changes the last words of a group, or its count. */
const messages = ['wchat-new-message', 'wchat-recall-message', 'wchat-ban-message', 'wchat-read'] as const;

/** The chat groups that the reader belongs to. */
@Component({
  selector: 'app-chat-groups',
  imports: [ConversationRowComponent, IonContent, IonHeader, ListStateComponent, PageBarComponent, TranslatePipe],
  template: `
    <ion-header class="lined"><app-page-bar inHost [title]="'chat.text.myVantGroup' | translate" /></ion-header>
    <ion-content>
      <ul>
        @for (group of chatList.items(); track group.id) {
          <li><app-conversation-row [chat]="group" (opened)="open(group)" (dropped)="quit(group)" /></li>
        } @empty {
          <app-list-state [list]="chatList" [msg]="'community.group.label.no_chat_groups' | translate" />
        }
      </ul>
    </ion-content>
  `,
  styles: `
    li + li {
      position: relative;
    }
    li + li::before {
      content: '';
      position: absolute;
      z-index: 1;
      top: 0;
      left: 77px;
      right: 0;
      border-top: var(--vt-hair) solid var(--vt-line);
    }
  `,
})
export class ChatGroupsPage {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly ending = inject(EndingGroups);
  private readonly openChat = opensChat();
  protected readonly chatList = new PagedList<ChatGroupRow>({
    idOf: ({ id }) => id,
    load: () => this.http.post('?route=wchat/wgroup/get_my_groups', {}),
  });

  constructor() {
    followContacts({ own: [this.chatList], others: messages });
  }

  protected open({ wgroup_id }: ChatGroupRow): void {
    this.openChat({ wgroup_id });
  }

  /** Who runs a group can't just go. */
  protected quit({ id, wgroup_id, is_admin }: ChatGroupRow): void {
    if (is_admin === '1') this.common.openAlertNoHeader(this.common.getLangByPath('chat.text.adminsDismiss'));
    else this.ending.quit(wgroup_id, () => this.chatList.remove((group) => group.id === id));
  }
}
