import {
  afterNextRender,
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import Swiper from 'swiper';
import { Zoom } from 'swiper/modules';
import { largest, PinchDirective } from './pinch.directive';

/** A second tap within this time zooms; only then is the first one just a tap. */
const doubleTapWithin = 250;
/** A double tap goes this far, two fingers further. */
const doubleTapZoom = 2.5;
/** Screens that a picture as wide as the screen must fill to be read from its top, instead of shown whole. */
const longFrom = 1.3;

/**
 * Pictures side by side, each to be pinched up to five times its size. Load it with the dialog that shows it. Those that
 * come before the first one leave the reader at his picture.
 */
@Component({
  selector: 'app-zoom-slides',
  imports: [PinchDirective, TranslatePipe],
  templateUrl: './zoom-slides.component.html',
  styleUrl: './zoom-slides.component.css',
  host: { '(document:keydown)': 'onKey($event)' },
})
export class ZoomSlidesComponent {
  readonly addresses = input.required<string[]>();
  readonly start = input(0);
  readonly tap = output<void>();
  readonly changed = output<number>();
  /** The reader looks at a part of a picture, or at the whole of it again. */
  readonly zoomed = output<boolean>();
  /** Escape, on a keyboard. */
  readonly leave = output<void>();
  /** What is known of each picture by now. */
  protected readonly faces = signal<Readonly<Record<string, 'shown' | 'long' | 'failed'>>>({});
  /** Which slide is in view, counted from the end: those that come before the first one leave it there. */
  private readonly fromEnd = signal<number | undefined>(undefined);
  private readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private swiper?: Swiper;
  private waiting?: ReturnType<typeof setTimeout>;
  private shown?: readonly string[];

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const swiper = (this.swiper = new Swiper(this.slides().nativeElement, {
        modules: [Zoom],
        zoom: { maxRatio: largest, minRatio: 1, toggle: false },
        initialSlide: this.start(),
        speed: 400,
        on: {
          tap: () => this.onTap(),
          doubleTap: (swiper, event) => zoomTo(swiper, event as PointerEvent),
          zoomChange: (_swiper, scale) => this.zoomed.emit(scale > 1),
          slideChange: ({ activeIndex }) => {
            this.fromEnd.set(this.addresses().length - activeIndex);
            this.changed.emit(activeIndex);
          },
        },
      }));
      this.shown = this.addresses();
      destroyRef.onDestroy(() => {
        clearTimeout(this.waiting);
        swiper.destroy();
      });
    });
    afterRenderEffect(() => this.takeNew(this.addresses()));
  }

  private takeNew(addresses: readonly string[]): void {
    if (!this.swiper || !this.shown || addresses === this.shown) return;
    const before = addresses.length - this.shown.length;
    this.shown = addresses;
    this.swiper.update();
    if (before > 0) this.swiper.slideTo(this.swiper.activeIndex + before, 0, false);
  }

  /** Only the picture in view and its neighbours are asked for: a conversation can have hundreds. */
  protected isNear(index: number): boolean {
    const { length } = this.addresses();
    return Math.abs(length - index - (this.fromEnd() ?? length - this.start())) <= 1;
  }

  protected onloadImg({ target }: Event, address: string): void {
    const { naturalHeight, naturalWidth } = target as HTMLImageElement;
    const { clientHeight, clientWidth } = this.slides().nativeElement;
    const isLong = (naturalHeight / naturalWidth) * clientWidth > clientHeight * longFrom;
    this.note(address, isLong ? 'long' : 'shown');
  }

  protected note(address: string, face: 'shown' | 'long' | 'failed'): void {
    this.faces.update((faces) => ({ ...faces, [address]: face }));
  }

  protected holdRow(isHeld: boolean): void {
    this.zoomed.emit(isHeld);
    if (this.swiper) this.swiper.allowTouchMove = !isHeld;
  }

  /** The page may lie under another one, or under a dialog with a text field. */
  protected onKey({ key }: KeyboardEvent): void {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    if (!this.element.contains(document.elementFromPoint(left + width / 2, top + height / 2))) return;
    if (key === 'ArrowLeft') this.swiper?.slidePrev();
    else if (key === 'ArrowRight') this.swiper?.slideNext();
    else if (key === 'Escape') this.leave.emit();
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

/** Into the picture at the tapped point, or out of it. */
function zoomTo(swiper: Swiper, event: PointerEvent): void {
  const limits = swiper.params.zoom;
  if (typeof limits !== 'object') return;
  limits.maxRatio = doubleTapZoom;
  swiper.zoom.toggle(event);
  limits.maxRatio = largest;
}
