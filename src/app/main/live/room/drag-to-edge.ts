import { computed, signal } from '@angular/core';

interface Point {
  left: number;
  top: number;
}

/** Below the choice of whose messages are shown, and off the links above. */
const begins = '36px';
const within = (value: number, most: number): number => Math.ceil(Math.max(0, Math.min(value, most)));

/**
 * Lets a small panel over the talk follow the finger, over the whole page, and sends it to the nearer side when it is let
 * go.
 */
export class DragToEdge {
  readonly isRight = signal(true);
  private readonly top = signal<number | undefined>(undefined);
  private readonly dragged = signal<Point | undefined>(undefined);
  private offset: Point = { left: 0, top: 0 };

  readonly place = computed(() => {
    const at = this.dragged();
    const top = at?.top ?? this.top();
    return {
      top: top === undefined ? begins : `${top}px`,
      left: at ? `${at.left}px` : this.isRight() ? 'auto' : '0',
      right: at || !this.isRight() ? 'auto' : '0',
    };
  });

  start({ currentTarget, touches }: TouchEvent): void {
    const [finger] = touches;
    const panel = (currentTarget as HTMLElement).getBoundingClientRect();
    if (finger) this.offset = { left: finger.clientX - panel.left, top: finger.clientY - panel.top };
  }

  /** It stays wholly on its page. */
  move({ currentTarget, touches }: TouchEvent): void {
    const [finger] = touches;
    const panel = currentTarget as HTMLElement;
    const page = panel.closest('ion-content')?.getBoundingClientRect();
    const talk = panel.offsetParent?.getBoundingClientRect();
    if (!finger || !page || !talk) return;
    const top = within(finger.clientY - this.offset.top - page.top, page.height - panel.offsetHeight);
    this.dragged.set({
      left: within(finger.clientX - this.offset.left - page.left, page.width - panel.offsetWidth),
      top: top + page.top - talk.top,
    });
  }

  end({ changedTouches }: TouchEvent): void {
    const at = this.dragged();
    const [finger] = changedTouches;
    if (!at || !finger) return;
    this.isRight.set(finger.clientX > innerWidth / 2);
    this.top.set(at.top);
    this.dragged.set(undefined);
  }
}
