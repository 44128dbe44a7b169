import { ElementRef, inject } from '@angular/core';
import { Sending } from './sending';

/**
 * For a dialog that sends what it is for, and then closes. Closing it sooner wouldn't take that back, and the answer would
 * close the next dialog with what is written there: so it stays until the answer is there. Made in a field.
 */
export class DialogSending extends Sending {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;

  override async alone<Result>(work: () => PromiseLike<Result> | Result): Promise<Result | undefined> {
    if (this.isOn()) return undefined;
    this.hold(true);
    try {
      return await super.alone(work);
    } finally {
      this.hold(false);
    }
  }

  private hold(isHeld: boolean): void {
    const dialog = this.element?.closest<HTMLElement & { backdropDismiss: boolean }>('ion-modal');
    if (!dialog) return;
    dialog.backdropDismiss = !isHeld;
    // Other ways out.
    for (const part of dialog.querySelectorAll('app-page-bar, app-balance')) part.toggleAttribute('inert', isHeld);
  }
}
