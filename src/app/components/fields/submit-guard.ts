import { computed, signal } from '@angular/core';
import { Sending } from '../../service/sending';

/** A second tap within the pause, or before the first one has its answer, does nothing. */
export class SubmitGuard {
  private readonly sending = new Sending();
  private readonly isResting = signal(false);

  /** While the answer is awaited. */
  readonly isWaiting = this.sending.isOn.asReadonly();
  readonly isSet = computed(() => this.isWaiting() || this.isResting());

  constructor(private readonly pause = 1200) {}

  async run(submit: () => Promise<void> | void): Promise<void> {
    if (this.isSet()) return;
    this.isResting.set(true);
    setTimeout(() => this.isResting.set(false), this.pause);
    await this.sending.alone(submit);
  }
}
