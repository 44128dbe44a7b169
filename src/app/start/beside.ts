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

/** What closes a menu or a sheet when it's clicked at this point. */
const veilAt = (x: number, y: number): HTMLElement | null | undefined =>
  document.elementFromPoint(x, y)?.shadowRoot?.elementFromPoint(x, y)?.closest('ion-backdrop');

/** The place of the client, unless it has met this itself. */
function clientBeside({ target }: Event): DOMRect | undefined {
  const app = document.querySelector('ion-app');
  return app?.contains(target as Node) ? undefined : app?.getBoundingClientRect();
}

/**
 * In a wide window the client is a column in the middle. A wheel that is turned beside it scrolls it all the same, and a
 * click there closes menus and sheets as one beside them does.
 */
export function reactBeside(): void {
  const scroll = (event: WheelEvent) => {
    const client = clientBeside(event);
    if (!client) return;
    const { clientY, deltaY, deltaMode } = event;
    scrollerAt(client.left + client.width / 2, clientY)?.scrollBy(0, deltaMode ? deltaY * line : deltaY);
  };
  const close = (event: PointerEvent) => {
    const client = clientBeside(event);
    if (client) (veilAt(client.left + 1, event.clientY) ?? veilAt(client.right - 1, event.clientY))?.click();
  };
  addEventListener('wheel', scroll, { passive: true });
  // A click may also end beside the client when words are selected in it.
  addEventListener('pointerdown', close, { passive: true });
}
