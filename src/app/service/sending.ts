import { signal } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ApiResponse } from '../../../contract/define';

/**
 * Sends what a dialog or a form is for, one at a time. What was refused or got lost leaves everything as it is, and the
 * API client has told the reader why.
 *   protected readonly sending = new Sending();
 *   this.sending.run(this.http.post('?route=…', { … }), () => this.common.closeModal(name));
 */
export class Sending {
  readonly isOn = signal(false);

  run<Data>(request: Observable<ApiResponse<Data>>, done: (data: Data | null) => unknown): void {
    if (this.isOn()) return;
    this.isOn.set(true);
    request.subscribe({
      next: ({ errcode, data }) => {
        this.isOn.set(false);
        if (errcode === '0') done(data);
      },
      error: () => this.isOn.set(false),
    });
  }
}
