import { effect, inject, type Signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EventService } from './event.service';

/** What is asked of a `PagedList`. */
interface Loaded {
  items: Signal<readonly unknown[]>;
  state: Signal<string>;
  start: () => void;
}

/**
 * For the pages that are columns of the home tab: says whenever the column in front changes whether it is this one now.
 * Call it in the constructor with the page's input `pageIndex`; a page that stands for itself has none and is in front.
 */
export function whenColumnsMove(pageIndex: Signal<number | undefined>, react: (isShown: boolean) => void): void {
  const active = toSignal(inject(EventService).getActiveIndexOfHome(), { requireSync: true });
  effect(() => {
    const isShown = !pageIndex() || active().activeIndex === pageIndex();
    untracked(() => react(isShown));
  });
}

/** Loads a column when it is first shown. One that has rows keeps them until the reader pulls. */
export function loadWhenShown(pageIndex: Signal<number | undefined>, ...lists: Loaded[]): void {
  whenColumnsMove(pageIndex, (isShown) => {
    const isIdle = lists.every((list) => !list.items().length && list.state() !== 'loading');
    if (isShown && isIdle) for (const list of lists) list.start();
  });
}
