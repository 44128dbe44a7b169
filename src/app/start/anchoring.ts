/** So long after the last movement somebody reads. Who still scrolls would be stopped. */
const restsAfter = 150;
/** These keep the place in their rows themselves. */
const lists = 'app-long-list, app-talk-list';

/**
 * Leaves whoever reads on where he is when something comes or grows above it. Browsers do so by themselves, but for the
 * engine of iPhones.
 */
export function anchorScrolling(): void {
  if (CSS.supports('overflow-anchor', 'auto')) return;
  const known = new WeakSet<Element>();
  const join = ({ target }: Event) => {
    const content = (target as Element).closest('ion-content');
    if (!content || known.has(content)) return;
    known.add(content);
    void content.getScrollElement().then((scroller) => anchor(content, scroller));
  };
  document.addEventListener('pointerdown', join, { capture: true, passive: true });
}

function anchor(content: HTMLElement, scroller: HTMLElement): void {
  let read: Element | undefined;
  let [place, kept] = [0, -1];
  let resting: ReturnType<typeof setTimeout>;
  const placeOf = (element: Element) => element.getBoundingClientRect().top - scroller.getBoundingClientRect().top;
  const keep = () => {
    // It may have gone, or its tab or page be hidden.
    if (!read?.getClientRects().length || content.querySelector(lists)) return;
    scroller.scrollTop += placeOf(read) - place;
    kept = scroller.scrollTop;
  };
  const sizes = new ResizeObserver(keep);
  const note = () => {
    read = scroller.scrollTop > 0 ? firstIn(content, scroller.getBoundingClientRect()) : undefined;
    if (!read) return;
    place = placeOf(read);
    for (const part of content.children) sizes.observe(part);
  };
  const move = () => {
    if (scroller.scrollTop === kept) return;
    read = undefined;
    clearTimeout(resting);
    resting = setTimeout(note, restsAfter);
  };
  scroller.addEventListener('scroll', move, { passive: true });
  new MutationObserver(keep).observe(content, { childList: true });
}

/** What unfolds below it moves nothing. */
const firstIn = (content: HTMLElement, { left, top, width }: DOMRect): Element | undefined =>
  document
    .elementsFromPoint(left + width / 2, top + 8)
    .find((element) => element !== content && content.contains(element) && !sticks(element, content));

const sticks = (element: Element | null, content: HTMLElement): boolean =>
  !!element &&
  element !== content &&
  (/sticky|fixed/.test(getComputedStyle(element).position) || sticks(element.parentElement, content));
