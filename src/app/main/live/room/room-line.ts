import { computed, inject, Injector, runInInjectionContext, signal } from '@angular/core';
import type { LiveJoinPayload } from '../../../../../contract/live/actions';
import type { VisitorCard } from '../../../../../contract/live/room';
import { CommonService } from '../../../service/common.service';
import { storage } from '../../../utils/storage';
import { LiveStreamSocket, type RoomMessage } from './live-stream-socket';
import { visitorCard } from './visitor';

const joinsWithin = 1500;

interface Listeners {
  hear: (message: RoomMessage) => void;
  /** The line was lost, and stands again. */
  returned: () => void;
}

/** The line to a live room: one at a time, and in the name of who is signed in. Made in a field. */
export class RoomLine {
  private readonly common = inject(CommonService);
  private readonly injector = inject(Injector);
  private readonly socket = signal<LiveStreamSocket | undefined>(undefined);
  readonly isLost = computed(() => !!this.socket()?.isLost());
  /** Goes up when the room knows the viewer: what was said before has to be asked for. */
  readonly joins = signal(0);
  /** Whose connection it is. */
  private secretKey = '';

  constructor(
    private readonly rid: string,
    private readonly listeners: Listeners,
  ) {}

  visitor(): VisitorCard {
    return visitorCard(this.common.getLangByPath('education.text.liveWarn11'));
  }

  /** One that stands stays, or what is said meanwhile would be lost; another user gets one of his own. */
  connect(address: string): void {
    const secretKey = storage.read('secret_key');
    if (this.socket() && secretKey === this.secretKey) return;
    this.close();
    this.secretKey = secretKey;
    const listeners = {
      join: () => this.joinPayload(),
      hear: this.listeners.hear,
      joined: (isAgain: boolean) => {
        this.joins.update((count) => count + 1);
        if (isAgain) this.listeners.returned();
      },
    };
    this.socket.set(runInInjectionContext(this.injector, () => new LiveStreamSocket(address, listeners)));
    // What was said is there also where the connection doesn't come about.
    setTimeout(() => this.joins() || this.joins.set(1), joinsWithin);
  }

  close(): void {
    this.socket()?.close();
    this.socket.set(undefined);
  }

  private joinPayload(): LiveJoinPayload {
    const secret_key = storage.read('secret_key');
    const uinfo = this.visitor();
    return { secret_key, lang: 'zh_CN', device: 'h5-web', live_room: this.rid, uinfo, is_app: '1' };
  }
}
