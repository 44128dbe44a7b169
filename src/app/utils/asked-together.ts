import { computed, DestroyRef, inject, Injectable, type Signal, signal } from '@angular/core';

interface Part {
  state: Signal<string>;
  load: () => void;
}

/**
 * The figures and lists of a page fail together when the line is lost. In the `providers` of a page it speaks for all of
 * them, and one button asks for them again:
 *   @if (asked.haveFailed()) { <app-list-state state="failed" (retry)="asked.again()" /> }
 *   <div [hidden]="asked.haveFailed()"> … </div>
 */
@Injectable()
export class AskedTogether {
  private readonly parts = signal<readonly Part[]>([]);
  /** There is nothing else to show. */
  readonly haveFailed = computed(() => {
    const asked = this.parts().filter(({ state }) => state() !== 'waiting');
    return asked.length > 0 && asked.every(({ state }) => state() === 'failed');
  });

  /** For as long as it lives. */
  add(part: Part): void {
    this.parts.update((parts) => [...parts, part]);
    inject(DestroyRef).onDestroy(() => this.parts.update((parts) => parts.filter((other) => other !== part)));
  }

  again(): void {
    for (const { state, load } of this.parts()) if (state() === 'failed') load();
  }
}
