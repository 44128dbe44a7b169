import { DestroyRef, effect, type ElementRef, inject, type Signal, signal } from '@angular/core';

const sideways = matchMedia('(orientation: landscape) and (max-height: 500px) and (pointer: coarse)');

/** While a phone is held sideways, the element lies over everything: there the page is narrow and low. It stays what it is. */
export function fillScreenSideways(element: Signal<ElementRef<HTMLElement>>, isWanted: () => boolean): void {
  const isSideways = signal(sideways.matches);
  const turn = () => isSideways.set(sideways.matches);
  sideways.addEventListener('change', turn);
  inject(DestroyRef).onDestroy(() => sideways.removeEventListener('change', turn));
  effect(() => {
    const { nativeElement } = element();
    const isFilling = isSideways() && isWanted();
    if (isFilling === !!nativeElement.popover) return;
    nativeElement.popover = isFilling ? 'manual' : null;
    if (isFilling) nativeElement.showPopover();
  });
}
