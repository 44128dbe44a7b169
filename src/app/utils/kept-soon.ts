import { DestroyRef, inject } from '@angular/core';
import { whenHidden } from './coming-back';

/**
 * Stores what somebody types without holding up his keys: a while after the first letter that isn't stored yet, also while
 * he types on, and at once when nobody sees the client any more, since a phone may end it then.
 *   private readonly copy = new KeptSoon(() => this.store(), 500);
 *   (input)="copy.note()"
 */
export class KeptSoon {
  private timer?: ReturnType<typeof setTimeout> | undefined;

  constructor(
    private readonly store: () => void,
    private readonly within: number,
  ) {
    whenHidden(() => this.now());
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  /** Something has changed. */
  note(): void {
    this.timer ??= setTimeout(() => this.now(), this.within);
  }

  /** If anything isn't stored yet. */
  now(): void {
    if (this.timer === undefined) return;
    this.forget();
    this.store();
  }

  forget(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }
}
