import { Directive, ElementRef, inject, output } from '@angular/core';

export const largest = 5;

/** Between two fingers, and the point in their middle. */
function between([one, other]: [Touch, Touch]) {
  return {
    distance: Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY),
    x: (one.clientX + other.clientX) / 2,
    y: (one.clientY + other.clientY) / 2,
  };
}

/**
 * A picture as wide as the screen and much longer, in an element that scrolls: two fingers widen it up to five times
 * around the point between them.
 */
@Directive({
  selector: '[appPinch]',
  host: {
    '(touchstart)': 'begin($event)',
    '(touchmove)': 'pinch($event)',
    '(touchend)': 'start = undefined',
  },
})
export class PinchDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Fingers move the picture from now on, or the row of pictures again. */
  readonly widened = output<boolean>();
  private scale = 1;
  protected start?: { scale: number; distance: number };

  protected begin({ touches }: TouchEvent): void {
    const [one, other] = touches;
    if (one && other) this.start = { scale: this.scale, distance: between([one, other]).distance };
  }

  protected pinch(event: TouchEvent): void {
    const [one, other] = event.touches;
    if (!one || !other || !this.start) return;
    event.preventDefault();
    const { distance, x, y } = between([one, other]);
    const before = this.scale;
    this.scale = Math.min(largest, Math.max(1, (this.start.scale * distance) / this.start.distance));
    const { scrollLeft, scrollTop, style } = this.element;
    style.setProperty('--scale', String(this.scale));
    style.touchAction = this.scale > 1 ? 'pan-x pan-y' : '';
    this.widened.emit(this.scale > 1);
    const growth = this.scale / before;
    this.element.scrollTo((scrollLeft + x) * growth - x, (scrollTop + y) * growth - y);
  }
}
