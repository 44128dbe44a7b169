import { Component, effect, inject, signal, untracked, type WritableSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MainMessage } from '../../../../../contract/sockets/main';
import { MyDateTimePipe } from '../../../pipes/my-date-time.pipe';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { listening } from '../../../utils/listening';
import { inOneLine, plainText } from '../../../utils/plain-text';
import { storage } from '../../../utils/storage';
import { FaceTextDirective } from '../../community/face-text/face-text.directive';
import { UserAvatarComponent } from '../../common/user-avatar/user-avatar.component';
import { goesToPages } from '../../../service/goes-to-pages';
import { kindOfMessage } from '../../chat/message-kind';
import { chatPages, editors, onPage } from '../on-page';
import { takeOnce } from '../once';

type ChatMessage = MainMessage<'wchat-new-message'>;
type Message = ChatMessage['msg_data'];

interface Banner {
  message: Message;
  /** Without its markup: a picture from a foreign server would tell that one the phone's address. */
  words: string;
  /** Of a message without words. */
  kind: string;
  removing: WritableSignal<boolean>;
  /** How far a finger has pushed it up. */
  pushed: WritableSignal<number>;
  timer: number;
}

const staysFor = 4000;
const leavesWithin = 220;
const most = 3;
const farEnough = 24;
const systemKinds = ['3', '4', '6'];

/** New chat messages, at the top of every page but the chats and the editors: the newest one of each conversation. */
@Component({
  selector: 'app-top-notification',
  imports: [FaceTextDirective, MyDateTimePipe, TranslatePipe, UserAvatarComponent],
  templateUrl: './top-notification.component.html',
  styleUrl: './top-notification.component.css',
  host: { '[class.android]': 'isAndroid' },
})
export class TopNotificationComponent {
  private readonly common = inject(CommonService);
  private readonly eventService = inject(EventService);
  private readonly gotoDetail = goesToPages();
  private readonly listen = listening();
  protected readonly isAndroid = this.common.judgeDeviceType().isAndroid;
  protected readonly banners = signal<readonly Banner[]>([]);
  private readonly isUnwanted = onPage(chatPages, editors);
  /** What the floating button counts, by conversations. */
  private readonly unread = new Map<string, number>();
  private touchedAt = 0;

  constructor() {
    this.vtOnListenEvent();
    // They would cover the name there, and the way back.
    effect(() => {
      if (this.isUnwanted()) untracked(() => this.abortToast());
    });
  }

  /** Takes all banners away at once. */
  abortToast(): void {
    for (const { timer } of this.banners()) clearTimeout(timer);
    this.banners.set([]);
  }

  protected open({ message }: Banner): void {
    this.abortToast();
    const { friend_uid = '', wgroup_id = '', institution_id = '' } = message;
    const conversation = { friend_uid, wgroup_id, institution_id, isNewWebView: true };
    this.gotoDetail('chat/chat-room', conversation, { needlogin: true, fullscreen: true });
  }

  protected touchStart(banner: Banner, { touches }: TouchEvent): void {
    this.touchedAt = touches[0]?.clientY ?? 0;
    clearTimeout(banner.timer);
  }

  protected touchMove(banner: Banner, { touches }: TouchEvent): void {
    banner.pushed.set(Math.min(0, (touches[0]?.clientY ?? 0) - this.touchedAt));
  }

  protected touchEnd(banner: Banner): void {
    if (banner.pushed() < -farEnough) {
      this.leave(banner);
    } else {
      banner.pushed.set(0);
      banner.timer = this.leaveLater(banner);
    }
  }

  private vtOnListenEvent(): void {
    this.listen(this.eventService.getAuthorize(), ({ code, type }) => {
      if (code === '0' && type === 'logout') this.abortToast();
    });
    this.listen(this.eventService.getChatMsg(), (message) => {
      if (message.msg_data && this.isNews(message as ChatMessage) && takeOnce(message)) this.show(message.msg_data);
    });
    this.listen(this.eventService.getUnreadToastMsg(), (count) => {
      if (!count) this.unread.clear();
    });
    this.listen(this.eventService.getChatRead(), ({ chats_id, unread = 0 }) => this.takeReading(chats_id, unread));
    // Without a line, or asleep, a phone doesn't hear what was read on another one; then the server counts.
    this.listen(this.eventService.getUnreadChatMsg(), (count) => {
      if (!count) this.takeReading('', 0);
    });
  }

  /** On this phone or on another one; without a conversation it is everything. */
  private takeReading(chats_id = '', left: number): void {
    for (const [id, count] of this.unread) if (!chats_id || id === chats_id) this.unread.set(id, Math.min(count, left));
    for (const banner of this.banners())
      if (!left && (!chats_id || banner.message.chats_id === chats_id)) this.leave(banner);
    this.countUnread();
  }

  private countUnread(): void {
    const count = [...this.unread.values()].reduce((sum, one) => sum + one, 0);
    if (count !== this.eventService.unreadToastMsg) this.eventService.setUnreadToastMsg(count);
  }

  private isNews({ chat_no_notify, msg_data: { msg_type, chats_id } }: ChatMessage): boolean {
    const isOpen = storage.read('nowChatPage') === 'true' && storage.read('nowChatting') === String(chats_id);
    return String(chat_no_notify) !== '1' && !systemKinds.includes(String(msg_type)) && !isOpen && !this.isUnwanted();
  }

  private show(message: Message): void {
    const words = plainText(inOneLine(message.content)).replaceAll('&', '&amp;');
    // What has neither is a picture in a text.
    const kind = kindOfMessage(message) || (words ? '' : 'chat.text.image');
    const banner: Banner = { message, words, kind, removing: signal(false), pushed: signal(0), timer: 0 };
    banner.timer = this.leaveLater(banner);
    const { chats_id } = message;
    const before = this.banners().findIndex((other) => other.message.chats_id === chats_id);
    clearTimeout(this.banners()[before]?.timer);
    this.banners.update((banners) => (before < 0 ? [banner, ...banners] : banners.with(before, banner)));
    for (const old of this.banners().slice(most)) this.leave(old);
    this.unread.set(chats_id, (this.unread.get(chats_id) ?? 0) + 1);
    this.countUnread();
  }

  private leaveLater(banner: Banner): number {
    return window.setTimeout(() => this.leave(banner), staysFor);
  }

  private leave(banner: Banner): void {
    clearTimeout(banner.timer);
    banner.removing.set(true);
    setTimeout(() => this.banners.update((banners) => banners.filter((other) => other !== banner)), leavesWithin);
  }
}
