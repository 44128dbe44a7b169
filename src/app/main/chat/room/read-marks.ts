import { effect, inject, Injectable } from '@angular/core';
import { MainSocket } from '../../../service/main-socket';
import { inView } from '../../../utils/in-view';
import { RoomState } from './room-state';

const again = 30_000;

/**
 * Tells the server how far the room has been read, while somebody can see it: when it has loaded, after each new message,
 * after each connect and every 30 seconds.
 */
@Injectable()
export class ReadMarks {
  private readonly room = inject(RoomState);
  private readonly socket = inject(MainSocket);
  private joined = '';

  constructor() {
    const isSeen = inView();
    effect((onCleanup) => {
      const key = this.room.detail()?.chats_secret_key;
      const id = this.newestSeen();
      if (!isSeen()) return this.leave();
      if (!this.socket.greetings() || !key || !id) return;
      const join = () => this.socket.say('wchat_join', { chats_secret_key: key, id });
      join();
      this.joined = key;
      const timer = setInterval(join, again);
      onCleanup(() => clearInterval(timer));
    });
  }

  /** Nobody sees the room any more. */
  leave(): void {
    if (this.joined) this.socket.say('wchat_leave', { chats_secret_key: this.joined });
    this.joined = '';
  }

  /** What has yet to reach the server has no number. */
  private newestSeen(): string {
    const rows = this.room.thread().chatHistory();
    const seen = this.room.seen();
    const upTo = seen ? rows.lastIndexOf(seen) : -1;
    for (let row = upTo; row >= 0; row--) {
      const id = rows[row]?.message().id;
      if (id) return id;
    }
    return '';
  }
}
