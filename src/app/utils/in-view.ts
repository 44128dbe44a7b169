import { afterNextRender, computed, DestroyRef, ElementRef, inject, type Signal, signal } from '@angular/core';
import { firstScreen } from './first-screen';

/** With `display: contents` an element has no box of its own that could be seen, but lies in that of its page. */
const boxOf = (element: Element): Element =>
  element.parentElement && getComputedStyle(element).display === 'contents' ? boxOf(element.parentElement) : element;

/**
 * Whether somebody can see a component: not under another page, scrolled away or in a hidden window. It's known after the
 * first screen, which asking for boxes would hold up.
 */
export function inView(): Signal<boolean> {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const destroyRef = inject(DestroyRef);
  const isOnScreen = signal(false);
  const isHidden = signal(document.hidden);
  afterNextRender(async () => {
    await firstScreen;
    if (destroyRef.destroyed) return;
    const view = new IntersectionObserver((boxes) => isOnScreen.set(!!boxes.at(-1)?.isIntersecting));
    const look = () => isHidden.set(document.hidden);
    view.observe(boxOf(element));
    document.addEventListener('visibilitychange', look);
    destroyRef.onDestroy(() => {
      view.disconnect();
      document.removeEventListener('visibilitychange', look);
    });
  });
  return computed(() => isOnScreen() && !isHidden());
}
