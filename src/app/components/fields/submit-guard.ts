import { signal } from '@angular/core';

/** A second tap within the pause, or before the first one has its answer, does nothing. */
export class SubmitGuard {
  readonly isSet = signal(false);
  /** While the answer is awaited. */
  readonly isWaiting = signal(false);

  constructor(private readonly pause = 1200) {}

  async run(submit: () => Promise<void> | void): Promise<void> {
    if (this.isSet()) return;
    this.isSet.set(true);
    this.isWaiting.set(true);
    const rest = new Promise((resume) => setTimeout(resume, this.pause));
    try {
      await submit();
    } finally {
      this.isWaiting.set(false);
      await rest;
      this.isSet.set(false);
    }
  }
}
