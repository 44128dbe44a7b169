import {
  afterNextRender,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import Swiper from 'swiper';
import { Zoom } from 'swiper/modules';
import { PinchDirective } from './pinch.directive';

/** A second tap within this time zooms; only then is the first one just a tap. */
const doubleTapWithin = 250;
/** Screens that a picture as wide as the screen must fill to be read from its top, instead of shown whole. */
const longFrom = 1.3;

/** Pictures side by side, each to be pinched up to five times its size. Load it with the dialog that shows it. */
@Component({
  selector: 'app-zoom-slides',
  imports: [PinchDirective, TranslatePipe],
  templateUrl: './zoom-slides.component.html',
  styleUrl: './zoom-slides.component.css',
})
export class ZoomSlidesComponent {
  readonly addresses = input.required<string[]>();
  readonly start = input(0);
  readonly tap = output<void>();
  readonly changed = output<number>();
  /** What is known of each picture by now. */
  protected readonly faces = signal<Readonly<Record<number, 'shown' | 'long' | 'failed'>>>({});
  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');
  private swiper?: Swiper;
  private waiting?: ReturnType<typeof setTimeout>;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const swiper = (this.swiper = new Swiper(this.slides().nativeElement, {
        modules: [Zoom],
        zoom: { maxRatio: 5, minRatio: 1 },
        initialSlide: this.start(),
        speed: 400,
        on: {
          tap: () => this.onTap(),
          slideChange: ({ activeIndex }) => this.changed.emit(activeIndex),
        },
      }));
      destroyRef.onDestroy(() => {
        clearTimeout(this.waiting);
        swiper.destroy();
      });
    });
  }

  protected onloadImg({ target }: Event, index: number): void {
    const { naturalHeight, naturalWidth } = target as HTMLImageElement;
    const { clientHeight, clientWidth } = this.slides().nativeElement;
    const isLong = (naturalHeight / naturalWidth) * clientWidth > clientHeight * longFrom;
    this.note(index, isLong ? 'long' : 'shown');
  }

  protected note(index: number, face: 'shown' | 'long' | 'failed'): void {
    this.faces.update((faces) => ({ ...faces, [index]: face }));
  }

  protected holdRow(isHeld: boolean): void {
    if (this.swiper) this.swiper.allowTouchMove = !isHeld;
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
