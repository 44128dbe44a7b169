/** A turned wheel counts lines in some browsers. */
const line = 32;

const canScroll = (element: Element): boolean =>
  element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY);

/** What would scroll under the mouse at this point. The toolkit's pages scroll inside elements of their own. */
function scrollerAt(x: number, y: number): Element | undefined {
  let element = document.elementFromPoint(x, y);
  while (element && !canScroll(element))
    element =
      element.assignedSlot ?? element.parentElement ?? (element.getRootNode() as Partial<ShadowRoot>).host ?? null;
  return element ?? undefined;
}

/** In a wide window the client is a column in the middle. A wheel that is turned beside it scrolls it all the same. */
export function scrollFromBeside(): void {
  const scroll = ({ target, clientY, deltaY, deltaMode }: WheelEvent) => {
    const app = document.querySelector('ion-app');
    if (!app || app.contains(target as Node)) return;
    const { left, width } = app.getBoundingClientRect();
    scrollerAt(left + width / 2, clientY)?.scrollBy(0, deltaMode ? deltaY * line : deltaY);
  };
  addEventListener('wheel', scroll, { passive: true });
}
