import { computed, inject, signal, type WritableSignal } from '@angular/core';
import { map } from 'rxjs';
import type { ChatConversation } from '../../../../../contract/wchat/conversation';
import type { MainMessage } from '../../../../../contract/sockets/main';
import type { SentMessage } from '../../../../../contract/wchat/wmsg';
import { HttpService } from '../../../service/http.service';
import { MainSocket } from '../../../service/main-socket';
import { ownList } from '../../../service/own-list';
import { whenServerBack } from '../../../utils/coming-back';
import { listening } from '../../../utils/listening';
import { PagedList } from '../../../utils/paged-list';
import { storage } from '../../../utils/storage';

/** A row of the list; its record changes with every message. */
export interface ListedChat {
  id: string;
  chat: WritableSignal<ChatConversation>;
}

/** What changes the list. */
const actions = [
  'wchat-ban-message',
  'wchat-contacts',
  'wchat-friend-apply',
  'wchat-new-message',
  'wchat-read',
  'wchat-recall-message',
] as const;

const isTop = ({ chat }: ListedChat) => chat().chat_top === '1';

/** One's own messages and those of the room in front are read. */
const isRead = ({ send_uid, chats_id }: SentMessage): boolean =>
  send_uid === storage.read('userinfo')?.uid ||
  (storage.read('nowChatPage') === 'true' && storage.read('nowChatting') === chats_id);

function withMessage(chat: ChatConversation, message: SentMessage): ChatConversation {
  const { unread } = chat;
  const isVoice = message.media_type === '1';
  return {
    ...chat,
    unread: unread === '99+' || isRead(message) ? unread : unread + 1,
    msg_content: isVoice ? `${message.media_long}″` : message.content,
    msg_kind: isVoice ? 'audio' : message.image ? 'image' : message.emoticons ? 'emoticons' : '',
    msg_from: message.msg_type === '2' ? message.remark_name : '',
    msg_time: String(message.addtime),
  };
}

/** The reader's conversations, which move with every message. Made in a field of a page. */
export class ChatList {
  private readonly http = inject(HttpService);
  private readonly rows = new Map<string, ListedChat>();
  readonly friendApply = signal(0);
  readonly list = new PagedList<ListedChat>({
    idOf: ({ id }) => id,
    load: (page) =>
      this.http.post('?route=wchat/chats/get_my_chats', { page, page_size: 30 }).pipe(
        map((answer) => {
          if (answer.extras) this.friendApply.set(answer.extras.friend_apply);
          return { ...answer, data: answer.data?.map((chat) => this.rowOf(chat)) ?? null };
        }),
      ),
  });
  readonly isLoaded = computed(() => this.list.state() === 'shown');

  constructor() {
    ownList(this.list);
    // Nobody has told what was written between the first answer to a phone that wakes up and this greeting.
    whenServerBack(() => this.list.lookAgain());
    listening()(inject(MainSocket).heard(...actions), (message) => this.hear(message));
  }

  remove(row: ListedChat): void {
    this.list.remove((other) => other === row);
    this.http.post('?route=wchat/chats/hide_my_chat', { chats_id: row.id }).subscribe({
      next: ({ errcode }) => errcode !== '0' && this.list.start(),
      error: () => this.list.start(),
    });
  }

  readAll(): void {
    this.http.post('?route=wchat/chats/read_all', {}).subscribe({
      next: ({ errcode }) => errcode === '0' && this.markRead(''),
      error: () => undefined,
    });
  }

  private rowOf(chat: ChatConversation): ListedChat {
    const known = this.rows.get(chat.id);
    known?.chat.set(chat);
    const row = known ?? { id: chat.id, chat: signal(chat) };
    this.rows.set(chat.id, row);
    return row;
  }

  private hear(message: MainMessage<(typeof actions)[number]>): void {
    switch (message.action) {
      case 'wchat-new-message':
        return this.take(message.msg_data);
      case 'wchat-recall-message':
      case 'wchat-ban-message':
        if (this.list.items().some(({ id }) => id === message.msg_data.chats_id)) this.list.addNewest();
        return;
      case 'wchat-friend-apply':
        return this.friendApply.set(message.friend_apply);
      case 'wchat-contacts':
        if (this.list.state() !== 'waiting') this.list.start();
        return;
      case 'wchat-read':
        this.markRead(message.chats_id, message.unread);
    }
  }

  /** To the top of its section. One that isn't loaded comes with the first page. */
  private take(message: SentMessage): void {
    const items = this.list.items();
    const row = items.find(({ id }) => id === message.chats_id);
    if (!row) {
      if (this.list.state() === 'shown') this.list.addNewest();
      else if (this.list.state() !== 'waiting') this.list.start();
      return;
    }
    row.chat.update((chat) => withMessage(chat, message));
    const others = items.filter((other) => other !== row);
    const place = isTop(row) ? 0 : others.filter(isTop).length;
    if (items[place] !== row) this.list.items.set(others.toSpliced(place, 0, row));
  }

  private markRead(id: string, unread = 0): void {
    for (const { chat } of this.list.items())
      if (!id || chat().id === id) chat.update((shown) => ({ ...shown, unread }));
  }
}
