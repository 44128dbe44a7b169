import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { quietCovered } from '../../utils/covered';
import { returnTo } from '../../utils/places';

/** The toolkit's own dialogs have 100. */
const beforeDialogs = 200;

const stops = ':is(button, input, textarea):enabled, a[href], [tabindex="0"]';

/** Behind the last button of a card comes its first one. */
function goRound(card: HTMLElement, event: KeyboardEvent): void {
  if (event.key !== 'Tab') return;
  const [ahead, next] = event.shiftKey
    ? ([Node.DOCUMENT_POSITION_PRECEDING, -1] as const)
    : ([Node.DOCUMENT_POSITION_FOLLOWING, 0] as const);
  const buttons = [...card.querySelectorAll<HTMLElement>(stops)];
  if (buttons.some((button) => (document.activeElement?.compareDocumentPosition(button) ?? 0) & ahead)) return;
  event.preventDefault();
  buttons.at(next)?.focus();
}

/**
 * What lies over everything takes the focus when it appears: the keyboard closes, Escape and the back button reach it. A
 * dialog keeps it until it closes, and gives it back.
 */
@Directive({ selector: '[appTakesFocus]' })
export class TakesFocusDirective {
  readonly back = output<void>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const before = document.activeElement as HTMLElement;
    const take = () => element.focus({ preventScroll: true });
    // A notice has gone with the button that was tapped, and the next one stands there.
    const takeAgain = () => document.activeElement === document.body && take();
    const changes = new MutationObserver(takeAgain);
    afterNextRender(() => {
      quietCovered();
      take();
      if (!element.ariaModal) return;
      changes.observe(element, { childList: true, subtree: true });
      element.addEventListener('keydown', (event) => goRound(element, event));
    });
    // Of a page that was left, what lay over it has gone before its component has.
    const listening = inject(Platform).backButton.subscribeWithPriority(beforeDialogs, (next) =>
      element.isConnected ? this.back.emit() : next(),
    );
    inject(DestroyRef).onDestroy(() => {
      changes.disconnect();
      listening.unsubscribe();
      // Once it has gone.
      setTimeout(() => {
        quietCovered();
        returnTo(before);
      });
    });
  }
}
