import {
  afterNextRender,
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { whenLaidOut } from '../../../utils/when-laid-out';

/**
 * Pages side by side, one for each child: a finger moves them and they come to rest on one.
 *   <app-slides [(seen)]="seen" (rested)="…">@for (…) { <div>…</div> }</app-slides>
 */
@Component({
  selector: 'app-slides',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      overflow: auto hidden;
      scroll-snap-type: x mandatory;
      overscroll-behavior-x: none;
      scrollbar-width: none;
    }
    :host ::ng-deep > * {
      flex: none;
      width: 100%;
      height: 100%;
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }
  `,
  host: { '(scroll)': 'onScroll()', '(scrollend)': 'onScrollEnd()' },
})
export class SlidesComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Slides that have been on the screen, be it in part: the others need not be built yet. */
  readonly seen = model<ReadonlySet<number>>(new Set([0]));
  /** Another slide takes up most of the screen. */
  readonly coming = output<number>();
  /** A slide fills the screen. */
  readonly rested = output<number>();
  /** Each slide belongs to a tab, which leads there: nobody else hears the others, or comes to them by keyboard. */
  readonly underTabs = input(false, { transform: booleanAttribute });
  private nearest = 0;
  /** Where `show` is on its way to. */
  private aim?: number;

  constructor() {
    const changes = new MutationObserver(() => this.quietOthers());
    afterNextRender(() => {
      this.quietOthers();
      changes.observe(this.element, { childList: true });
    });
    inject(DestroyRef).onDestroy(() => changes.disconnect());
  }

  /** Neighbours glide in, others are there at once. */
  show(index: number, { isAtOnce = false } = {}): void {
    const isNext = Math.abs(index - this.nearest) === 1;
    const behavior = isNext && !isAtOnce ? 'smooth' : 'instant';
    this.aim = index;
    whenLaidOut(this.element, () => {
      if (this.aim === index) this.element.scrollTo({ left: index * this.element.clientWidth, behavior });
    });
  }

  protected onScroll(): void {
    const { scrollLeft, clientWidth } = this.element;
    if (!clientWidth) return;
    const place = scrollLeft / clientWidth;
    const index = Math.round(place);
    const isAtRest = Math.abs(place - index) * clientWidth < 1;
    const visible = isAtRest ? [index] : [Math.floor(place), Math.ceil(place)];
    if (visible.some((one) => !this.seen().has(one))) this.seen.update((seen) => new Set([...seen, ...visible]));
    if (index !== this.nearest) this.coming.emit((this.nearest = index));
    if (!isAtRest) return;
    this.quietOthers();
    this.rested.emit(index);
  }

  private quietOthers(): void {
    if (!this.underTabs()) return;
    [...this.element.children].forEach((slide, index) => slide.toggleAttribute('inert', index !== this.nearest));
  }

  /** Several wishes within a moment can leave some browsers between two slides. */
  protected onScrollEnd(): void {
    const { scrollLeft, clientWidth, style } = this.element;
    // A mouse drags them, see `start/drag.ts`.
    if (style.scrollSnapType) return;
    const left = (this.aim ?? this.nearest) * clientWidth;
    const isAtRest = Math.abs(scrollLeft - this.nearest * clientWidth) < 1;
    if (isAtRest) this.aim = undefined;
    else if (clientWidth) this.element.scrollTo({ left, behavior: 'instant' });
  }
}
