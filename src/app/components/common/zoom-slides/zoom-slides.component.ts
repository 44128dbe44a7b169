import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import Swiper from 'swiper';
import { Zoom } from 'swiper/modules';

/** A second tap within this time zooms; only then is the first one just a tap. */
const doubleTapWithin = 250;

/** Pictures side by side, each to be pinched up to five times its size. Load it with the dialog that shows it. */
@Component({
  selector: 'app-zoom-slides',
  template: `
    <div #slides class="swiper">
      <div class="swiper-wrapper">
        @for (address of addresses(); track $index) {
          <div class="swiper-slide">
            <div class="swiper-zoom-container"><img [src]="address" alt="" draggable="false" /></div>
          </div>
        }
      </div>
    </div>
  `,
  styleUrl: './zoom-slides.component.css',
})
export class ZoomSlidesComponent {
  readonly addresses = input.required<string[]>();
  readonly start = input(0);
  readonly tap = output<void>();
  readonly changed = output<number>();
  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');
  private waiting?: ReturnType<typeof setTimeout>;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const swiper = new Swiper(this.slides().nativeElement, {
        modules: [Zoom],
        zoom: { maxRatio: 5, minRatio: 1 },
        initialSlide: this.start(),
        speed: 400,
        on: {
          tap: () => this.onTap(),
          slideChange: ({ activeIndex }) => this.changed.emit(activeIndex),
        },
      });
      destroyRef.onDestroy(() => {
        clearTimeout(this.waiting);
        swiper.destroy();
      });
    });
  }

  private onTap(): void {
    const isSecond = this.waiting !== undefined;
    clearTimeout(this.waiting);
    this.waiting = undefined;
    if (isSecond) return;
    this.waiting = setTimeout(() => {
      this.waiting = undefined;
      this.tap.emit();
    }, doubleTapWithin);
  }
}
