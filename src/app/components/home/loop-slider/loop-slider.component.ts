import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectorRef,
  Component,
  computed,
  contentChild,
  type ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { RowOfDirective } from '../../long-list/row-of.directive';

const restsAfter = 120;

/**
 * Cards that a finger moves one by one, round and round. Only those around the screen stand in the document.
 *   <app-loop-slider [items]="topics()" [perView]="1.2"><ng-template [rowOf]="topics()" let-topic>…</ng-template></app-loop-slider>
 */
@Component({
  selector: 'app-loop-slider',
  imports: [NgTemplateOutlet],
  template: `
    <div
      class="track"
      #track
      (pointerenter)="bringCardsBeside()"
      (touchstart)="hold(true)"
      (touchend)="hold(false)"
      (touchcancel)="hold(false)"
      (scroll)="onScroll()"
    >
      @for (slide of slides(); track slide.place) {
        <div class="stop" [style.flex-basis]="width()">
          <ng-container
            [ngTemplateOutlet]="card().template"
            [ngTemplateOutletContext]="{ $implicit: slide.item, index: slide.index }"
          />
        </div>
      }
    </div>
  `,
  styleUrl: './loop-slider.component.css',
})
export class LoopSliderComponent<Item> {
  readonly items = input.required<readonly Item[]>();
  readonly perView = input(1);
  /** The card that a finger has brought to the front, by its place in `items`. */
  readonly shown = output<number>();

  protected readonly card = contentChild.required(RowOfDirective);
  protected readonly width = computed(() => `calc((100% + var(--vt-gap)) / ${this.perView()} - var(--vt-gap))`);
  /** Counts on for ever, so that a card which stays on the screen stays the same element. */
  private readonly current = linkedSignal<readonly Item[], number>({
    source: this.items,
    // Renewed cards stay where the reader has moved them.
    computation: (items, before) => (before?.source.length === items.length ? before.value : 0),
  });
  private readonly isLooping = computed(() => this.items().length > this.perView());
  /** Cards that wait out of sight on either side; none until a finger or a mouse comes. */
  protected readonly beside = signal(0);
  protected readonly slides = computed(() => {
    const items = this.items();
    if (!this.isLooping()) return items.map((item, index) => ({ item, index, place: index }));
    return Array.from({ length: Math.ceil(this.perView()) + 2 * this.beside() }, (_, step) => {
      const place = this.current() + step - this.beside();
      const index = this.indexOf(place);
      return { item: items[index] as Item, index, place };
    });
  });

  private readonly injector = inject(Injector);
  private readonly view = inject(ChangeDetectorRef);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private rest?: ReturnType<typeof setTimeout>;
  private isHeld = false;

  constructor() {
    afterRenderEffect(() => {
      this.items();
      if (untracked(this.beside)) this.center();
    });
  }

  /** A wheel or a key may have moved the cards before: the one below the finger stays there. */
  protected bringCardsBeside(): void {
    if (this.beside()) return;
    const { scrollLeft } = this.track().nativeElement;
    this.beside.set(1);
    afterNextRender(() => this.moveTo(scrollLeft + this.step()), { injector: this.injector });
  }

  /** A finger may pause in the middle of a swipe: nothing moves under it. */
  protected hold(isHeld: boolean): void {
    this.isHeld = isHeld;
    this.onScroll();
  }

  protected onScroll(): void {
    clearTimeout(this.rest);
    if (!this.isHeld) this.rest = setTimeout(() => this.settle(), restsAfter);
  }

  private indexOf(place: number): number {
    const { length } = this.items();
    return ((place % length) + length) % length;
  }

  /** One card waits on either side of the current one. What a mouse still drags stays below it. */
  private settle(): void {
    const { scrollLeft } = this.track().nativeElement;
    const steps = Math.round(scrollLeft / this.step()) - 1;
    if (!this.isLooping() || !steps) return;
    this.current.update((current) => current + steps);
    this.shown.emit(this.indexOf(this.current()));
    // At once: a tap may be opening another page, and what is hidden can't be scrolled.
    this.view.detectChanges();
    this.moveTo(scrollLeft - steps * this.step());
  }

  private center(): void {
    this.moveTo(this.step());
  }

  private moveTo(left: number): void {
    if (this.isLooping()) this.track().nativeElement.scrollTo({ left, behavior: 'instant' });
  }

  private step(): number {
    const [first, second] = this.track().nativeElement.children as unknown as HTMLElement[];
    return first && second ? second.offsetLeft - first.offsetLeft : 1;
  }
}
