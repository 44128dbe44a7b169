import { Component, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap } from 'rxjs';
import { ChoiceRowComponent } from '../../../components/common/choice-row/choice-row.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { HttpService } from '../../../service/http.service';
import { ChatSwitches, setsChat } from './chat-switches';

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
  /** The present flags, as JSON. */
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

  ngOnInit(): void {
    this.switches.take(flagsIn(this.data() ?? ''));
  }
}

/** Anybody can write an address. */
function flagsIn(text: string): Partial<Record<Flag, string>> {
  try {
    const { friend_top, chat_top, chat_no_notify } = Object(JSON.parse(text)) as Record<Flag, string>;
    return { friend_top, chat_top, chat_no_notify };
  } catch {
    return {};
  }
}
