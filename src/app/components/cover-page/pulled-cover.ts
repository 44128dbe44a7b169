import { computed, signal } from '@angular/core';

/** What a release takes off the picture at a time, in percent, and how often in milliseconds. */
const release = { step: 8, every: 20 };

/** Lets a cover grow into the gap above a page that is pulled down, and spring back with the page. */
export class PulledCover {
  /** The extra size of the picture in percent. */
  readonly endTate = signal(0);
  /** How far the page has gone down, in percent of the cover. */
  readonly gap = signal(0);
  readonly scale = computed(() => 1 + this.endTate() / 100);
  private timer?: ReturnType<typeof setInterval>;

  pull(measure: () => number): void {
    this.gap.set(measure());
    this.endTate.set(this.gap());
    this.clearRate(measure);
  }

  /** Under a finger, and while the page waits for news, there is a gap to fill. */
  clearRate(measure: () => number): void {
    this.stop();
    this.timer = setInterval(() => {
      this.gap.set(measure());
      this.endTate.update((size) => Math.max(0, size - release.step, this.gap()));
      if (!this.endTate()) this.stop();
    }, release.every);
  }

  stop(): void {
    clearInterval(this.timer);
  }
}
