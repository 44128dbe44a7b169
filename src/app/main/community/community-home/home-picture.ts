import { ApplicationRef, computed, effect, ElementRef, inject, type Signal } from '@angular/core';
import { firstScreen, isTimeFor } from '../../../utils/first-screen';
import { endPictureWithSwipe, isPictureShown, removePicture, takeTapped } from '../../../utils/last-picture';

/** By then the faces are there and the first work is done, and nothing has rolled on. */
const settlesWithin = 1800;
const seenFirst = 4;
/** The next start has the flash news back and its posts folded: a picture without would jump. */
const changedByReader = '.flash.hide,.flash .selected,.fold[aria-expanded=true]';

/**
 * The home tab of the last time stands above the page until this one is drawn, with the boxes above its posts. Once the
 * page has settled, and whenever other posts begin it, a picture of it is kept for the next start. Whoever scrolls or has
 * opened something is left alone until he is back.
 */
export function keepPicture(posts: Signal<readonly { id: string }[]>, isAtTop: () => boolean): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const client = inject(ApplicationRef);
  const first = computed(() =>
    posts()
      .slice(0, seenFirst)
      .map(({ id }) => id)
      .join(),
  );
  void firstScreen.then(() => uncover(page, client));
  effect((onCleanup) => {
    if (!first()) return;
    const timer = setInterval(() => {
      if (!isAtTop() || !isInFront(page) || page.querySelector(changedByReader)) return;
      clearInterval(timer);
      void import('./take-picture').then(({ takePicture }) => takePicture()).catch(() => undefined);
    }, settlesWithin);
    onCleanup(() => clearInterval(timer));
  });
}

const isInFront = (page: HTMLElement): boolean =>
  !document.hidden && page.contains(document.elementFromPoint(innerWidth / 2, innerHeight / 2));

/** What stands where new pages, dialogs and menus come in first. The picture lies above it. */
const belowPicture = (): Element | undefined => document.elementsFromPoint(innerWidth - 1, innerHeight - 1)[1];

/** What was tapped opens at once. Until it comes, the picture hides the boxes that are still empty. */
function uncover(page: HTMLElement, client: ApplicationRef, last?: Element): void {
  if (!isPictureShown()) return;
  const hasBars = isTimeFor('bars');
  // Before, the posts would jump below the finger.
  if (hasBars) endPictureWithSwipe();
  const isWaiting = () => !hasBars || !!page.querySelector('.waiting');
  // A box that has just joined is still empty, and what was tapped in it not there yet. With an answer come others.
  if (!isWaiting()) client.tick();
  const tapped = takeTapped();
  const below = tapped ? belowPicture() : last;
  if (isWaiting() && (tapped || !last || last === belowPicture())) {
    requestAnimationFrame(() => uncover(page, client, below));
  } else {
    removePicture();
  }
  tapped?.click();
}
