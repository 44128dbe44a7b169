import {
  afterNextRender,
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { quietCovered } from '../../../utils/covered';
import { TakesFocusDirective } from '../../overlays/takes-focus.directive';

/**
 * A card in the middle, over the whole page: no dialog of its own, so the page shows it with an `@if` and takes it away
 * when it says `closed`. "Back", Escape and a tap beside the card do. A card longer than the screen scrolls.
 *   @if (target(); as user) { <app-layer (closed)="target.set(undefined)"><div class="slip">…</div></app-layer> }
 */
@Component({
  selector: 'app-layer',
  imports: [TakesFocusDirective],
  template: `
    <div
      class="ground"
      role="dialog"
      aria-modal="true"
      tabindex="-1"
      appTakesFocus
      (back)="close()"
      (keydown.escape)="close()"
      (click)="$event.target === $event.currentTarget && close()"
    >
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      /* Above all pages, below the toolkit's dialogs and messages. */
      z-index: 1000;
    }
    .ground {
      display: grid;
      place-items: center;
      height: 100%;
      padding: calc(48px + var(--ion-safe-area-top, 0px)) 0 calc(24px + var(--ion-safe-area-bottom, 0px));
      background: var(--vt-scrim);
      outline: none;
      overflow: hidden auto;
      overscroll-behavior: contain;
      animation: appear var(--vt-move) var(--vt-ease);
    }
    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
  host: { class: 'layer', '(dismissed)': 'close()' },
})
export class LayerComponent {
  /** What it asks about is being sent: it stays until the answer is there. */
  readonly isHeld = input(false, { transform: booleanAttribute });
  readonly closed = output<void>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const ends = new AbortController();
    // Inside its page the layer would lie below the tab bar, and stay behind when another page comes.
    afterNextRender(() => {
      const leave = () => {
        // A page that is left isn't drawn any more: its `@if` takes the card away only when the reader comes back.
        element.remove();
        quietCovered();
        this.closed.emit();
      };
      element.closest('.ion-page')?.addEventListener('ionViewWillLeave', leave, { signal: ends.signal });
      document.querySelector('ion-app')?.append(element);
      document.dispatchEvent(new Event('layerWillPresent'));
    });
    inject(DestroyRef).onDestroy(() => {
      ends.abort();
      element.remove();
    });
  }

  protected close(): void {
    if (!this.isHeld()) this.closed.emit();
  }
}
