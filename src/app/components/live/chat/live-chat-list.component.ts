import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable, tap } from 'rxjs';
import type { ApiResponse } from '../../../../../contract/define';
import type { LiveChatMessage } from '../../../../../contract/live/message';
import type { LiveRoom } from '../../../../../contract/live/room';
import { CommonService } from '../../../service/common.service';
import type { DialogAnswer } from '../../../service/common-dialogs';
import type { LiveChatEvent } from '../../../service/event-payloads';
import { EventService } from '../../../service/event.service';
import { HttpService } from '../../../service/http.service';
import { APP_MODE } from '../../../utils/constants';
import { listening } from '../../../utils/listening';
import { SingleRecord } from '../../../utils/single-record';
import { stored } from '../../../utils/stored';
import { inOneLine, plainText } from '../../../utils/plain-text';
import { NewestSaidComponent } from '../../chat/newest-said.component';
import { IconDirective } from '../../common/icon/icon.directive';
import { ListStateComponent } from '../../common/list-state/list-state.component';
import { RowOfDirective } from '../../long-list/row-of.directive';
import type { LiveRoomSetting } from '../live-room-setting';
import { ChatActions } from './chat-actions';
import { ChatFilterMenuComponent } from './chat-filter-menu.component';
import { LiveChatRowComponent } from './live-chat-row.component';
import { type ChatFilter, type LiveRow, LiveTalk } from './live-talk';
import { PassingRowsComponent } from './passing-rows.component';

/** Milliseconds. A message still stands with everybody within half a second. */
const moment = 450;
const tipEvery = 80_000;
/** Nobody is reminded of the risk where nothing is said. */
const tipAfter = 3;

/** What is said and given in a live room. Whoever reads further up keeps his place and sees how much is new. */
@Component({
  selector: 'app-chat',
  imports: [
    IconDirective,
    ListStateComponent,
    LiveChatRowComponent,
    NewestSaidComponent,
    NgTemplateOutlet,
    RowOfDirective,
    PassingRowsComponent,
    TranslatePipe,
  ],
  providers: [ChatActions],
  templateUrl: './live-chat-list.component.html',
  styleUrl: './live-chat-list.component.css',
})
export class LiveChatListComponent {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  protected readonly actions = inject(ChatActions);

  readonly data = input.required<Pick<LiveRoom, 'id'>>();
  readonly roomData = input.required<Pick<LiveRoom, 'analyst' | 'chat_risk_tip' | 'chat_bottom_risk_tip'>>();
  readonly setting = input.required<Pick<LiveRoomSetting, 'atMe' | 'chatFilter'>>();
  /** Goes up with every connection: what was said before it has to be asked for. */
  readonly joins = input(1);
  /** Another room has taken over the channel. */
  readonly isPaused = input(false);
  /** Nobody who is muted is offered to answer. */
  readonly mayWrite = input(true);
  /** For other places: there the choice goes by with the rows. */
  readonly isPlain = input(false, { transform: booleanAttribute });
  /** Whom the viewer wants to address. */
  readonly at = output<LiveChatMessage | { nickname: string }>();

  protected readonly list = viewChild<PassingRowsComponent<LiveRow>>(PassingRowsComponent);
  private readonly user = stored('userinfo');
  protected readonly me = computed(() => this.user()?.uid ?? '');
  private readonly analystUidList = computed(() => this.roomData().analyst.map(({ uid }) => uid));
  protected readonly isBottom = computed(() => this.list()?.isAtEnd() ?? true);
  protected readonly talk = new LiveTalk({
    me: this.me,
    analysts: this.analystUidList,
    isBottom: () => untracked(this.isBottom),
  });
  protected readonly isBrowserBuild = APP_MODE === 'H5';
  protected readonly chosen = computed(() => {
    const filter = this.talk.chatFilterStatus();
    if (typeof filter === 'object') return filter.nickname;
    return filter === 'all' ? 'education.text.allpeople' : 'education.text.allAnalyst';
  });
  protected readonly wordsOf = (row: LiveRow): string => {
    if (row.kind !== 'message' || row.gone || row.message.uid === this.me()) return '';
    return `${row.message.uname}: ${plainText(inOneLine(row.message.msg))}`;
  };
  protected readonly history = new SingleRecord(() => this.ask());
  private tips?: ReturnType<typeof setInterval>;
  private readonly arrived: LiveChatEvent[] = [];
  private drawing?: ReturnType<typeof setTimeout> | undefined;
  private drawnAt = -moment;

  constructor() {
    const listen = listening();
    listen(this.events.getChatSocketData(), (event) => {
      if (event?.action && !this.isPaused()) this.take(event as LiveChatEvent);
    });
    listen(this.events.nextRecommendNews(), ({ extras }) => extras && this.talk.takeNews(extras));
    listen(this.events.getBanuser(), ({ code, method, uid = '' }) => {
      if (code === '0' && method === 'ban') this.talk.leaveOut(uid);
    });
    effect(() => {
      if (this.joins()) untracked(() => this.history.load());
    });
    effect(() => {
      if (this.isBottom()) this.talk.newChatMsg.set(0);
    });
    inject(DestroyRef).onDestroy(() => {
      clearInterval(this.tips);
      clearTimeout(this.drawing);
      this.events.setGiftAnimateEvent(null);
    });
  }

  /** What the viewer has just sent; he sees it, wherever he was reading. */
  newChatItem(message: LiveChatMessage): void {
    this.talk.newChatItem(message);
    this.list()?.scrollToEnd();
  }

  /** At once; where much is said, what comes within a moment is drawn together. */
  private take(event: LiveChatEvent): void {
    if (event.action === 'live-gift-message') this.events.setGiftAnimateEvent({ data: event });
    this.arrived.push(event);
    this.drawing ??= setTimeout(() => this.draw(), Math.max(0, this.drawnAt + moment - performance.now()));
  }

  private draw(): void {
    this.drawing = undefined;
    this.drawnAt = performance.now();
    for (const event of this.arrived.splice(0)) this.talk.take(event);
  }

  protected resetNewChatMsg(): void {
    this.list()?.scrollToEnd();
  }

  protected async chatFilter(event: Event): Promise<void> {
    const inputs = { analystList: this.roomData().analyst, current: this.talk.chatFilterStatus() };
    const { data }: DialogAnswer<ChatFilter> = await this.common.openPopover(ChatFilterMenuComponent, event, inputs);
    if (!data) return;
    this.talk.choose(data);
    this.history.load();
  }

  protected async press(event: Event, message: LiveChatMessage): Promise<void> {
    if (message.uid === this.me()) return this.actions.doPress(event, message);
    const answer = await this.actions.doPressAvatar(event, message, this.data().id, this.mayWrite());
    if (answer === 'at') this.at.emit(message);
    else if (answer) this.newChatItem(answer);
  }

  protected showUserInfo({ uid }: LiveChatMessage): void {
    this.actions.showUserInfo(uid, (user) => this.at.emit(user));
  }

  protected atUser(message: LiveChatMessage): void {
    this.talk.atNotice.set(undefined);
    this.at.emit(message);
  }

  private ask(): Observable<ApiResponse<LiveChatMessage[]>> {
    const filter = this.talk.chatFilterStatus();
    const uid = typeof filter === 'object' ? filter.uid : '';
    const query = { rid: this.data().id, uid, teacher_all: filter === 'teacher_all' ? '1' : '' };
    const asked = this.talk.newest();
    return this.http.post('?route=live/message/get', query).pipe(
      tap(({ errcode, data }) => {
        if (errcode === '0' && data) this.talk.merge(data, asked);
        this.setWelcomeLoop();
      }),
    );
  }

  private setWelcomeLoop(): void {
    clearInterval(this.tips);
    const tips = this.roomData().chat_risk_tip;
    if (!tips[0]?.content) return;
    let next = 0;
    this.tips = setInterval(() => {
      if (this.talk.msgCount < tipAfter) return;
      this.talk.msgCount = 0;
      this.talk.remind(tips[next++ % tips.length]?.content ?? '');
      this.list()?.scrollToEnd();
    }, tipEvery);
  }
}
