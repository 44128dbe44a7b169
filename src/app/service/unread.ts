import { inject, Injectable, signal } from '@angular/core';
import type { Subscription } from 'rxjs';
import type { MessageModule, UnreadCounts } from '../../../contract/common/message';
import { EventService } from './event.service';
import { HttpService, ofThisSession } from './http.service';

type Counts = Readonly<Record<MessageModule, number>>;

const none: Counts = { system_message: 0, community_message: 0, trade_message: 0 };
const whole = (count: string) => parseInt(count, 10) || 0;

/**
 * How many notices and conversations the user hasn't seen. The totals are on the bus, where the home tab and the side
 * menu read them; what the stores of notices hold of them is here. The server counts, also what other phones have read.
 */
@Injectable({ providedIn: 'root' })
export class Unread {
  private readonly events = inject(EventService);
  private readonly http = inject(HttpService);

  readonly counts = signal(none);
  /** People who want to be friends. */
  readonly friendRequests = signal(0);
  private asked?: Subscription;

  /** Asks for all counts. Of several answers the last question's is true. */
  getUnreadMsg(): void {
    this.asked?.unsubscribe();
    this.asked = this.http
      .post('?route=common/message/count_unread', {})
      .pipe(ofThisSession())
      .subscribe(({ errcode, data }) => {
        if (errcode === '0' && data) this.take(data);
      });
  }

  /** What was just read is gone at once; the server's own counts follow. */
  lower(module: MessageModule, read = this.counts()[module]): void {
    const left = Math.max(0, this.counts()[module] - read);
    this.counts.update((counts) => ({ ...counts, [module]: left }));
    this.events.setUnreadMsg(Math.max(0, this.events.unreadMsg - read));
    this.getUnreadMsg();
  }

  /** Nobody is signed in. */
  forget(): void {
    this.asked?.unsubscribe();
    this.counts.set(none);
    this.friendRequests.set(0);
    this.events.setUnreadMsg(0);
    this.events.setUnreadChatMsg(0);
    this.events.setUnreadToastMsg(0);
  }

  private take({
    count_all,
    wchat_chats,
    system_count,
    community_count,
    trade_count,
    friend_apply,
  }: UnreadCounts): void {
    this.counts.set({
      system_message: whole(system_count),
      community_message: whole(community_count),
      trade_message: whole(trade_count),
    });
    this.friendRequests.set(whole(friend_apply));
    this.events.setUnreadMsg(whole(count_all));
    this.events.setUnreadChatMsg(whole(wchat_chats));
  }
}
