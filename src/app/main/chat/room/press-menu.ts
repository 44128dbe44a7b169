import { DestroyRef, inject, Injectable, signal } from '@angular/core';

const longPress = 1000;

/** The menu of one message at a time, opened by a long press on its bubble. */
@Injectable()
export class PressMenu {
  /** The key of the bubble whose menu shows, on which side of it, and how far down the finger is. */
  readonly open = signal<{ key: string; isBelow: boolean; at: number } | undefined>(undefined);
  private timer?: ReturnType<typeof setTimeout>;
  /** The finger that opened the menu has yet to be lifted: its mouse-up and its click mean nothing. */
  private isHeld = false;

  constructor() {
    const hide = ({ target }: Event) => {
      if (!this.isHeld && !(target as Element).closest('.holdpressmenu')) this.hidepressmenu();
    };
    const click = (event: Event) => {
      if (!this.isHeld) return;
      this.isHeld = false;
      event.stopPropagation();
      event.preventDefault();
    };
    const ends = new AbortController();
    const { signal } = ends;
    // Not every long press ends with a click: the next one is meant.
    document.addEventListener('pointerdown', () => (this.isHeld = false), { capture: true, signal });
    document.addEventListener('mouseup', hide, { signal });
    document.addEventListener('click', click, { capture: true, signal });
    inject(DestroyRef).onDestroy(() => {
      this.pressEnd();
      ends.abort();
    });
  }

  pressStart(event: PointerEvent): void {
    clearTimeout(this.timer);
    const anchor = (event.target as Element).closest<HTMLElement>('.press-menu-anchor');
    const key = anchor?.dataset['key'];
    if (!key || (event.target as Element).closest('.holdpressmenu')) return;
    this.timer = setTimeout(() => {
      this.isHeld = true;
      (document.activeElement as HTMLElement | null)?.blur();
      const at = event.clientY;
      this.open.set({ key, isBelow: at < document.body.clientHeight / 2, at });
    }, longPress);
  }

  /** Lifted, or the finger scrolls. */
  pressEnd(): void {
    clearTimeout(this.timer);
  }

  hidepressmenu(): void {
    this.open.set(undefined);
  }
}
