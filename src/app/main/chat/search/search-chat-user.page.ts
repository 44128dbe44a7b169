/*
 * Shows the messages of one sender in a group, loading further pages as the reader scrolls down.
 * The two inputs feed the query of historyList, and the list drives the rows, the tail and the
 * state shown while it has no items. The page provides its own VoicePlayer, shared with the rows.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { ListTailComponent } from '../../../components/common/list-tail/list-tail.component';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { ownList } from '../../../service/own-list';
import { VoicePlayer } from '../voice-player';
import { FoundMessagesComponent } from './found-messages.component';
import { historyList } from './history-list';

/** What one member has said in a group. */
@Component({
  selector: 'app-search-chat-user',
  imports: [
    FoundMessagesComponent,
    IonContent,
    IonHeader,
    ListStateComponent,
    ListTailComponent,
    PageBarComponent,
    TranslatePipe,
  ],
  providers: [VoicePlayer],
  template: `
    <ion-header class="lined"><app-page-bar inHost [title]="'chat.text.searchByMember' | translate" /></ion-header>
    <ion-content [scrollEvents]="true" (ionScroll)="onScroll($event.target)">
      @if (list.items().length) {
        <app-found-messages [messages]="list.items()" />
        <app-list-tail [list]="list" />
      } @else {
        <app-list-state [list]="list" />
      }
    </ion-content>
  `,
})
export class SearchChatUserPage {
  readonly friend_uid = input('');
  readonly wgroup_id = input('');
  private readonly player = inject(VoicePlayer);
  /**
   * The query is a function, so the inputs are read at each load and not while the fields are
   * being set up, when they still hold their defaults.
   */
  protected readonly list = historyList(() => ({
    page_size: '200',
    send_uid: this.friend_uid(),
    wgroup_id: this.wgroup_id(),
  }));

  constructor() {
    ownList(this.list);
  }

  ionViewDidLeave(): void {
    // Ionic keeps a page alive under the one pushed over it, so destruction can't be relied on to
    // end a clip.
    this.player.endPlay();
  }

  protected async onScroll(content: EventTarget | null): Promise<void> {
    const { scrollHeight, scrollTop, clientHeight } = await (content as HTMLIonContentElement).getScrollElement();
    // Asks for more once less than one screen is left below: with a height of 800 and 3000 of
    // content, from a scrollTop above 1400.
    if (scrollHeight - scrollTop - clientHeight < clientHeight) this.list.next();
  }
}
