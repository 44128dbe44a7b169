import { DestroyRef, inject, signal } from '@angular/core';

const second = 1000;
/** As long as the server waits. */
const length = 60;

/** Seconds until another SMS code may be asked for; true to the clock also after the phone has slept. */
export class Countdown {
  private readonly rest = signal(0);
  private timer: ReturnType<typeof setInterval> | undefined;
  readonly seconds = this.rest.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  start(): void {
    clearInterval(this.timer);
    const end = Date.now() + length * second;
    this.rest.set(length);
    this.timer = setInterval(() => {
      this.rest.set(Math.max(0, Math.round((end - Date.now()) / second)));
      if (!this.rest()) clearInterval(this.timer);
    }, second);
  }
}
