import { computed, inject, signal } from '@angular/core';
import type { LiveRoom } from '../../../../../contract/live/room';
import { CommonService } from '../../../service/common.service';
import { formatDate } from '../../../utils/dates';

/** Whether the viewer may write in a live room. */
export class Muting {
  private readonly common = inject(CommonService);
  private readonly banned = signal(false);
  private readonly banMe = signal('');
  /** Why he may not: his own reason before that of the whole room. Empty while he may. */
  readonly reason = computed(() => this.banMe() || (this.banned() ? this.text('education.text.liveWarn1') : ''));

  /** What the room's record says. One without a mute lifts none. */
  take({ ban_msg, ban_me_msg }: LiveRoom): void {
    if (Number(ban_msg) === 1) this.muteAll();
    if (ban_me_msg && ban_me_msg !== '0') this.banMe.set(ban_me_msg);
  }

  muteAll(): void {
    this.banned.set(true);
  }

  /** Type "0" ends at its time, any other doesn't. */
  muteViewer({ type, etime }: { type: string; etime: number }): void {
    const until = () => formatDate(new Date(etime * 1000), 'yyyy-MM-dd hh:mm:ss');
    this.banMe.set(
      type === '0' ? this.text('education.text.liveWarn12') + until() : this.text('education.text.liveWarn13'),
    );
  }

  /** Both concerned another viewer. */
  forget(): void {
    this.banned.set(false);
    this.banMe.set('');
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
