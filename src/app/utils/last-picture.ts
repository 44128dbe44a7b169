import { storedLanguage } from './language';
import { storage } from './storage';

/** Set by the build, with everything that the client is built from. */
declare const BUILD_TEXTS: string;

const id = 'last-picture';
/** A client that hasn't started by then won't: the picture would only look alive. */
const goesAfter = 10_000;

/** A picture taken under others isn't shown. It holds no more than the screen did: once turned, much would be missing. */
export const circumstances = (): string =>
  JSON.stringify([
    BUILD_TEXTS,
    storage.read('userinfo')?.uid,
    storedLanguage(),
    document.body.classList.contains('dark'),
    innerWidth > innerHeight,
    storage.read('menus').map(({ code }) => code),
  ]);

const touchable = 'a,button,[role=link]';

/** In a card with the same words: another one may stand there by now. */
const cardOf = (element: Element): string =>
  element.closest('app-list-row')?.querySelector('.words')?.textContent ?? '';
/** Without what changes meanwhile: how many like a post, what was said last about a topic, and lines that roll. */
const wordsOf = (element: Element): string | null =>
  element.matches('app-list-row .tap,:has(app-rolling)') ? '' : (element.querySelector('.name') ?? element).textContent;
const looksOf = (element: Element): string =>
  [element.className, element.ariaLabel, wordsOf(element), cardOf(element)].join();

/**
 * Shows the home tab as this reader saw it first the last time, until the page itself stands there. Its styles hold only
 * in there, and those of the client don't. The element around it takes the touches: the page below may show another post
 * at the same place by then. What was tapped last is marked, and opens as soon as the page can.
 */
export function showPicture(): void {
  const last = storage.read('last_picture');
  if (last?.circumstances !== circumstances()) return;
  const cover = document.createElement('div');
  cover.id = id;
  cover.ariaHidden = 'true';
  // The body may have begun without the page's own element: the picture then stands before it.
  cover.style.cssText = 'all:initial;position:fixed;inset:0;z-index:1';
  const picture = cover.attachShadow({ mode: 'closed' });
  picture.innerHTML = last.html;
  document.body.append(cover);
  const page = picture.lastElementChild as HTMLElement;
  // The toolkit would name the phone here a little later, and have all of the picture styled anew.
  document.documentElement.className = page.className;
  cover.onclick = ({ clientX, clientY }) => {
    // Nothing is found in what is inert.
    page.inert = false;
    picture.querySelector('.tapped')?.classList.remove('tapped');
    const tapped = picture.elementFromPoint(clientX, clientY)?.closest(touchable);
    cover.dataset['tapped'] = tapped ? looksOf(tapped) : '';
    tapped?.classList.add('tapped');
    page.inert = true;
  };
  setTimeout(removePicture, goesAfter);
  // Whoever goes back or on before the client runs starts on another page. The client's own ways don't say so.
  addEventListener('hashchange', removePicture, { once: true });
}

/** What the page has in the place of what was tapped on its picture, once, if it's still there. */
export function takeTapped(): HTMLElement | undefined {
  const cover = document.getElementById(id);
  const looks = cover?.dataset['tapped'];
  if (!looks) return undefined;
  const tapped = [...document.querySelectorAll<HTMLElement>(touchable)].find((element) => looksOf(element) === looks);
  if (tapped) cover.dataset['tapped'] = '';
  return tapped;
}

export const isPictureShown = (): boolean => !!document.getElementById(id);
export const removePicture = (): void => document.getElementById(id)?.remove();

/** Once the page stands below, whoever wants to scroll need not wait until it looks as finished as its picture. */
export const endPictureWithSwipe = (): void =>
  document.getElementById(id)?.addEventListener('touchmove', removePicture, { passive: true });
