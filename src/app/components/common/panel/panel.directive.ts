import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** The toolkit closes a page at 0, and its own dialogs at 100. */
const beforePages = 50;

/**
 * What opens in the keyboard's place, as faces do: "back" closes it, and not the page above whose end it stands.
 *   @if (showEmoji()) { <app-emoji-picker appPanel (panelClosed)="showEmoji.set(false)" /> }
 */
@Directive({ selector: '[appPanel]', host: { 'data-panel': '', '(dismissed)': 'panelClosed.emit()' } })
export class PanelDirective {
  readonly panelClosed = output<void>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => document.dispatchEvent(new Event('layerWillPresent')));
    const listening = inject(Platform).backButton.subscribeWithPriority(beforePages, (goOn) => {
      // It may stand open on a page below the one in front.
      if (element.closest('.ion-page-hidden')) goOn();
      else this.panelClosed.emit();
    });
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
  }
}
