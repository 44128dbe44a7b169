import { quietCovered } from '../utils/covered';
import { begin, enter, isInDialog, keepPlace, standAgain } from '../utils/places';

const appName = 'Vantorelle';
const standable = 'a, button, input, textarea, select, summary, [tabindex], [contenteditable]';

/** The window is called as the page in front, also when the name comes later or in another language. */
function windowNamer(): (page: Element) => void {
  let heading: Element | undefined;
  const name = () => {
    const words = heading?.textContent.trim();
    document.title = words ? `${words} · ${appName}` : appName;
  };
  const changes = new MutationObserver(name);
  return (page) => {
    heading = [...page.querySelectorAll('h1')].find((one) => one.getClientRects().length);
    changes.disconnect();
    if (heading) changes.observe(heading, { subtree: true, childList: true, characterData: true });
    name();
  };
}

/**
 * Whoever hears the client, or moves through it by keyboard, stands on the heading of a page that opens, and after "back"
 * on what he had left it by. The toolkit could do it, too, but it goes back to the first such place of a page instead of
 * the last one, takes that out of the order of the keys, scrolls to it, and opens the keyboard on a field.
 */
export function keepPlaces(): void {
  const nameWindow = windowNamer();
  const keep = ({ target }: Event) => {
    const place = (target as Element).closest<HTMLElement>(standable);
    if (place) keepPlace(place);
  };
  // Buttons don't take the focus of a finger on iPhones.
  for (const event of ['focusin', 'click']) document.addEventListener(event, keep, true);

  const arrive = ({ target }: Event) => {
    const page = target as HTMLElement;
    if (!isInDialog(page)) nameWindow(page);
    // Whatever has lain over the page before: now one has to reach it.
    quietCovered();
    enter(page);
  };
  const first = document.querySelector<HTMLElement>('ion-app > ion-router-outlet > .ion-page:not(.ion-page-hidden)');
  if (first) {
    nameWindow(first);
    begin(first);
  }
  // Pages alone hear of it: the event doesn't bubble.
  document.addEventListener('ionViewDidEnter', arrive, true);

  for (const event of ['didPresent', 'willDismiss']) document.addEventListener(event, quietCovered);
  const closed = ({ target }: Event) => {
    // What opened it may lie under another page by now.
    if (!(target as Element).matches('ion-toast')) setTimeout(standAgain);
  };
  for (const event of ['didDismiss', 'ionDidClose']) document.addEventListener(event, closed);
}
