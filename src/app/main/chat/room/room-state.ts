import { computed, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import type { ChatMessage, ChatRecommendArticle } from '../../../../../contract/wchat/wmsg';
import type { Bubble } from '../../../service/chat/bubble';
import type { ChatPlace } from '../../../service/chat/thread';
import { ChatThreads } from '../../../service/chat/threads';
import { stored } from '../../../utils/stored';

/** What is sent, as far as it isn't empty. */
type Said = Partial<Pick<ChatMessage, 'content' | 'image' | 'emoticons' | 'media_src' | 'media_long' | 'media_type'>>;

const messageTypes = { '1': '1', '2': '2', '3': '5' } as const;
const nothing: ChatPlace = { friend_uid: '', wgroup_id: '', institution_id: '' };

/** An open room, for all its parts: its messages, who reads them, and what hangs on the next one. */
@Injectable()
export class RoomState {
  private readonly threads = inject(ChatThreads);
  readonly initParams = signal(nothing);
  /** Another one after a new login. */
  private readonly session = signal(0);
  readonly room = computed(() => {
    this.session();
    const place = this.initParams();
    return untracked(() => this.threads.roomOf(place));
  });
  readonly thread = computed(() => this.room().thread);
  readonly outbox = computed(() => this.room().outbox);
  readonly detail = computed(() => this.thread().detail());
  readonly userinfo = stored('userinfo');
  private readonly expiredUid = stored('expired_uid');
  private reader = this.userinfo()?.uid;

  /** The message that the next one answers to, or the post that it recommends. */
  readonly quoteData = linkedSignal<ChatPlace, ChatMessage | undefined>({
    source: this.initParams,
    computation: () => undefined,
  });
  readonly recommandData = linkedSignal<ChatPlace, ChatRecommendArticle | undefined>({
    source: this.initParams,
    computation: () => undefined,
  });

  /** The newest message that the reader has had before his eyes. */
  readonly seen = signal<Bubble | undefined>(undefined);
  readonly isGroup = computed(() => !!this.initParams().wgroup_id);
  /** Why nobody, or only the reader, can't write here. */
  readonly refusal = computed(() => {
    const detail = this.detail();
    const isBanned = detail?.banned === '1' || detail?.banMe === '1';
    return this.thread().refusal() || (isBanned ? detail.ban_reason : '');
  });

  /** After a new login. What hangs on the next message stays with who has chosen it. */
  renew(): void {
    this.session.update((session) => session + 1);
    const reader = this.userinfo()?.uid;
    if (reader === this.reader) return;
    this.reader = reader;
    this.quoteData.set(undefined);
    this.recommandData.set(undefined);
  }

  /** Also when the login has expired under the open room. */
  isOwn({ send_uid }: ChatMessage): boolean {
    return send_uid === (this.userinfo()?.uid ?? this.expiredUid());
  }

  /** Sends it with what hangs on it; the bar is free for the next one. Stickers and clips leave the text's things alone. */
  send(
    said: Said,
    { atcontent = '', file, isApart = false }: { atcontent?: string; file?: Blob; isApart?: boolean } = {},
  ): void {
    const hung = isApart ? undefined : { quote: this.quoteData(), article: this.recommandData() };
    this.outbox().send(this.messageOf(said, hung), { atcontent, ...(file && { file }) });
    if (isApart) return;
    this.quoteData.set(undefined);
    this.recommandData.set(undefined);
  }

  /** As it stands in its bubble until the server's record takes its place. */
  private messageOf(
    said: Said,
    { quote, article }: { quote?: ChatMessage | undefined; article?: ChatRecommendArticle | undefined } = {},
  ): ChatMessage {
    const user = this.userinfo();
    const [uid, nickname] = [user?.uid ?? '', user?.nickname ?? ''];
    return {
      id: '',
      unique_id: '',
      chats_id: this.detail()?.id ?? '',
      send_uid: uid,
      msg_type: messageTypes[this.detail()?.chat_type ?? '1'],
      media_type: '',
      content: '',
      image: '',
      emoticons: '',
      media_src: '',
      media_long: 0,
      status: '0',
      is_read: '1',
      quote_unique_id: quote?.unique_id ?? '',
      quote_data: quote ? { ...quote, nickname: quote.remark_name } : null,
      quote_article_id: article?.id ?? '',
      quote_article_data: article ?? null,
      attach: '',
      report_btn: '0',
      link_uid: uid,
      remark_name: nickname,
      nickname,
      mzqheadimg: user?.mzqheadimg ?? '',
      avatar_frame: user?.avatar_frame ?? '',
      gid: user?.gid ?? '',
      addtime: Math.floor(Date.now() / 1000),
      request_id: crypto.randomUUID?.() ?? `${Date.now()} ${Math.random()}`,
      ...said,
    };
  }

  retry(bubble: Bubble): void {
    this.outbox().retry(bubble);
  }
}
