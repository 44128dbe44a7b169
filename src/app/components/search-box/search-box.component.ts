import {
  Component,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isOfComposition } from '../../utils/composing';
import { IconDirective } from '../common/icon/icon.directive';
import { judgeDeviceType } from '../../service/platform/host-bridge';

/** Keyboards of Android compose plain words too, and end them only at the next blank. */
const composingPause = judgeDeviceType().isAndroid ? 1500 : Infinity;

/**
 * A field that searches. It reports its text after a pause, whether somebody has typed it or the page has set it.
 *   <app-search-box [placeholder]="…" (changed)="search($event)" />
 */
@Component({
  selector: 'app-search-box',
  imports: [IconDirective, TranslatePipe],
  templateUrl: './search-box.component.html',
  styleUrl: './search-box.component.css',
})
export class SearchBoxComponent {
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** What is searched for. */
  readonly text = input('');
  readonly placeholder = input('');
  /** Milliseconds; what lies on the phone already is searched at once, with 0. With `Infinity` only Enter searches. */
  readonly pause = input(500);
  readonly changed = output<string>();

  protected readonly typed = linkedSignal(this.text);
  private reported = '';
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      if (this.text() !== this.reported) this.reportAfter(this.pause());
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  focus(): void {
    this.field().nativeElement.focus({ preventScroll: true });
  }

  blur(): void {
    this.field().nativeElement.blur();
  }

  /** Empties the field without telling anybody. */
  reset(): void {
    clearTimeout(this.timer);
    this.field().nativeElement.value = '';
    this.typed.set('');
    this.reported = '';
  }

  /** Also at the end of a composed word: not all browsers tell of it as typing. */
  protected onType(event: Event): void {
    this.typed.set(this.field().nativeElement.value);
    this.reportAfter((event as InputEvent).isComposing ? composingPause : this.pause());
  }

  /** The key that ends a composed word searches nothing. */
  protected onEnter(event: Event): void {
    if (isOfComposition(event)) return;
    this.report();
    this.blur();
  }

  protected clear(): void {
    const isSearched = Number.isFinite(this.pause()) || !!this.reported;
    this.reset();
    if (isSearched) this.report();
    this.focus();
  }

  private reportAfter(wait: number): void {
    clearTimeout(this.timer);
    if (Number.isFinite(wait)) this.timer = setTimeout(() => this.report(), wait);
  }

  /** At once, for a button that searches: what was typed a moment ago counts, too. */
  report(): void {
    clearTimeout(this.timer);
    this.reported = this.typed();
    this.changed.emit(this.reported);
  }
}
