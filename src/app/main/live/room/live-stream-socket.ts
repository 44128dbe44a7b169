import { signal } from '@angular/core';
import type { LiveActions, LiveJoinPayload } from '../../../../../contract/live/actions';
import type { MessageOf } from '../../../../../contract/sockets/sockets';
import { ActionSocket } from '../../../service/action-socket';

export type RoomMessage = MessageOf<LiveActions>;

interface Listeners {
  /** Who speaks, asked on every connection: the server forgets it with the line. */
  join: () => LiveJoinPayload;
  hear: (message: RoomMessage) => void;
  /** The server hears who is there. Again, when the line was lost meanwhile. */
  joined: (isAgain: boolean) => void;
}

/** Whoever signs out in another tab has left this one, too, by then. */
const sessionLeavesWithin = 1000;

/** The connection to one live room. */
export class LiveStreamSocket extends ActionSocket<LiveActions> {
  readonly isLost = signal(false);
  private hasJoined = false;
  private returning?: ReturnType<typeof setTimeout>;

  constructor(address: string, { join, hear, joined }: Listeners) {
    super(address);
    this.on('connect', () => {
      this.emit('join_in', join());
      this.isLost.set(false);
      joined(this.hasJoined);
      this.hasJoined = true;
    });
    this.on('disconnect', (reason: string) => {
      // The server ends the connections of a session that has ended: from now on a guest is here.
      const isEnded = reason === 'io server disconnect';
      this.isLost.set(!isEnded && reason !== 'io client disconnect');
      if (isEnded) this.returning = setTimeout(() => this.connect(false), sessionLeavesWithin);
    });
    this.on('d', hear);
  }

  override close(): void {
    clearTimeout(this.returning);
    super.close();
  }
}
