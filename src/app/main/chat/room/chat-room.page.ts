import { Component, computed, effect, ElementRef, inject, input, type OnInit, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { PageBarComponent } from '../../../components/common/page-bar/page-bar.component';
import { SignInFirstComponent } from '../../../components/common/sign-in-first/sign-in-first.component';
import { TakesFocusDirective } from '../../../components/overlays/takes-focus.directive';
import { SafeHtmlPipe } from '../../../pipes/safe-html.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { whenUserChanges } from '../../../service/user-changes';
import { listening } from '../../../utils/listening';
import { loadAhead } from '../../../utils/load-ahead';
import { storage } from '../../../utils/storage';
import { VoicePlayer } from '../voice-player';
import { ChatBarComponent } from './bar/chat-bar.component';
import { UnsentWordsComponent } from './bar/unsent-words.component';
import { MessageActions } from './message-actions';
import { MessageListComponent } from './message-list.component';
import { PressMenu } from './press-menu';
import { ReadMarks } from './read-marks';
import { RoomState } from './room-state';

/** A conversation: with a friend, in a group or with an institution. */
@Component({
  selector: 'app-chat-room',
  imports: [
    ChatBarComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    ListStateComponent,
    MessageListComponent,
    PageBarComponent,
    SafeHtmlPipe,
    SignInFirstComponent,
    TakesFocusDirective,
    TranslatePipe,
    UnsentWordsComponent,
  ],
  providers: [MessageActions, PressMenu, ReadMarks, RoomState, VoicePlayer],
  templateUrl: './chat-room.page.html',
  styleUrl: './chat-room.page.css',
  host: { '(contextmenu)': 'menu.rightClick($event)', '(window:pagehide)': 'unload()' },
})
export class ChatRoomPage implements OnInit {
  readonly friend_uid = input('');
  readonly wgroup_id = input('');
  readonly institution_id = input('');
  readonly isNewWebView = input('');

  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly marks = inject(ReadMarks);
  private readonly player = inject(VoicePlayer);
  protected readonly actions = inject(MessageActions);
  protected readonly menu = inject(PressMenu);
  protected readonly room = inject(RoomState);
  /** What stands there while there are no messages. */
  protected readonly state = computed(() => {
    const { chatHistory, state, refusal } = this.room.thread();
    return { items: chatHistory, state, refusal, start: () => this.enter() };
  });
  private isInFront = false;
  /** The page above leaves, and this one with it. */
  private isLeaving = false;
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // A room that was opened with another one above it keeps its messages until it closes, too.
    effect((onCleanup) => {
      const thread = this.room.thread();
      untracked(() => thread.hold());
      onCleanup(() => untracked(() => thread.close()));
    });
    effect(() => {
      const id = this.room.detail()?.id;
      if (id && this.isInFront) storage.write('nowChatting', id);
    });
    loadAhead(() =>
      this.wgroup_id() ? import('../groups/group-detail.page') : import('../contacts/user-detail.page'),
    );
    whenUserChanges(() => {
      this.room.renew();
      if (storage.read('token')) this.enter();
    });
    listening()(this.events.getBackMultiplePages(), (message) => {
      if (message && 'back' in message) this.leaveToo();
    });
  }

  ngOnInit(): void {
    this.room.initParams.set({
      friend_uid: this.friend_uid() ?? '',
      wgroup_id: this.wgroup_id() ?? '',
      institution_id: this.institution_id() ?? '',
    });
  }

  ionViewWillEnter(): void {
    this.isInFront = true;
    if (!this.isLeaving) this.enter();
  }

  ionViewDidEnter(): void {
    if (this.isLeaving) this.goBack();
  }

  ionViewWillLeave(): void {
    this.isInFront = false;
    this.unload();
    storage.write('nowChatting', 'null');
  }

  ionViewDidLeave(): void {
    this.player.endPlay();
  }

  protected enter(): void {
    storage.write('nowChatPage', 'true');
    storage.write('nowChatting', this.room.detail()?.id ?? 'null');
    void this.room.thread().enter();
    void this.room.outbox().flush();
  }

  protected unload(): void {
    this.marks.leave();
    storage.write('nowChatPage', 'false');
  }

  protected goBack(): void {
    this.common.gotoBack(undefined, { inside: !this.isNewWebView() });
  }

  protected openDetail(): void {
    this.player.endPlay();
    const { wgroup_id, friend_uid } = this.room.initParams();
    const chat_id = this.room.detail()?.id ?? '';
    if (wgroup_id) this.common.gotoDetail('chat/groupdetail', { wgroup_id, chat_id }, { inside: true });
    else this.common.gotoDetail('chat/userdetail', { friend_uid, chat_id }, { inside: true });
  }

  /**
   * A page above has cleared this conversation and goes on to what lies below it. Of several rooms the one right below that
   * page is meant, however long it takes to come into sight; after a reload the one that is just being made.
   */
  private leaveToo(): void {
    this.events.setBackMultiplePages(null);
    this.isLeaving = !this.element.isConnected || this.element.matches(':nth-last-child(2)');
  }
}
