import { signal } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';

/**
 * Sends what a dialog or a form is for, one at a time. What was refused or got lost leaves everything as it is, and the
 * API client has told the reader why.
 *   protected readonly sending = new Sending();
 *   this.sending.run(this.http.post('?route=…', { … }), () => this.common.closeModal(name));
 */
export class Sending {
  readonly isOn = signal(false);

  /** For whom "done" is enough. */
  run<Data>(request: Observable<ApiResponse<Data>>, done: (data: Data | null) => unknown): void {
    void this.ask(request).then((answer) => answer?.errcode === '0' && done(answer.data));
  }

  /** Completes with the answer, also with a refusal; with nothing when it got lost, or another one is awaited. */
  ask<Answer>(request: Observable<Answer>): Promise<Answer | undefined> {
    return this.alone(() => firstValueFrom(request).catch(() => undefined));
  }

  /** For work that is more than a request. */
  async alone<Result>(work: () => PromiseLike<Result> | Result): Promise<Result | undefined> {
    if (this.isOn()) return undefined;
    this.isOn.set(true);
    try {
      return await work();
    } finally {
      this.isOn.set(false);
    }
  }
}
