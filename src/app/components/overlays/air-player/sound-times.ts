import { signal } from '@angular/core';
import { timeLabel } from './tracks';

/** How far a sound has come, for those who look at it, and the way to another place in it. */
export class SoundTimes {
  readonly durationTime = signal('00:00');
  readonly currentTime = signal('00:00');
  readonly progressPercentage = signal('0');

  constructor(private readonly audio: HTMLAudioElement) {
    audio.addEventListener('durationchange', () => this.showLength());
    // What has ended can be heard again.
    audio.addEventListener('play', () => this.showLength());
    audio.addEventListener('timeupdate', () => {
      if (!(audio.currentTime > 0) || !audio.duration) return;
      this.currentTime.set(timeLabel(audio.currentTime));
      this.progressPercentage.set(String(audio.currentTime / audio.duration));
    });
  }

  reset(): void {
    this.progressPercentage.set('0');
    this.currentTime.set('00:00');
    this.durationTime.set('00:00');
  }

  showLength(): void {
    this.durationTime.set(timeLabel(this.audio.duration));
  }

  /** To a share of the whole, from 0 to 1. */
  seek(share: number): void {
    if (this.audio.duration) this.audio.currentTime = share * this.audio.duration;
  }
}
