import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** The toolkit's own dialogs have 100. */
const beforeDialogs = 200;

/** What lies over everything takes the focus when it appears: the keyboard closes, Escape and the back button reach it. */
@Directive({ selector: '[appTakesFocus]' })
export class TakesFocusDirective {
  readonly back = output<void>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => element.focus({ preventScroll: true }));
    // Of a page that was left, what lay over it has gone before its component has.
    const listening = inject(Platform).backButton.subscribeWithPriority(beforeDialogs, (next) =>
      element.isConnected ? this.back.emit() : next(),
    );
    inject(DestroyRef).onDestroy(() => listening.unsubscribe());
  }
}
