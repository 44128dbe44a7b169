import { DestroyRef, inject, Injectable, signal } from '@angular/core';

/** Seconds that it counts down from. */
const floats = 2;
const staysFor = 5000;

interface Notice {
  /** Whom it is about, in the highlight colour. */
  nickname?: string;
  /** A key. */
  text: string;
}

/** The bar of short notices above the line to write in. */
@Injectable()
export class RoomNotices {
  readonly notice = signal<Notice | undefined>(undefined);
  readonly noticeCountdown = signal<number | undefined>(undefined);
  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  /** What somebody else has just done. It counts down and goes by itself. */
  openFloatNotice({ nickname }: { nickname: string }, text: string): void {
    clearInterval(this.timer);
    this.notice.set({ nickname, text });
    this.noticeCountdown.set(floats);
    this.timer = setInterval(() => {
      const left = this.noticeCountdown() ?? 0;
      if (left > 0) this.noticeCountdown.set(left - 1);
      else this.closeBottomNotice();
    }, 1000);
  }

  /** What concerns the viewer himself. */
  openLiveChatNotice(text: string): void {
    clearInterval(this.timer);
    this.noticeCountdown.set(undefined);
    this.notice.set({ text });
    this.timer = setInterval(() => this.closeBottomNotice(), staysFor);
  }

  closeBottomNotice(): void {
    clearInterval(this.timer);
    this.notice.set(undefined);
  }
}
