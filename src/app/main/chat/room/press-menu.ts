import { DestroyRef, inject, Injectable, signal } from '@angular/core';

const longPress = 1000;

const anchorOf = (target: EventTarget | null): HTMLElement | null =>
  (target as Element).closest<HTMLElement>('.press-menu-anchor');

/** The menu of one message at a time, opened by a long press or a right click on its bubble, or by the button beside it. */
@Injectable()
export class PressMenu {
  /** The key of the bubble whose menu shows, on which side of it, and how far down the finger is. */
  readonly open = signal<{ key: string; isBelow: boolean; at: number } | undefined>(undefined);
  private timer?: ReturnType<typeof setTimeout>;
  /** A phone, too, has a menu for a finger that rests; it comes before ours. */
  private isTouched = false;
  /** What had the focus gets it back. */
  private opener: HTMLElement | null = null;
  /** The finger that opened the menu has yet to be lifted: its mouse-up and its click mean nothing. */
  private isHeld = false;

  constructor() {
    const hide = ({ target, button, ctrlKey }: MouseEvent) => {
      // What has just opened it, on some computers together with a key.
      const isRight = !!button || ctrlKey;
      if (!this.isHeld && !isRight && !(target as Element).closest('.holdpressmenu')) this.hidepressmenu();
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

  pressStart({ target, button, clientY, pointerType }: PointerEvent): void {
    clearTimeout(this.timer);
    this.isTouched = pointerType !== 'mouse';
    const anchor = anchorOf(target);
    if (!anchor || button || (target as Element).closest('.holdpressmenu')) return;
    this.timer = setTimeout(() => {
      this.isHeld = true;
      this.show(anchor, clientY);
    }, longPress);
  }

  /** Lifted, or the finger scrolls. */
  pressEnd(): void {
    this.isTouched = false;
    clearTimeout(this.timer);
  }

  /** Of a mouse, or of the key that does the same. In a field one pastes. */
  rightClick(event: MouseEvent): void {
    if ((event.target as Element).closest('[contenteditable]')) return;
    event.preventDefault();
    if (this.isTouched) return;
    const anchor = anchorOf(event.target);
    if (anchor) this.show(anchor, event.clientY);
    else this.hidepressmenu();
  }

  /** `at` is how far down somebody has pressed. */
  show(anchor: HTMLElement, at = anchor.getBoundingClientRect().top): void {
    clearTimeout(this.timer);
    const focused = document.activeElement as HTMLElement | null;
    this.opener = anchor.contains(focused) ? focused : null;
    if (!this.opener) focused?.blur();
    this.open.set({ key: anchor.dataset['key'] ?? '', isBelow: at < document.body.clientHeight / 2, at });
  }

  hidepressmenu(): void {
    this.open.set(undefined);
    if (document.activeElement?.closest('.press-menu')) this.opener?.focus({ preventScroll: true });
    this.opener = null;
  }
}
