/*
 * Searches one conversation for typed words and leads on to its pictures or to what a single
 * member has said. The KeywordSearch made here holds the text, the searched flag and the result,
 * which the keyword bar and the template work on. Both the search and the way to the pictures name
 * the conversation through place().
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChatGroupMember } from '../../../../../contract/wchat/wgroup';
import type { ChatMessage } from '../../../../../contract/wchat/wmsg';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import type { DialogAnswer } from '../../../service/common-dialogs';
import { CommonService } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import { whenUserChanges } from '../../../service/user-changes';
import { VoicePlayer } from '../voice-player';
import { FoundMessagesComponent } from './found-messages.component';
import { KeywordBarComponent } from './keyword-bar.component';
import { KeywordSearch } from './keyword-search';

/** Looks for words in a conversation, or goes by its members and pictures. */
@Component({
  selector: 'app-search-chat',
  imports: [
    FoundMessagesComponent,
    IonContent,
    IonHeader,
    KeywordBarComponent,
    ListStateComponent,
    PageBarComponent,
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
  /**
   * place() is called for each request, so it uses the inputs of that moment. No limit_id is sent,
   * so a search asks for a single page of 200.
   */
  protected readonly search = new KeywordSearch<ChatMessage>((keyword) =>
    this.http.post('?route=wchat/wmsg/get_wmsgs', { page_size: '200', keyword, ...this.place() }),
  );
  protected readonly msgResult = this.search.result;

  constructor() {
    // Drops the words and what was found for the former user, so that the next one doesn't see
    // them.
    whenUserChanges(() => this.search.clear());
  }

  ionViewDidLeave(): void {
    this.player.endPlay();
  }

  protected openPictures(): void {
    this.common.gotoDetail('chat/search-image', this.place(), { inside: true });
  }

  protected async chooseMember(): Promise<void> {
    // Imported on demand, so the member picker is loaded only when somebody opens it.
    const { GroupSearchByUserPage } = await import('../../../modal/group-search-by-user/group-search-by-user.page');
    const componentProps = { groupId: this.wgroup_id() };
    await this.common.openModal(
      { component: GroupSearchByUserPage, componentProps },
      ({ data }: DialogAnswer<ChatGroupMember>) => {
        // A dialog closed without a choice brings no data, and the search stays as it was.
        if (!data) return;
        // Resets only the flag; unlike clear(), it keeps the typed words and the loaded result.
        this.search.searched.set(false);
        // Here friend_uid carries the chosen member, which SearchChatUserPage sends as send_uid;
        // it isn't the friend_uid of this page.
        const query = { friend_uid: data.uid, wgroup_id: this.wgroup_id() };
        this.common.gotoDetail('chat/search-chat-user', query, { inside: true });
      },
    );
  }

  private place() {
    // Angular's router can set a bound input to undefined when its parameter is absent, in spite
    // of the default, so both fall back to an empty string.
    return { friend_uid: this.friend_uid() ?? '', wgroup_id: this.wgroup_id() ?? '' };
  }
}
