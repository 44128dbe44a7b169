import { Injectable } from '@angular/core';
import type { ChatPlace } from '../../../../service/chat/thread';
import { keepOwn, ownItems } from '../../../../utils/own-items';

const kept = 20;
const nameOf = ({ friend_uid, wgroup_id, institution_id }: ChatPlace) => [friend_uid, wgroup_id, institution_id].join();

/** Half-written messages wait in their rooms, also after a restart. */
@Injectable({ providedIn: 'root' })
export class ChatDrafts {
  read(place: ChatPlace): string {
    return ownItems('chat_drafts').find(({ room }) => room === nameOf(place))?.content ?? '';
  }

  keep(place: ChatPlace, content: string): void {
    const room = nameOf(place);
    const others = ownItems('chat_drafts').filter((draft) => draft.room !== room);
    keepOwn('chat_drafts', content ? [...others, { room, content }].slice(-kept) : others);
  }
}
