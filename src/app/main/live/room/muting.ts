import { computed, inject, signal } from '@angular/core';
import type { LiveRoom } from '../../../../../contract/live/room';
import { CommonService } from '../../../service/common.service';
import { formatDate } from '../../../utils/dates';
import { mutedUntil } from '../../../utils/muted-until';
import { noteDeed } from '../../../utils/up-to-date';

/** Whether the viewer may write in a live room. `ask` loads the room's record, which says when a mute was lifted. */
export class Muting {
  private readonly common = inject(CommonService);
  private readonly banned = signal(false);
  private readonly banMe = signal({ text: '', until: 0 });
  private readonly until = mutedUntil(
    () => (this.banned() ? Infinity : this.banMe().until),
    () => this.ask(),
  );
  /** Why he may not: his own reason before that of the whole room. Empty while he may. */
  readonly reason = computed(() => this.until() && (this.banMe().text || this.text('education.text.liveWarn1')));

  constructor(private readonly ask: () => void) {}

  /** What the room's record says. It has no time for the end of a mute, which the socket may have named. */
  take({ ban_msg, ban_me_msg }: Pick<LiveRoom, 'ban_msg' | 'ban_me_msg'>): void {
    const text = ban_me_msg && ban_me_msg !== '0' ? ban_me_msg : '';
    this.banned.set(Number(ban_msg) === 1);
    this.banMe.update(({ until }) => ({ text, until: !text ? 0 : until * 1000 > Date.now() ? until : Infinity }));
  }

  muteAll(): void {
    // A record that was asked for before knows nothing of it.
    noteDeed();
    this.banned.set(true);
  }

  /** Type "0" ends at its time, any other doesn't. */
  muteViewer({ type, etime }: { type: string; etime: number }): void {
    noteDeed();
    const end = () => formatDate(new Date(etime * 1000), 'yyyy-MM-dd hh:mm:ss');
    this.banMe.set(
      type === '0'
        ? { text: this.text('education.text.liveWarn12') + end(), until: etime }
        : { text: this.text('education.text.liveWarn13'), until: Infinity },
    );
  }

  private text(key: string): string {
    return this.common.getLangByPath(key);
  }
}
