import { effect, inject, type Signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EventService } from './event.service';

/**
 * For the pages that are columns of the home tab: says whenever the column in front changes whether it is this one now.
 * Call it in the constructor with the page's input `pageIndex`.
 */
export function whenColumnsMove(pageIndex: Signal<number | undefined>, react: (isShown: boolean) => void): void {
  const active = toSignal(inject(EventService).getActiveIndexOfHome(), { requireSync: true });
  effect(() => {
    const isShown = !!pageIndex() && active().activeIndex === pageIndex();
    untracked(() => react(isShown));
  });
}
