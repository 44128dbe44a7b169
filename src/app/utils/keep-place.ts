import { afterNextRender, type Injector } from '@angular/core';

interface Content extends HTMLElement {
  getScrollElement: () => Promise<HTMLElement>;
}

/**
 * Changes what stands above while somebody reads further down in a list, and leaves him where he is. Some browsers do so
 * by themselves, the web views of phones don't: so all are told not to, and the page scrolls by what has come.
 */
export async function keepPlace(
  list: HTMLElement,
  rowsName: string,
  change: () => void,
  injector: Injector,
): Promise<void> {
  const scroller = await list.closest<Content>('ion-content')?.getScrollElement();
  const top = scroller?.getBoundingClientRect().top ?? 0;
  const rows = [...list.querySelectorAll<HTMLElement>(rowsName)];
  const read = rows.find((row) => row.getBoundingClientRect().bottom > top);
  // Who sees the beginning of the list sees what comes there.
  if (!scroller || !read || (read === rows[0] && read.getBoundingClientRect().top >= top)) {
    change();
    return;
  }
  const place = read.getBoundingClientRect().top;
  scroller.style.overflowAnchor = 'none';
  change();
  afterNextRender(
    () => {
      if (read.isConnected) scroller.scrollTop += read.getBoundingClientRect().top - place;
      requestAnimationFrame(() => (scroller.style.overflowAnchor = ''));
    },
    { injector },
  );
}
