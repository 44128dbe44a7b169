import { ElementRef, inject } from '@angular/core';

/**
 * Closing a dialog wouldn't take back what it is sending, so it stays until the answer is there. Made in a field, also of
 * what a dialog uses.
 *   this.holdDialog(true);
 */
export function dialogHolder(): (isHeld: boolean) => void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement;
  return (isHeld) => {
    const dialog = element?.closest<HTMLElement & { backdropDismiss: boolean }>('ion-modal');
    if (!dialog) return;
    dialog.backdropDismiss = !isHeld;
    // Other ways out.
    for (const part of dialog.querySelectorAll('app-page-bar, app-balance')) part.toggleAttribute('inert', isHeld);
  };
}
