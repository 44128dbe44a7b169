import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { filter, take } from 'rxjs';
import { ChatThreads } from '../../../service/chat/threads';
import type { ChatPlace } from '../../../service/chat/thread';
import { CommonService } from '../../../service/common.service';
import { EventService } from '../../../service/event.service';
import { Leaving } from '../../../service/leaving';
import { isArrival } from '../../../service/page-stack';

/** The way out of a conversation that is cleared away, or that the reader no longer takes part in. */
export class ClearedChats {
  private readonly common = inject(CommonService);
  private readonly events = inject(EventService);
  private readonly leaving = new Leaving();
  private readonly router = inject(Router);
  private readonly threads = inject(ChatThreads);

  /** Leaves its page, and the room below it. What the phone has kept of the conversation goes, too. */
  leave(place?: ChatPlace): void {
    if (place) this.threads.roomOf(place).thread.clear();
    this.leaving.leave(() => this.goBack());
  }

  private goBack(): void {
    this.common.gotoBack(undefined, { inside: true });
    // After a reload the room below is made on the way back, and hears of it then. The next one that opens doesn't.
    this.events.setBackMultiplePages({ back: true });
    this.router.events.pipe(filter(isArrival), take(1)).subscribe(() => this.events.setBackMultiplePages(null));
  }
}
