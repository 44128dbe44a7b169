import { inject, Injectable, signal } from '@angular/core';
import type { ChatMessage } from '../../../../../contract/wchat/wmsg';
import { wordsIn } from '../../../components/chat/field-text';
import { copyText } from '../../../utils/copy-text';
import { CommonService, type QueryParams } from '../../../service/common.service';
import { HttpService } from '../../../service/http.service';
import type { Bubble } from '../../../service/chat/bubble';
import { picturesOf, extractImgSrcFromString } from './pictures';
import { PressMenu } from './press-menu';
import { RoomState } from './room-state';
import { VoicePlayer } from '../voice-player';

/** Seconds in which one's own message can be recalled. */
const recallable = 120;

interface Selected {
  /** Exactly over the bubble, measured from the page: in a wide window that begins somewhere in the middle. */
  place: Pick<DOMRect, 'top' | 'left' | 'width' | 'height'>;
  /** As stored, faces as their codes. */
  content: string;
  isOwn: boolean;
}

/** Names a voice message for the player, also one that the server has yet to number. */
export const clipOf = ({ key, message }: Bubble): string => message().unique_id + message().id || key;

/** What a reader does with a single message. */
@Injectable()
export class MessageActions {
  private readonly common = inject(CommonService);
  private readonly http = inject(HttpService);
  private readonly menu = inject(PressMenu);
  private readonly player = inject(VoicePlayer);
  private readonly room = inject(RoomState);
  readonly selected = signal<Selected | undefined>(undefined);

  /** A friend's page can clear this conversation; that of a group's member can't. */
  openSender({ send_uid, msg_type }: ChatMessage): void {
    this.player.endPlay();
    const chat_id = this.room.detail()?.id ?? '';
    const query = msg_type === '1' ? { friend_uid: send_uid, chat_id } : { friend_uid: send_uid };
    this.common.gotoDetail('chat/userdetail', query as QueryParams, { inside: true });
  }

  async checkContentImg(bubble: Bubble, { target }: Event): Promise<void> {
    if (extractImgSrcFromString(bubble.message().content).length) await this.openPictures(bubble);
    else if ((target as Element).closest('a')) this.player.endPlay();
  }

  async openPicture(bubble: Bubble): Promise<void> {
    const { emoticons } = bubble.message();
    await (emoticons ? this.openSingle(emoticons) : this.openPictures(bubble));
  }

  /** A sticker, or the picture that a message answers to. */
  async openSingle(url: string): Promise<void> {
    const { PreivewSingleImagePage } = await import('../../../modal/preivew-single-image/preivew-single-image.page');
    const componentProps = { url, showMenu: true };
    await this.common.openModal({ component: PreivewSingleImagePage, componentProps, cssClass: 'modal-100' });
  }

  playAudioChat(bubble: Bubble): void {
    const message = bubble.message();
    const address = bubble.preview() || message.media_src;
    const begins = this.player.toggle(clipOf(bubble), address);
    if (!begins || message.is_read !== '0' || this.room.isOwn(message)) return;
    this.http.post('?route=wchat/wmsg/set_is_read', { unique_id: message.unique_id }).subscribe({
      next: ({ errcode }) => {
        if (errcode === '0') bubble.message.update((played) => ({ ...played, is_read: '1' }));
      },
      error: () => undefined,
    });
  }

  gotoQuoteDetail({ quote_article_id }: ChatMessage): void {
    const name = this.common.getLangByPath('community.title.details');
    this.common.gotoDetail(`community/detail/${quote_article_id}`, null, { name, inside: true });
  }

  retry(bubble: Bubble): void {
    if (this.http.getToken()) this.room.outbox().retry(bubble);
    else this.common.openLoginPage();
  }

  drop(bubble: Bubble): void {
    this.menu.hidepressmenu();
    this.room.outbox().drop(bubble);
  }

  async copyItem({ content }: ChatMessage): Promise<void> {
    this.menu.hidepressmenu();
    if (await copyText(wordsIn(content))) this.common.openSuccessToast(this.common.getLangByPath('chat.text.copied'));
  }

  selectItem(message: ChatMessage): void {
    this.menu.hidepressmenu();
    // A page below may show the same conversation.
    const bubbles = document.querySelectorAll(`.chat-item-msg.anchor${CSS.escape(message.unique_id)}`);
    const bubble = [...bubbles].find((one) => one.getClientRects().length);
    if (!bubble) return;
    const { top, left, width, height } = bubble.getBoundingClientRect();
    const page = bubble.closest('app-chat-room')?.getBoundingClientRect();
    const place = { top, left: left - (page?.left ?? 0), width, height };
    this.selected.set({ place, content: message.content, isOwn: this.room.isOwn(message) });
  }

  unselect(): void {
    this.selected.set(undefined);
  }

  quoteItem(message: ChatMessage): void {
    this.menu.hidepressmenu();
    this.room.recommandData.set(undefined);
    this.room.quoteData.set(message);
  }

  /** Otherwise the same place in the menu reports somebody else's message. */
  cancallback({ addtime }: ChatMessage): boolean {
    return Date.now() / 1000 - addtime < recallable;
  }

  recall({ unique_id }: ChatMessage): void {
    this.menu.hidepressmenu();
    this.common.openDeleteConfirm('', this.common.getLangByPath('recall.text.confirm'), () =>
      // The room hears of it by the socket, as all others do.
      this.http.post('?route=wchat/wmsg/recall_msg', { unique_id }).subscribe({ error: () => undefined }),
    );
  }

  async doReport(link_uid: string): Promise<void> {
    this.menu.hidepressmenu();
    const { ChatReportPage } = await import('../../../modal/chat-report/chat-report.page');
    const cssClass = 'modal-60 no-safe-area-top';
    await this.common.openModal({ component: ChatReportPage, componentProps: { link_uid }, cssClass });
  }

  private async openPictures(bubble: Bubble): Promise<void> {
    if (bubble.standing() !== 'sent') return;
    const { list, index } = picturesOf(this.room.thread().chatHistory(), bubble);
    const { PreviewMultiImagePage } = await import('../../../modal/preview-multi-image/preview-multi-image.page');
    const componentProps = { list, index, reverse: true, showMenu: true, place: this.room.initParams() };
    await this.common.openModal({ component: PreviewMultiImagePage, componentProps, cssClass: 'modal-100' });
  }
}
