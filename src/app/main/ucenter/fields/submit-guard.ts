import { signal } from '@angular/core';

const pause = 1200;

/** A second tap within 1.2 seconds, or before the first one has its answer, does nothing. */
export class SubmitGuard {
  readonly isSet = signal(false);
  /** While the answer is awaited. */
  readonly isWaiting = signal(false);

  async run(submit: () => Promise<void> | void): Promise<void> {
    if (this.isSet()) return;
    this.isSet.set(true);
    this.isWaiting.set(true);
    const rest = new Promise((resume) => setTimeout(resume, pause));
    try {
      await submit();
    } finally {
      this.isWaiting.set(false);
      await rest;
      this.isSet.set(false);
    }
  }
}
