import { Component, computed, inject, linkedSignal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import '../../../components/common/areas';
import { IconDirective } from '../../../components/common/icon/icon.directive';
import { ListStateComponent } from '../../../components/common/list-state/list-state.component';
import { UserAvatarComponent } from '../../../components/common/user-avatar/user-avatar.component';
import { LiveChatListComponent } from '../../../components/live/chat/live-chat-list.component';
import { RtcEngine } from '../../../components/live/rtc-engine';
import { FollowButtonComponent } from '../../../components/people/follow-button.component';
import { CommonService } from '../../../service/common.service';
import { fillWidth, heldSideways } from '../../../utils/fill-screen';
import { listening } from '../../../utils/listening';
import { shortCount } from '../../../utils/short-count';
import { RoomBarComponent } from './bar/room-bar.component';
import { FloatMenuComponent } from './float-menu.component';
import { GiftAnimateComponent } from './gift-animate.component';
import { HeartsComponent } from './hearts.component';
import { LiveStageComponent } from './live-stage.component';
import { Microphone } from './microphone';
import { NoticeBarComponent } from './notice-bar.component';
import { RiskLineComponent } from './risk-line.component';
import { Room } from './room';
import { RoomDialogs } from './room-dialogs';
import { RoomNotices } from './room-notices';
import { Speakers } from './speakers';

/** A live room: the teacher's picture stays, the talk goes by beneath it. */
@Component({
  selector: 'app-live-room',
  imports: [
    FloatMenuComponent,
    FollowButtonComponent,
    GiftAnimateComponent,
    HeartsComponent,
    IconDirective,
    IonContent,
    IonFooter,
    IonHeader,
    IonToolbar,
    ListStateComponent,
    LiveChatListComponent,
    LiveStageComponent,
    NoticeBarComponent,
    RiskLineComponent,
    RoomBarComponent,
    TranslatePipe,
    UserAvatarComponent,
  ],
  providers: [Microphone, Room, RoomDialogs, RoomNotices, RtcEngine, Speakers],
  templateUrl: './live-room.page.html',
  styleUrl: './live-room.page.css',
  host: { '[class.picture-alone]': 'isPictureAlone()' },
})
export class LiveRoomPage {
  protected readonly common = inject(CommonService);
  protected readonly dialogs = inject(RoomDialogs);
  protected readonly microphone = inject(Microphone);
  protected readonly room = inject(Room);
  protected readonly bar = viewChild(RoomBarComponent);
  protected readonly chat = viewChild(LiveChatListComponent);
  protected readonly hearts = viewChild(HeartsComponent);
  private readonly banners = viewChild(GiftAnimateComponent);
  protected readonly speakers = inject(Speakers);
  protected readonly shortCount = shortCount;
  private readonly isSideways = heldSideways();
  /** A tap on the picture brings the talk back, and the next one the picture. */
  private readonly isWanted = linkedSignal(this.isSideways);
  private readonly hasPicture = computed(
    () => !this.room.liveSetting().hideVideo && (this.room.isStreaming() || !!this.speakers.rtcVideo()),
  );
  /** It fills the screen of a phone that is held sideways. */
  protected readonly isPictureAlone = computed(() => this.isWanted() && this.hasPicture() && this.room.isSeen());

  constructor() {
    fillWidth(this.isPictureAlone);
    listening()(this.dialogs.addressed, (user) => this.bar()?.doAt(user));
  }

  protected tapPicture({ target }: Event): void {
    if (this.isSideways() && !(target as Element).closest('button')) this.isWanted.update((isWanted) => !isWanted);
  }

  ionViewWillEnter(): void {
    this.room.enter();
  }

  ionViewDidEnter(): void {
    this.dialogs.enter();
  }

  ionViewWillLeave(): void {
    this.dialogs.leave();
    this.banners()?.clear();
  }

  /** Not sooner: a finger may take its swipe back, and the lecture would have ended. */
  ionViewDidLeave(): void {
    this.room.isSeen.set(false);
  }
}
