import { DestroyRef, effect, type ElementRef, inject, type Signal, signal } from '@angular/core';

const sideways = matchMedia('(orientation: landscape) and (max-height: 500px) and (pointer: coarse)');

/** Whether a phone is held sideways: there a page is low. A keyboard makes it low, too, and turns nothing. */
export function heldSideways(): Signal<boolean> {
  const isTurned = () => sideways.matches && screen.orientation.type.startsWith('landscape');
  const isSideways = signal(isTurned());
  const turn = () => isSideways.set(isTurned());
  sideways.addEventListener('change', turn);
  inject(DestroyRef).onDestroy(() => sideways.removeEventListener('change', turn));
  return isSideways.asReadonly();
}

/** While a phone is held sideways, the element lies over everything: there the page is narrow and low. It stays what it is. */
export function fillScreenSideways(element: Signal<ElementRef<HTMLElement>>, isWanted: () => boolean): void {
  const isSideways = heldSideways();
  effect(() => {
    const { nativeElement } = element();
    const isFilling = isSideways() && isWanted();
    if (isFilling === !!nativeElement.popover) return;
    nativeElement.popover = isFilling ? 'manual' : null;
    if (isFilling) nativeElement.showPopover();
  });
}

/** The client is never wider than a phone. While this is wanted, it takes the whole screen, with the dialogs above it. */
export function fillWidth(isWanted: () => boolean): void {
  const client = document.querySelector<HTMLElement>('ion-app');
  const show = (isWide: boolean) => client?.style.setProperty('max-width', isWide ? 'none' : '');
  effect(() => show(isWanted()));
  inject(DestroyRef).onDestroy(() => show(false));
}
