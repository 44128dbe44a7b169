import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  contentChild,
  effect,
  type ElementRef,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { inView } from '../../../utils/in-view';
import { RowOfDirective } from '../../long-list/row-of.directive';

const moveTime = 400;
const easing = 'cubic-bezier(.2,.7,.2,1)';

/**
 * Lines that roll upwards one by one and begin anew after the last. Nothing moves while the box is out of view or
 * `isHeld`. A finger on it scrolls the page; the page never takes a line for what the reader looks at, or it would scroll
 * along.
 *   <app-rolling [items]="words()" [lines]="1"><ng-template [rowOf]="words()" let-word>{{ word.title }}</ng-template></app-rolling>
 */
@Component({
  selector: 'app-rolling',
  imports: [NgTemplateOutlet],
  template: `
    <div #track>
      @for (item of shown(); track item) {
        <ng-container
          [ngTemplateOutlet]="line().template"
          [ngTemplateOutletContext]="{ $implicit: item, index: items().indexOf(item) }"
        />
      }
    </div>
  `,
  styles: ':host { display: block; overflow: hidden; overflow-anchor: none; }',
})
export class RollingComponent<Item extends object> {
  readonly items = input.required<readonly Item[]>();
  /** Lines that have room in the box. */
  readonly lines = input.required<number>();
  readonly isHeld = input(false);
  readonly interval = input(2000);

  protected readonly line = contentChild.required(RowOfDirective);
  protected readonly shown = computed(() => {
    const items = this.isInView() ? this.items() : this.items().slice(0, this.lines());
    return Array.from(
      { length: Math.min(items.length, this.lines() + 1) },
      (_, line) => items[(this.first() + line) % items.length] as Item,
    );
  });

  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly first = linkedSignal({ source: this.items, computation: () => 0 });
  private readonly isInView = inView();

  constructor() {
    effect((onCleanup) => {
      this.first();
      const isMoving = this.isInView() && !this.isHeld() && this.items().length > this.lines();
      const timer = isMoving ? setTimeout(() => void this.roll(), this.interval()) : undefined;
      onCleanup(() => clearTimeout(timer));
    });
  }

  private async roll(): Promise<void> {
    const track = this.track().nativeElement;
    const height = track.firstElementChild?.clientHeight ?? 0;
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    const end = { transform: `translateY(-${height}px)` };
    const motion = track.animate([{ transform: 'none' }, end], { duration: isStill ? 0 : moveTime, easing });
    await motion.finished.catch(() => undefined);
    this.first.update((first) => (first + 1) % this.items().length);
  }
}
