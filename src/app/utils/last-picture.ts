import { storedLanguage } from './language';
import { storage } from './storage';

/** Set by the build, with everything that the client is built from. */
declare const BUILD_TEXTS: string;

const id = 'last-picture';
/** A client that hasn't started by then won't: the picture would only look alive. */
const goesAfter = 10_000;

/** A picture taken under others isn't shown. To another screen it adapts itself. */
export const circumstances = (): string =>
  JSON.stringify([
    BUILD_TEXTS,
    storage.read('userinfo')?.uid,
    storedLanguage(),
    document.body.classList.contains('dark'),
    storage.read('menus').map(({ code }) => code),
  ]);

const touchable = 'a,button,[role=link]';
const isTapped = 'data-tapped';

/**
 * Shows the home tab as this reader saw it first the last time, until the page itself stands there. Nothing runs in the
 * frame, and the element around it takes the touches: the page below may show another post at the same place by then.
 * What was tapped last is marked, and opens as soon as the page can.
 */
export function showPicture(): void {
  const last = storage.read('last_picture');
  if (last?.circumstances !== circumstances()) return;
  const cover = document.createElement('div');
  cover.id = id;
  cover.ariaHidden = 'true';
  cover.style.cssText = 'position:fixed;inset:0';
  const frame = document.createElement('iframe');
  frame.sandbox.add('allow-same-origin');
  frame.inert = true;
  frame.style.cssText = 'width:100%;height:100%;border:0';
  cover.append(frame);
  document.body.append(cover);
  cover.onclick = ({ clientX, clientY }) => {
    // Nothing is found in what is inert.
    frame.inert = false;
    const picture = frame.contentDocument;
    picture?.querySelector(`[${isTapped}]`)?.removeAttribute(isTapped);
    picture?.elementFromPoint(clientX, clientY)?.closest(touchable)?.setAttribute(isTapped, '');
    frame.inert = true;
  };
  // An address or `srcdoc` would be loaded, and be there too late.
  frame.contentDocument?.write(last.html);
  frame.contentDocument?.close();
  setTimeout(removePicture, goesAfter);
}

/** In a card with the same words: another one may stand there by now. */
const cardOf = (element: Element): string =>
  element.closest('app-list-row')?.querySelector('.words')?.textContent ?? '';
const looksOf = (element: Element): string =>
  [element.tagName, element.className, element.ariaLabel, element.textContent, cardOf(element)].join();

/** What the page has in the place of what was tapped on its picture, if it's still there. */
export function findTapped(): HTMLElement | undefined {
  const picture = document.querySelector<HTMLIFrameElement>(`#${id} iframe`)?.contentDocument;
  const tapped = picture?.querySelector(`[${isTapped}]`);
  if (!tapped) return undefined;
  const looks = looksOf(tapped);
  return [...document.querySelectorAll<HTMLElement>(touchable)].find((element) => looksOf(element) === looks);
}

export const removePicture = (): void => document.getElementById(id)?.remove();
