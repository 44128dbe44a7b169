import { computed, effect, inject, Injectable, signal } from '@angular/core';
import type { MainActions, MainMessage } from '../../../contract/sockets/main';
import { tellServerIsBack, whenAwake, whenNetworkBack } from '../utils/coming-back';
import { storedLanguage } from '../utils/language';
import { shownLanguage } from '../utils/shown-language';
import { storage } from '../utils/storage';
import { getMainSocketUrl } from '../utils/utils';
import { ActionSocket } from './action-socket';
import { EventService } from './event.service';

/** Notices and chat: the server's messages become events on the bus. */
@Injectable({ providedIn: 'root' })
export class MainSocket extends ActionSocket<MainActions> {
  private readonly events = inject(EventService);
  /** Says who is connected; "" is a guest. */
  private secret_key = storage.read('secret_key');
  /** Goes up when the server has answered a new connection: from then on it knows who is there. */
  readonly greetings = signal(0);
  private isGreeted = false;
  /** The server was away, or the way to it, or the phone has slept: it may have missed something. */
  private wasLost = false;

  constructor() {
    super(getMainSocketUrl());
    this.on('connect', () => this.join());
    this.on('connect_error', () => (this.wasLost = true));
    this.on('disconnect', (reason: string) => {
      this.isGreeted = false;
      this.wasLost ||= reason !== 'io client disconnect';
    });
    this.on('d', (message: MainMessage) => this.publish(message));
    const lose = () => (this.wasLost = true);
    whenAwake(lose);
    whenNetworkBack(lose);
    const language = computed(shownLanguage);
    effect(() => {
      language();
      if (this.isGreeted) this.introduce();
    });
  }

  /** Takes over the stored key; with `reconnect` the server hears of it at once. */
  connectVtSoceket(reconnect = false): void {
    this.secret_key = storage.read('secret_key');
    this.connect(reconnect);
  }

  /** For logins that came from outside: a connection of the same user is left alone. */
  followSession(): void {
    if (storage.read('secret_key') !== this.secret_key) this.connectVtSoceket(true);
  }

  /** Only while the line stands: the library keeps the rest, and would send it before the server knows who speaks. */
  say(event: string, payload: unknown): void {
    if (this.isGreeted) this.emit(event, payload);
  }

  private join(): void {
    this.isGreeted = false;
    this.introduce();
  }

  /** Also in the middle of a connection: what the server says by itself comes in the language that was chosen last. */
  private introduce(): void {
    const { secret_key } = this;
    this.emit('join_in', { secret_key, lang: storedLanguage(), device: 'h5-web', uuid: '', is_app: '1' });
  }

  private publish(message: MainMessage): void {
    switch (message.action) {
      case 'user_prize_tips':
        return this.events.setToastEvent({ show: true, data: message });
      case 'user_title_tips':
        if (message.action_type === 'open_lottie') this.events.setAnimationData(message);
        return;
      case 'proposal-trade-orders':
        return this.events.setProposalTradeOrders({ code: '0', data: message.data });
      case 'community_comment':
        return this.events.setArticleComment(message);
      case 'community-notice':
        return this.events.setNewNotice(message);
      case 'recommend_news_push':
        return this.events.setRecommendNews(message);
      case 'wchat-new-message':
        return this.onChatMessage(message);
      case 'wchat-read':
        return this.events.setChatRead(message);
      case 'wchat-chats-unread':
        this.greet();
        return this.events.setUnreadChatMsg(Number(message.unread) || 0);
    }
  }

  private greet(): void {
    if (this.isGreeted) return;
    this.isGreeted = true;
    this.greetings.update((count) => count + 1);
    if (this.wasLost) tellServerIsBack();
    this.wasLost = false;
  }

  private onChatMessage(message: MainMessage<'wchat-new-message'>): void {
    if (String(message.chat_no_notify) === '0') this.events.setUnreadChatMsg(Number(this.events.unreadChatMsg) + 1);
    this.events.setChatMsg(message);
  }
}
