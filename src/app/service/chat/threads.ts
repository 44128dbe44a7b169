import { effect, inject, Injectable, untracked } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { MainMessage } from '../../../../contract/sockets/main';
import { escaped } from '../../utils/escaped';
import { ownItems } from '../../utils/own-items';
import { storage } from '../../utils/storage';
import { CommonService } from '../common.service';
import { EventService } from '../event.service';
import { HttpService } from '../http.service';
import { MainSocket } from '../main-socket';
import { Outbox } from './outbox';
import { type ChatPlace, ChatThread } from './thread';
import { dropAllFiles } from './waiting-files';

/** The messages of a room, and one's own on their way to it. */
export interface Room {
  thread: ChatThread;
  outbox: Outbox;
}

/** What changes a room that is open. */
const actions = [
  'wchat-ban-message',
  'wchat-contacts',
  'wchat-new-message',
  'wchat-read',
  'wchat-recall-message',
] as const;
type ChatEvent = MainMessage<(typeof actions)[number]>;

const keyOf = ({ friend_uid, wgroup_id, institution_id }: ChatPlace) => [friend_uid, wgroup_id, institution_id].join();
const placeOf = (key: string): ChatPlace => {
  const [friend_uid = '', wgroup_id = '', institution_id = ''] = key.split(',');
  return { friend_uid, wgroup_id, institution_id };
};

/** One thread for each conversation, whichever page shows it. They hear the socket, and end with the session. */
@Injectable({ providedIn: 'root' })
export class ChatThreads {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);
  private readonly socket = inject(MainSocket);
  private readonly rooms = new Map<string, Room>();
  private session = storage.read('token');

  constructor() {
    this.socket.heard(...actions).subscribe((message) => this.hear(message));
    this.events.getAuthorize().subscribe(() => this.followSession());
    this.socket.lineEvents('disconnect').subscribe(() => {
      for (const { thread } of this.rooms.values()) thread.noteCut();
    });
    // The server knows the connection: what waited leaves, and what was missed is fetched.
    effect(() => {
      if (this.socket.greetings()) untracked(() => this.goOn());
    });
  }

  roomOf(place: ChatPlace): Room {
    const key = keyOf(place);
    const known = this.rooms.get(key);
    if (known) return known;
    const thread = new ChatThread(place, {
      open: () => firstValueFrom(this.http.post('?route=wchat/chats/get_one_chat', { ...place })),
      history: (query) => firstValueFrom(this.http.post('?route=wchat/wmsg/get_wmsgs', { ...place, ...query })),
    });
    const room = { thread, outbox: new Outbox(key, thread, this.http) };
    this.rooms.set(key, room);
    return room;
  }

  private goOn(): void {
    // Rooms that nobody has opened since the start may have messages waiting, too.
    for (const { room } of ownItems('waiting_messages')) this.roomOf(placeOf(room));
    for (const { thread, outbox } of this.rooms.values()) {
      void outbox.flush();
      if (thread.isOpen) void thread.renew();
    }
  }

  private hear(message: ChatEvent): void {
    for (const { thread } of this.rooms.values()) {
      switch (message.action) {
        case 'wchat-new-message':
          if (!thread.hear(message.msg_data) && String(message.chat_no_notify) !== '1')
            thread.unreadNum.update((count) => count + 1);
          break;
        case 'wchat-recall-message':
          this.recall(thread, message.msg_data);
          break;
        case 'wchat-ban-message': {
          const removed = this.common.getLangByPath('msgDeleted.text.msgDeleted');
          thread.recall(message.msg_data.unique_id, { notice: removed, inQuotes: removed });
          break;
        }
        case 'wchat-contacts':
          // Its name, its members, or who may write there.
          if (!thread.isOpen || !message.chats_id || message.chats_id !== thread.detail()?.id) break;
          if (message.refusal) thread.refusal.set(message.refusal);
          else void thread.renew();
          break;
        case 'wchat-read':
          if (message.chats_id !== thread.detail()?.id)
            thread.unreadNum.update((count) => Math.max(0, count - message.read));
      }
    }
  }

  private recall(
    thread: ChatThread,
    { unique_id, remark_name }: MainMessage<'wchat-recall-message'>['msg_data'],
  ): void {
    const inQuotes = this.common.getLangByPath('chat.text.recallMsg');
    thread.recall(unique_id, { notice: `${escaped(remark_name)} ${inQuotes}`, inQuotes });
  }

  /** Nothing of one user meets the next. */
  private followSession(): void {
    const present = storage.read('token');
    if (present === this.session) return;
    this.session = present;
    this.rooms.clear();
    if (!storage.read('waiting_messages').length) dropAllFiles();
  }
}
