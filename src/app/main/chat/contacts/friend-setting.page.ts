import { Component, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap, tap } from 'rxjs';
import type { FriendInfo } from '../../../../../contract/wchat/friend';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { HttpService } from '../../../service/http.service';
import { SingleRecord } from '../../../utils/single-record';
import { ChatSwitches, setsChat } from './chat-switches';
import { followContacts } from './follow-contacts';

type Flag = 'friend_top' | 'chat_top' | 'chat_no_notify';

/** How the reader keeps a friend, and the conversation with him. */
@Component({
  selector: 'app-chat-setting',
  imports: [ChoiceRowComponent, IconDirective, IonContent, IonHeader, PageBarComponent, TranslatePipe],
  template: `
    @let on = switches.on();
    <ion-header><app-page-bar inHost [title]="'chat.text.setting' | translate" /></ion-header>
    <ion-content>
      <div class="group">
        <button choice="switch" [on]="on.friend_top" (click)="switches.toggleChange('friend_top')">
          <svg icon="person"></svg>{{ 'chat.text.pinFriend' | translate }}
        </button>
        <button choice="switch" [on]="on.chat_top" (click)="switches.toggleChange('chat_top')">
          <svg icon="pushpin"></svg>{{ 'chat.text.toTop' | translate }}
        </button>
        <button choice="switch" [on]="on.chat_no_notify" (click)="switches.toggleChange('chat_no_notify')">
          <svg icon="quiet"></svg>{{ 'chat.text.mute' | translate }}
        </button>
      </div>
    </ion-content>
  `,
  styles: '.group { margin-top: var(--vt-space-4); }',
})
export class FriendSettingPage implements OnInit {
  readonly friend_uid = input.required<string>();
  /** The flags when the page was opened, as JSON: they stand there until the present ones come. */
  readonly data = input('{}');
  private readonly http = inject(HttpService);
  private readonly setChat = setsChat();

  protected readonly switches = new ChatSwitches<Flag>((name, value) => {
    const friend_uid = this.friend_uid();
    if (name === 'friend_top')
      return this.http.post('?route=wchat/friend/set_friend_top', { friend_uid, friend_top: value });
    return this.http
      .post('?route=wchat/chats/get_one_chat', { friend_uid })
      .pipe(switchMap((answer) => (answer.data ? this.setChat(answer.data.id, name, value) : of(answer))));
  });

  private readonly friend = new SingleRecord<FriendInfo>(() =>
    this.http
      .post('?route=wchat/friend/friend_info', { friend_uid: this.friend_uid() })
      .pipe(tap(({ data }) => data && this.switches.take(flagsOf(data)))),
  );

  constructor() {
    followContacts({ own: [this.friend], clear: () => this.switches.on.set({}) });
  }

  ngOnInit(): void {
    this.switches.take(flagsIn(this.data() ?? ''));
  }
}

const flagsOf = ({ friend_top, chat_top, chat_no_notify }: Record<Flag, string>): Record<Flag, string> => ({
  friend_top,
  chat_top,
  chat_no_notify,
});

/** Anybody can write an address. */
function flagsIn(text: string): Partial<Record<Flag, string>> {
  try {
    return flagsOf(Object(JSON.parse(text)) as Record<Flag, string>);
  } catch {
    return {};
  }
}
