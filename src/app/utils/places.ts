const opensKeyboard = 'input, textarea, select, [contenteditable]';

/** The page in front. */
let front: HTMLElement | undefined;
/** What the reader has last stood on in each page. */
const places = new WeakMap<Element, HTMLElement>();

/** Without a scroll. Says whether it has worked: what isn't drawn or rests takes no focus. */
function focus(element: HTMLElement): boolean {
  element.focus({ preventScroll: true });
  return document.activeElement === element;
}

function focusHeading(page: HTMLElement): void {
  // A page may hold others, and lie under the bar of a host application, without a heading of its own.
  [...page.querySelectorAll<HTMLElement>('h1'), page].some((element) => {
    element.tabIndex = -1;
    return focus(element);
  });
}

/** Nobody stands anywhere, or on something that has gone with its page, its dialog or the side menu. */
function isFree(page: HTMLElement): boolean {
  const active = document.activeElement;
  if (!active || active === document.body || !active.getClientRects().length) return true;
  return !!page.parentElement?.contains(active) && !page.contains(active);
}

/** A button that is held while its request is on its way loses the focus, and gets it back with the answer. */
const held = new MutationObserver(([change]) => {
  const button = change?.target as HTMLElement;
  if (!button.matches(':disabled')) returnTo(button);
});

function watch(place: HTMLElement): void {
  held.disconnect();
  held.observe(place, { attributeFilter: ['disabled'] });
}

/** Who has lost his place stands where he was before in the page in front, or else on its heading. */
export function standAgain(page = front): void {
  // Under an open dialog nobody stands.
  if (!page?.isConnected || page.closest('[aria-hidden="true"], [inert]') || !isFree(page)) return;
  const place = places.get(page);
  if (place?.matches(':disabled')) return watch(place);
  // Whoever returns to a page wants to see it: a field would open the keyboard.
  if (!place || place.matches(opensKeyboard) || !focus(place)) focusHeading(page);
}

/** The page that the client began with takes no focus: there one reads from the top. */
export function begin(page: HTMLElement): void {
  front = page;
  // By now nobody waits there for an answer.
  if (places.get(page)?.matches(':disabled')) places.delete(page);
}

/** Dialogs and small menus have pages, too. */
export const isInDialog = (page: HTMLElement): boolean => !!page.closest('ion-modal, ion-popover');

export function enter(page: HTMLElement): void {
  if (!isInDialog(page)) begin(page);
  // A dialog that opens takes the focus itself.
  else if (document.activeElement === document.body) return;
  standAgain(page);
}

/** After a card that lay over everything, or an answer, unless something else has got the focus. */
export function returnTo(place: HTMLElement): void {
  if (document.activeElement !== document.body) return;
  if (place === document.body || place.matches(opensKeyboard) || !focus(place)) standAgain();
}

/** Also that of the page around it: the tabs are one. */
export function keepPlace(place: HTMLElement): void {
  for (let page = place.closest('.ion-page'); page; page = page.parentElement?.closest('.ion-page') ?? null)
    places.set(page, place);
  watch(place);
}
