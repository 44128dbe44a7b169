import { DestroyRef, Directive, ElementRef, inject, output, signal } from '@angular/core';

/** How far a row moves to show the button behind it. */
const width = 100;
/** A finger that strays less than this hasn't moved the row. */
const strays = 10;
/** And less than this up or down, it has tapped. */
const tapHeight = 50;

interface Point {
  x: number;
  y: number;
}
const pointOf = ({ clientX: x, clientY: y }: PointerEvent): Point => ({ x, y });

/**
 * A row that a finger pushes to the left, away from the button behind it: `<button appSwipe #row="swipe" (tapped)="…">`.
 * Any touch beside that button, which has the class "delete-btn", covers it again. A right click, or the key that does the
 * same, shows it, too. A keyboard taps as well.
 */
@Directive({
  selector: '[appSwipe]',
  exportAs: 'swipe',
  host: {
    '[style.transform]': 'shift() ? "translateX(" + -shift() + "px)" : null',
    '[class.swipeleft]': 'shift() > 0',
    '[class.moving]': '!!start',
    '(pointerdown)': 'press($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'release($event)',
    '(pointercancel)': 'cancel()',
    '(click)': 'click()',
    '(contextmenu)': 'uncover($event)',
  },
})
export class SwipeDirective {
  readonly tapped = output<void>();
  readonly shift = signal(0);
  readonly isOpen = signal(false);

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected start?: Point;
  private wasOpen = false;
  /** The click that follows a press has been told already, or means nothing. */
  private isHeard = false;

  constructor() {
    const cover = ({ target }: Event) => {
      if (this.isOpen() && !(target as Element).closest('.delete-btn') && !this.element.contains(target as Node))
        this.cover();
    };
    document.addEventListener('pointerdown', cover, true);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('pointerdown', cover, true));
  }

  protected press(event: PointerEvent): void {
    if (event.button) return;
    this.start = pointOf(event);
    this.wasOpen = this.isOpen();
    this.isHeard = false;
    this.cover();
  }

  protected move(event: PointerEvent): void {
    if (!this.start || this.wasOpen) return;
    const { x, y } = pointOf(event);
    const [left, height] = [this.start.x - x, Math.abs(y - this.start.y)];
    if (left <= 0 || Math.abs(left) <= height + strays) return;
    if (!this.element.hasPointerCapture(event.pointerId)) this.element.setPointerCapture(event.pointerId);
    this.shift.set(left >= width ? width : left - strays);
  }

  protected release(event: PointerEvent): void {
    if (!this.start) return;
    const { x, y } = pointOf(event);
    const [left, height] = [this.start.x - x, Math.abs(y - this.start.y)];
    this.start = undefined;
    this.isHeard = true;
    if (this.wasOpen) return;
    if (this.shift() >= width) this.isOpen.set(true);
    else if (left < strays && height < tapHeight && !this.shift()) this.tapped.emit();
    else this.cover();
  }

  /** The page scrolls instead. */
  protected cancel(): void {
    this.start = undefined;
    this.isHeard = true;
    this.cover();
  }

  protected click(): void {
    if (!this.isHeard) this.tapped.emit();
    this.isHeard = false;
  }

  protected uncover(event: Event): void {
    // A finger that rests on the row may still push it.
    if (this.start) return;
    event.preventDefault();
    this.shift.set(width);
    this.isOpen.set(true);
  }

  private cover(): void {
    this.isOpen.set(false);
    this.shift.set(0);
  }
}
