import { DestroyRef, ElementRef, inject } from '@angular/core';

/** Pages stay alive beneath the next one, and their films and sounds would go on. Call it where these are drawn. */
export function quietWhenLeft(): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const onLeave = ({ target }: Event) => {
    if (!(target as Element).contains(element)) return;
    for (const sound of element.querySelectorAll<HTMLMediaElement>('video, audio')) sound.pause();
  };
  // Once the page has gone, since a finger may take its swipe back. The page alone hears of it: the event doesn't bubble.
  document.addEventListener('ionViewDidLeave', onLeave, true);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewDidLeave', onLeave, true));
}
